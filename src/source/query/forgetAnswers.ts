import type { Source } from "../contract/Source";
import { queriesOf } from "./queriesOf";

/** Forgets all answers, also those that the device keeps: one of them may be what a screen can't be drawn from. */
export const forgetAnswers = async (source: Source) => {
  queriesOf(source).clear();
  await source.queryStore?.clear().catch(() => {});
};
