import { pageStorage } from "../../platform/storage/pageStorage";

/** Names of gates that are closed from the start, with commas between them. */
const HELD_KEY = "velmoria:demo-live-hold";

type Gate = { opened: Promise<void>; open(): void };

const createGate = (): Gate => {
  let open = () => {};
  const opened = new Promise<void>((resolve) => {
    open = resolve;
  });
  return { opened, open };
};

const heldNames = () => {
  try {
    return pageStorage()?.getItem(HELD_KEY)?.split(",") ?? [];
  } catch {
    return [];
  }
};

/** Whoever drives the demo can keep an answer back, and look at a screen while it loads. */
export const createGates = <Name extends string>(names: readonly Name[]) => {
  const closed = new Map<Name, Gate>();
  const hold = (name: Name) => {
    if (!closed.has(name)) closed.set(name, createGate());
  };
  for (const name of names) if (heldNames().includes(name)) hold(name);
  return {
    passed: async (name: Name) => closed.get(name)?.opened,
    hooks: {
      hold,
      release() {
        for (const { open } of closed.values()) open();
        closed.clear();
      },
    },
  };
};
