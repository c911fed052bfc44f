/** What could be read, of reads that may fail one by one. */
export const succeeded = <Value>(results: PromiseSettledResult<Value>[]) =>
  results.flatMap((result) => (result.status === "fulfilled" ? [result.value] : []));

export const failureOf = (results: PromiseSettledResult<unknown>[]) => {
  const failure = results.find((result) => result.status === "rejected");
  return failure?.reason instanceof Error ? failure.reason : new Error("Couldn't load anime.");
};
