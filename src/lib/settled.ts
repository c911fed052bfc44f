/** What a read that may fail has brought, if anything. */
export const broughtBy = <Value>(result: PromiseSettledResult<Value> | undefined): Value | undefined =>
  result?.status === "fulfilled" ? result.value : undefined;

/** What could be read, of reads that may fail one by one. */
export const succeeded = <Value>(results: readonly PromiseSettledResult<Value>[]): Value[] =>
  results.flatMap((result) => (result.status === "fulfilled" ? [result.value] : []));
