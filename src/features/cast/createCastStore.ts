import { create } from "zustand";
import type { CastMedia, CastNotice, CastState } from "./CastState";

const NOTICE_MS = 6000;

const NOT_CASTING: CastState = {
  device: null,
  title: null,
  positionSec: 0,
  durationSec: 0,
  playing: false,
  volume: 32,
  pickerOpen: false,
  pending: null,
  sentAt: 0,
  hasPlayed: false,
  ended: false,
  askedAt: {},
  notice: null,
};

/** The one state that all parts of the feature show. What moves a receiver is in `createCastControls`. */
export const createCastStore = () => {
  const useCast = create<CastState>(() => NOT_CASTING);
  const { getState, setState } = useCast;
  const showNotice = (text: string, { header = "", timeoutMs = NOTICE_MS }: Partial<CastNotice> = {}) =>
    setState({ notice: { header, text, timeoutMs } });
  return {
    useCast,
    /** Without media, the next receiver goes on with what was asked for last, or with what plays. */
    openPicker: (media?: CastMedia) => setState({ pickerOpen: true, ...(media && { pending: media }) }),
    closePicker: () => setState({ pickerOpen: false }),
    showNotice,
    closeNotice: () => setState({ notice: null }),
    /** The receiver is gone; what played there, and where, stays known. */
    loseReceiver(why: (name: string) => string) {
      const { device } = getState();
      if (!device) return;
      setState({ device: null, playing: false, startFailure: undefined });
      showNotice(why(device.name));
    },
  };
};

export type CastStore = ReturnType<typeof createCastStore>;
