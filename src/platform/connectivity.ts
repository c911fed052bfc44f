import { createSignal } from "../lib/createSignal";

/** Whether the server can be reached, as far as the app knows. */
export const createConnectivity = (online = true) => {
  const changed = createSignal<boolean>();
  let ask = async () => {};
  return {
    isOnline: () => online,
    /** Asks the server now. What plays learns of a lost connection long after it has fallen silent, if at all. */
    async check() {
      await ask();
      return online;
    },
    checkBy(asking: () => Promise<void>) {
      ask = asking;
    },
    setOnline(value: boolean) {
      if (value === online) return;
      online = value;
      changed.tell(value);
    },
    onConnectivity: changed.listen,
  };
};

export type Connectivity = ReturnType<typeof createConnectivity>;

const { navigator } = globalThis as { navigator?: { onLine?: boolean } };

/** Phones don't tell whether they have a connection: they count as online until the first requests have failed. */
export const connectivity: Connectivity = createConnectivity(navigator?.onLine ?? true);
