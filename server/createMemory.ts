import type { State } from "./state";

/** What one family of routes remembers of a server. It starts over when the server does. */
export const createMemory =
  <Memory>(start: (state: State) => Memory) =>
  (state: State): Memory => {
    if (!state.memories.has(start)) state.memories.set(start, start(state));
    return state.memories.get(start) as Memory;
  };
