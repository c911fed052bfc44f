/*
 * Reads one missing episode and drops a record without whole season and episode numbers; an
 * unreadable title or date becomes null.
 */
import { isRecord } from "../../../lib/isRecord";
import type { MissingEpisode } from "../../../source/contract/requests";
import { textOf } from "../../../source/extensions/fields";
import { wholeOf } from "./fields";

export const readMissing = (value: unknown): MissingEpisode | undefined => {
  if (!isRecord(value)) return undefined;
  const season = wholeOf(value.season);
  const episode = wholeOf(value.episode);
  if (season === undefined || episode === undefined) return undefined;
  const { title, airDate, aired } = value;
  // `aired` has to be the boolean true; the text "true" or a 1 counts as not aired.
  return { season, episode, title: textOf(title) ?? null, airDate: textOf(airDate) ?? null, aired: aired === true };
};
