/** What the app uses of the page that it runs in. An installed app has none of it. */
type Page = {
  location?: { hash: string; reload(): void };
  history?: {
    state: { depth?: unknown } | null;
    pushState(state: unknown, unused: string, address: string): void;
    replaceState(state: unknown, unused: string, address: string): void;
    back(): void;
  };
  addEventListener?(event: string, listener: () => void): void;
  removeEventListener?(event: string, listener: () => void): void;
};

export const page = globalThis as unknown as Page;

/** Answers the function that ends it. */
export const listenToPage = (event: string, listener: () => void) => {
  page.addEventListener?.(event, listener);
  return () => page.removeEventListener?.(event, listener);
};
