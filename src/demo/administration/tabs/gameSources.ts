/*
 * Keeps a fixed list of game sources, each with the result its test will give. sourceRows shows
 * them as rows with a test button, and that button's id comes back to testSource.
 */
import { wait } from "../../../lib/wait";
import type { ActionResult } from "../../../source/contract/extensions";

const TEST_MS = 400;

type GameSource = { id: string; title: string; meta: string; led: string; chips: string[]; tested: ActionResult };

/** Where the games come from. */
const GAME_SOURCES: readonly GameSource[] = [
  {
    id: "example",
    title: "Example source",
    meta: "Working",
    led: "ok",
    chips: ["Public", "Fast"],
    tested: { ok: true, message: "Working." },
  },
  {
    id: "backup",
    title: "Backup source",
    meta: "Paused for 30 min · last failure 5 min ago",
    led: "warn",
    chips: ["Public"],
    tested: { ok: false, message: "Couldn't connect: the source took too long to answer." },
  },
  {
    id: "spare",
    title: "Spare source",
    meta: "Off",
    led: "off",
    chips: ["Private"],
    tested: { ok: false, message: "This source is off." },
  },
];

/**
 * `tested` is taken out of each row, so that the outcome isn't sent along before anyone runs the
 * test. What counts as working is decided by the light, not by the text in meta.
 */
export const sourceRows = (base: string, onlyWorking: boolean) =>
  GAME_SOURCES.filter(({ led }) => !onlyWorking || led === "ok").map(({ tested: _, ...row }) => ({
    ...row,
    actions: [{ id: "test", label: "Test", endpoint: `${base}sources/test`, body: { id: row.id } }],
  }));

export const testSource = async (id: string): Promise<ActionResult> => {
  // The wait comes before the lookup, so an unknown id is refused after the same delay as a known
  // one is answered.
  await wait(TEST_MS);
  return GAME_SOURCES.find((source) => source.id === id)?.tested ?? { ok: false, message: "No such source." };
};
