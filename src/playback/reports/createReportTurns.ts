import { createSignal } from "../../lib/createSignal";
import { listenToPage } from "../../platform/page";

/** A report that gets no answer holds up the next one no longer. */
const LONGEST_WAIT_MS = 5000;

/**
 * Sends the reports of one playback after another: a server that took a progress after the stop would take the film to
 * play on, and minutes later note a place that nobody has reached. On a page that closes nothing can wait: the end is sent
 * at once, and whatever waited before it never.
 */
export const createReportTurns = () => {
  const underWay = new WeakMap<object, Promise<unknown>>();
  const closing = createSignal();
  let isClosing = false;

  // The player says its last words at the same event, and listens later than this.
  listenToPage("pagehide", () => {
    isClosing = true;
    closing.tell();
  });
  listenToPage("pageshow", () => {
    isClosing = false;
  });

  const settled = (before: Promise<unknown>) =>
    new Promise<void>((resolve) => {
      const goOn = () => {
        clearTimeout(timer);
        stopListening();
        resolve();
      };
      const timer = setTimeout(goOn, LONGEST_WAIT_MS);
      const stopListening = closing.listen(goOn);
      before.then(goOn, goOn);
    });

  return (playback: object, send: () => Promise<void>, isEnd: boolean): Promise<void> => {
    const before = isClosing ? undefined : underWay.get(playback);
    const sendInTime = async () => {
      if (isClosing && !isEnd) throw new Error("The page closed before this could be told.");
      await send();
    };
    const sent = before ? settled(before).then(sendInTime) : send();
    underWay.set(playback, sent);
    return sent;
  };
};
