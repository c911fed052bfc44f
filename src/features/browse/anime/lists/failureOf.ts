export const failureOf = (results: PromiseSettledResult<unknown>[]) => {
  const failure = results.find((result) => result.status === "rejected");
  return failure?.reason instanceof Error ? failure.reason : new Error("Couldn't load anime.");
};
