/** How long the pointer rests on a card before its preview opens. */
const OPEN_DELAY = 550;

type OpeningOptions<Payload> = {
  delay?: number;
  /** While it is the page that moves and not the pointer, nothing opens. */
  scrolling?: () => boolean;
  show: (payload: Payload, startedAt: number) => void;
};

/** Opens something once the pointer has rested on it; a newer start replaces the one before. */
export const createPreviewOpening = <Payload>({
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
