import { createGate, type Gate } from "../lib/createGate";

/** Something may keep it from being drawn, such as a fault, or a tab that nobody looks at. */
const LONGEST_WAIT_MS = 2000;

let waiting: Gate | undefined;

/**
 * Home as the device kept it is there before the server's answers. Until it is drawn, requests to the server wait, and
 * whatever else nobody sees: a television would be busy with them for longer than with the picture.
 */
export const firstPicture = {
  /** From now on it comes first. */
  awaitIt() {
    waiting = createGate();
    setTimeout(firstPicture.goOn, LONGEST_WAIT_MS);
  },
  /** It is drawn, or there is none. */
  goOn() {
    waiting?.open();
    waiting = undefined;
  },
  drawn: async () => waiting?.opened,
};
