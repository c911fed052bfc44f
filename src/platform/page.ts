type Registration = { waiting: { postMessage(message: unknown): void } | null; unregister(): Promise<boolean> };

/** What keeps the app's files offline. A newer build of it waits until it is told to take over. */
type ServiceWorkers = {
  /** The one at work in this page. */
  controller: unknown;
  getRegistration(): Promise<Registration | undefined>;
};

/** `persisted`: the browser has kept the page as it was, and brings it back. */
type PageListener = (event: { persisted?: boolean }) => void;

/** What the app uses of the page that it runs in. An installed app has none of it. */
type Page = {
  location?: { hash: string; href: string; origin: string; pathname: string; reload(): void };
  history?: {
    state: { depth?: unknown; person?: unknown } | null;
    pushState(state: unknown, unused: string, address: string): void;
    replaceState(state: unknown, unused: string, address: string): void;
    back(): void;
  };
  document?: { title: string; visibilityState?: string; fonts?: { status: string } };
  matchMedia?(query: string): { matches: boolean };
  navigator?: { serviceWorker?: ServiceWorkers };
  performance?: { getEntriesByType?(kind: "navigation"): { type?: string }[] };
  addEventListener?(event: string, listener: PageListener, capture?: boolean): void;
  removeEventListener?(event: string, listener: PageListener, capture?: boolean): void;
};

export const page = globalThis as unknown as Page;

/** Whether the browser's Reload brought this page, and no link, new address or restored tab. */
export const wasReloaded = () => page.performance?.getEntriesByType?.("navigation")[0]?.type === "reload";

/** Answers the function that ends it. With `capture`, it hears before all others. */
export const listenToPage = (event: string, listener: PageListener, capture = false) => {
  page.addEventListener?.(event, listener, capture);
  return () => page.removeEventListener?.(event, listener, capture);
};
