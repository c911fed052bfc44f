import { createGate, type Gate } from "../../lib/createGate";
import { readFlag } from "../frame/storedValues";

/** Names of gates that are closed from the start, with commas between them. */
const HELD_KEY = "velmoria:demo-live-hold";

/** Whoever drives the demo can keep an answer back, and look at a screen while it loads. */
export const createGates = <Name extends string>(names: readonly Name[]) => {
  const closed = new Map<Name, Gate>();
  const hold = (name: Name) => {
    if (!closed.has(name)) closed.set(name, createGate());
  };
  const held = readFlag(HELD_KEY).split(",");
  for (const name of names) if (held.includes(name)) hold(name);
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
