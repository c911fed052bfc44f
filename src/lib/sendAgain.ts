import { isUnanswered } from "./isUnanswered";
import { wait } from "./wait";

const PAUSE_MS = 1000;

/**
 * Sends a write once more whose answer got lost: the server may have taken it, while the screen still shows how things
 * were. Only for what may arrive twice.
 */
export const sendAgain = async <Result>(write: (isSecond: boolean) => Promise<Result>): Promise<Result> => {
  try {
    return await write(false);
  } catch (error) {
    if (!isUnanswered(error)) throw error;
  }
  await wait(PAUSE_MS);
  return write(true);
};
