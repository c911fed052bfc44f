/** What an error says, for a line that tells what failed. Of a request that is its outcome, without its address. */
export const reasonOf = (error: unknown) => {
  if (!(error instanceof Error)) return String(error);
  // A request that got no answer. Each browser has words of its own for that, and none are meant for users.
  if (error instanceof TypeError) return "the server can't be reached";
  const [outcome = ""] = "path" in error ? error.message.split(String(error.path)) : [error.message];
  return outcome.replace(/[:\s]+$/, "") || "something went wrong";
};
