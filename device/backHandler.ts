type Listener = () => boolean | null | undefined;

const listeners: Listener[] = [];

/** The hardware's Back key, pressed here with Escape. The listener added last answers first. */
export const BackHandler = {
  addEventListener(_event: "hardwareBackPress", listener: Listener) {
    listeners.push(listener);
    return {
      remove() {
        const at = listeners.lastIndexOf(listener);
        if (at >= 0) listeners.splice(at, 1);
      },
    };
  },
  exitApp() {
    globalThis.dispatchEvent(new Event("velmoria:exit"));
  },
};

export const pressBack = () => {
  for (const listener of [...listeners].reverse()) if (listener()) return;
  BackHandler.exitApp();
};
