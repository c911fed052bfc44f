import { createSignal } from "../../../lib/createSignal";

/** A playhead that stands where it is put. */
export const fakePlayhead = (sec = 0) => {
  const moves = createSignal();
  return {
    sec: () => sec,
    onMove: moves.listen,
    moveTo(to: number) {
      sec = to;
      moves.tell();
    },
  };
};
