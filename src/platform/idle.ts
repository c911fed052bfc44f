const LATEST_MS = 3000;
const WITHOUT_NOTICE_MS = 300;

type IdleNotices = {
  requestIdleCallback?: (callback: () => void, options: { timeout: number }) => number;
  cancelIdleCallback?: (request: number) => void;
};

/** Runs `callback` when the device has nothing better to do. Answers how to call that off. */
export const idle = (callback: () => void): (() => void) => {
  const { requestIdleCallback, cancelIdleCallback } = globalThis as IdleNotices;
  if (!requestIdleCallback) {
    const timer = setTimeout(callback, WITHOUT_NOTICE_MS);
    return () => clearTimeout(timer);
  }
  const request = requestIdleCallback(callback, { timeout: LATEST_MS });
  return () => cancelIdleCallback?.(request);
};
