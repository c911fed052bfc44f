import { createSignal } from "../../lib/createSignal";
import type { AnchorRect } from "../../ui/overlays/anchor";
import type { HoverData, HoverPreviewController } from "./hoverPreview";

/** How long the pointer rests on a card before its preview opens. */
const OPEN_DELAY = 550;

type OpeningOptions<Payload> = {
  delay?: number;
  /** While it is the page that moves and not the pointer, nothing opens. */
  scrolling?: () => boolean;
  show: (payload: Payload, startedAt: number) => void;
};

/** Opens something once the pointer has rested on it; a newer start replaces the one before. */
const createPreviewOpening = <Payload>({
  delay = OPEN_DELAY,
  scrolling = () => false,
  show,
}: OpeningOptions<Payload>) => {
  let pending: { key: string; timer: ReturnType<typeof setTimeout> } | undefined;

  const cancel = () => {
    clearTimeout(pending?.timer);
    pending = undefined;
  };

  const arm = (key: string, payload: Payload, startedAt: number) => {
    const timer = setTimeout(() => {
      if (scrolling()) return arm(key, payload, startedAt);
      pending = undefined;
      show(payload, startedAt);
    }, delay);
    pending = { key, timer };
  };

  return {
    start(key: string, payload: Payload) {
      cancel();
      arm(key, payload, Date.now());
    },
    end(key: string) {
      if (pending?.key === key) cancel();
    },
    cancel,
  };
};

/** The time in which the pointer may cross over from the card to its preview. */
const CLOSE_DELAY = 160;
/** How long a preview shrinks back into its card. */
export const LEAVE_MS = 150;

export type PreviewState = {
  data: HoverData;
  /** Where the card stood when the preview was shown. */
  rect: AnchorRect;
  getRect: () => AnchorRect | null;
  /** When the hover began, in milliseconds since the epoch. */
  hoverAt: number;
  /** It shrinks back and lets the pointer through. */
  leaving?: boolean;
  /** Out of sight while the wheel scrolls what lies beneath it. */
  hidden?: boolean;
};

type Hover = { data: HoverData; getRect: () => AnchorRect | null };

/** Decides which card's preview is on screen. There is one at most. */
export const createPreviewController = (scrolling?: () => boolean) => {
  const changed = createSignal();
  let shown: PreviewState | undefined;
  let closing: ReturnType<typeof setTimeout> | undefined;
  let enabled = true;
  let held = false;

  const put = (next: PreviewState | undefined) => {
    shown = next;
    changed.tell();
  };
  const putAway = () => {
    if (shown) put(held ? { ...shown, hidden: true } : undefined);
  };
  const stay = () => {
    clearTimeout(closing);
    closing = undefined;
  };

  const opening = createPreviewOpening<Hover>({
    scrolling,
    show({ data, getRect }, startedAt) {
      const rect = held ? null : getRect();
      if (!rect) return;
      stay();
      put({ data, getRect, rect, hoverAt: shown?.data.key === data.key ? shown.hoverAt : startedAt });
    },
  });

  const closeNow = () => {
    stay();
    opening.cancel();
    putAway();
  };

  const controller: HoverPreviewController = {
    hoverStart(data, getRect) {
      if (!enabled) return;
      // One that is shrinking goes all the way, or its last frame would stand on the card until it opens again.
      if (shown?.data.key === data.key && !shown.leaving) stay();
      opening.start(data.key, { data, getRect });
    },

    hoverEnd(key) {
      opening.end(key);
      if (shown?.data.key !== key || shown.leaving) return;
      stay();
      closing = setTimeout(() => {
        if (shown) put({ ...shown, leaving: true });
        closing = setTimeout(putAway, LEAVE_MS);
      }, CLOSE_DELAY);
    },
  };

  return {
    controller,
    closeNow,
    shown: () => shown,
    subscribe: changed.listen,

    /** The pointer has reached the preview itself. */
    enter() {
      stay();
      if (shown?.leaving) put({ ...shown, leaving: false });
    },

    setEnabled(on: boolean) {
      enabled = on;
      if (!on) closeNow();
    },

    /** While held, nothing opens, and what closes is only hidden: an element under the pointer must not go. */
    hold(on: boolean) {
      held = on;
      if (!on && shown?.hidden) put(undefined);
    },
  };
};
