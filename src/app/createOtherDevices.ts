import { isRecent } from "../lib/isRecent";

/** The server tells of a change half a second later. */
const SETTLE_MS = 1000;
/** By then it has told this device of its own one, too. */
const OWN_MS = 5000;

/** Tells what the user's other devices have watched or marked from what this one has, of which the app knows at once. */
export const createOtherDevices = (onChange: () => void) => {
  let ownAt = 0;
  let settling: ReturnType<typeof setTimeout> | undefined;
  return {
    noteOwn() {
      ownAt = Date.now();
    },
    note() {
      clearTimeout(settling);
      settling = setTimeout(() => !isRecent(ownAt, OWN_MS) && onChange(), SETTLE_MS);
    },
  };
};
