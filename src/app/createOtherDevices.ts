import { isRecent } from "../lib/isRecent";

/** Several changes come together. */
const SETTLE_MS = 1000;
/** A song that plays here brings a word of the server's, too. */
const BETWEEN_MS = 30_000;
/** By then the server has told this device of its own change. */
const OWN_MS = 5000;

/** Tells what the user's other devices have watched or marked from what this one has, which is read anew at once. */
export const createOtherDevices = (onChange: () => void) => {
  let ownAt = 0;
  let toldAt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tell = () => {
    toldAt = Date.now();
    onChange();
  };
  return {
    noteOwn() {
      ownAt = Date.now();
      clearTimeout(timer);
    },
    note() {
      if (isRecent(ownAt, OWN_MS)) return;
      clearTimeout(timer);
      timer = setTimeout(tell, isRecent(toldAt, BETWEEN_MS) ? BETWEEN_MS : SETTLE_MS);
    },
  };
};
