/** Runs tasks one after another: each starts when the one before it has settled, also when that failed. */
export const createQueue = () => {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(task: () => Result | Promise<Result>): Promise<Result> => {
    const result = last.then(task);
    last = result.catch(() => {});
    return result;
  };
};
