import { createSignal } from "../lib/createSignal";

/** Whether the server can be reached, as far as the app knows. */
export const createConnectivity = (online = true) => {
  const changed = createSignal<boolean>();
  return {
    isOnline: () => online,
    setOnline(value: boolean) {
      if (value === online) return;
      online = value;
      changed.tell(value);
    },
    onConnectivity: changed.listen,
  };
};

export type Connectivity = ReturnType<typeof createConnectivity>;

// Phones don't tell, and count as online.
const isDeviceOffline = () => (globalThis as { navigator?: { onLine?: boolean } }).navigator?.onLine === false;

export const connectivity: Connectivity = createConnectivity(!isDeviceOffline());
