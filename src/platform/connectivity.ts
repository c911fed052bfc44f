type Listener = (online: boolean) => void;

/** Whether the server can be reached, as far as the app knows. */
export const createConnectivity = (online = true) => {
  const listeners = new Set<Listener>();
  return {
    isOnline: () => online,
    setOnline(value: boolean) {
      if (value === online) return;
      online = value;
      for (const listener of [...listeners]) listener(value);
    },
    onConnectivity(listener: Listener) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
};

export type Connectivity = ReturnType<typeof createConnectivity>;

// Phones don't tell, and count as online.
const isDeviceOffline = () => (globalThis as { navigator?: { onLine?: boolean } }).navigator?.onLine === false;

export const connectivity: Connectivity = createConnectivity(!isDeviceOffline());
