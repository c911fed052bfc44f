/** What an error says, for a line that tells what failed. Of a request that is its outcome, without its address. */
export const reasonOf = (error: unknown) => {
  if (!(error instanceof Error)) return String(error);
  const [outcome = ""] = "path" in error ? error.message.split(String(error.path)) : [error.message];
  return outcome.replace(/[:\s]+$/, "") || "something went wrong";
};
