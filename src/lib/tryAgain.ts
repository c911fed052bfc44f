import { wait } from "./wait";

type Patience = {
  /** How long to wait before each further try. */
  pausesMs: readonly number[];
  /** Whether it may succeed after such a failure. Without this, it always may. */
  mayPass?: (error: unknown) => boolean;
};

/** Does a task again for as long as it fails in a way that may pass. What its last try threw is thrown. */
export const tryAgain = async <Result>(
  task: () => Promise<Result>,
  { pausesMs, mayPass = () => true }: Patience,
): Promise<Result> => {
  for (const ms of pausesMs) {
    try {
      return await task();
    } catch (error) {
      if (!mayPass(error)) throw error;
    }
    await wait(ms);
  }
  return task();
};
