import { create } from "zustand";
import type { PageStorage } from "../../platform/storage/types";
import { createTabText } from "../../session/createTabText";
import { isKeptForm, KEPT_FORM } from "../../source/keptForm";
import type { CastMedia, CastNotice, CastState } from "./CastState";
import { notReached } from "./castTexts";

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
  outOfSight: false,
  ended: false,
  askedAt: {},
  notice: null,
  viewer: null,
};

/** Browsers drop pages that nobody looks at: one that comes back goes on as the remote, before anything plays there. */
const keepInTab = (storage?: PageStorage) => {
  const text = createTabText(storage, "velmoria:cast");
  return {
    read(): Partial<CastState> {
      const kept = JSON.parse(text.read() ?? "null");
      return isKeptForm(kept) ? kept.state : {};
    },
    write({ device, title, episodeId, songs, positionSec, durationSec, playing, volume, viewer }: CastState) {
      // A series may have thousands of episodes.
      const what = { title: title && { ...title, seasons: [] }, episodeId, songs };
      const state = { device, ...what, positionSec, durationSec, viewer };
      text.write(device && JSON.stringify({ form: KEPT_FORM, state: { ...state, playing, volume, hasPlayed: true } }));
    },
  };
};

/** The one state that all parts of the feature show. What moves a receiver is in `createCastControls`. */
export const createCastStore = (storage?: PageStorage) => {
  const kept = keepInTab(storage);
  const useCast = create<CastState>(() => ({ ...NOT_CASTING, ...kept.read() }));
  if (storage) useCast.subscribe(kept.write);
  const { getState, setState } = useCast;
  /** The receiver isn't this device's any more; what played there, and where, stays known. */
  const loseReceiver = (why: (name: string) => string) => {
    const { device } = getState();
    if (!device) return;
    setState({ device: null, playing: false, startFailure: undefined });
    showNotice(why(device.name));
  };
  const showNotice = (text: string, { header = "", timeoutMs = NOTICE_MS }: Partial<CastNotice> = {}) =>
    setState({ notice: { header, text, timeoutMs } });
  return {
    useCast,
    /** Without media, the next receiver goes on with what was asked for last; without that, or for null, with what plays. */
    openPicker: (media?: CastMedia | null) =>
      setState({ pickerOpen: true, ...(media !== undefined && { pending: media }) }),
    closePicker: () => setState({ pickerOpen: false }),
    showNotice,
    closeNotice: () => setState({ notice: null }),
    /** Nobody may be near this device to hear the film, so it waits here until somebody asks for it. Songs have a player here. */
    missReceiver() {
      const { device, title } = getState();
      if (!title) return loseReceiver(notReached);
      setState({ playing: false, ended: true });
      if (device) showNotice(notReached(device.name));
    },
    loseReceiver,
  };
};

export type CastStore = ReturnType<typeof createCastStore>;
