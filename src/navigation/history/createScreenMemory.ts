import { createVisit, type ScreenState, type Visit } from "../../ui/visit/createVisit";
import { REMEMBERED } from "./trail";

type Left = { screen: string; state: ScreenState };

/** What outlives a reload: what was chosen on each screen, and how far it was scrolled. */
export type SavedScreens = { screen: string; kept: [name: string, value: unknown][] }[];

const isSimple = (value: unknown) => ["string", "number", "boolean"].includes(typeof value);
const isSimpleRecord = (value: unknown) =>
  typeof value === "object" && value !== null && Object.values(value).every(isSimple);

/** Choices are simple values or records of them, unlike lists of titles. Addresses of pictures may hold a token. */
const isChoice = ([, value]: [string, unknown]) =>
  (isSimple(value) || isSimpleRecord(value)) && !JSON.stringify(value).includes("://");

/** Remembers how the user left the last screens that they can go back to. */
export const createScreenMemory = (saved: SavedScreens = []) => {
  /** By how many entries of the history lie behind the screen. */
  const memory: (Left | undefined)[] = saved.map(({ screen, kept }) => ({ screen, state: { kept: new Map(kept) } }));
  let shown = -1;

  return {
    /** A visit to come. A screen further back than the shown one is returned to; one further on is new. */
    visit(depth: number, screen: string): { state: ScreenState; visit: Visit } {
      const isFirst = shown < 0;
      const left = isFirst || depth <= shown ? memory[depth] : undefined;
      const isKnown = left?.screen === screen;
      const state = isKnown ? left.state : { kept: new Map() };
      return { state, visit: createVisit(state, isKnown && !isFirst) };
    },
    enter(depth: number, screen: string, state: ScreenState) {
      shown = depth;
      memory[depth] = { screen, state };
      delete memory[depth - REMEMBERED];
    },
    leave(depth: number, screen: string, state: ScreenState) {
      memory[depth] = { screen, state };
    },
    save: (): SavedScreens =>
      Array.from(memory.slice(0, shown + 1), (left) => ({
        screen: left?.screen ?? "",
        kept: [...(left?.state.kept ?? [])].filter(isChoice),
      })),
  };
};

export type ScreenMemory = ReturnType<typeof createScreenMemory>;
