import { normalizeLanguageToken } from "../../../../source/playbackRules/languages";
import { isNamedAside } from "../../../../source/playbackRules/namedTracks";
import type { OfferedSubtitle } from "./offeredSubtitles";

/** What the user chose; "off" for none. */
export type SubtitleChoice = OfferedSubtitle | "off";

const isAside = ({ isAside, label }: OfferedSubtitle) => isAside || isNamedAside(label);

/** The track that was chosen, among those of another episode, version or stream. These may count and name it differently. */
export const findAgain = (
  chosen: OfferedSubtitle,
  offered: readonly OfferedSubtitle[],
): OfferedSubtitle | undefined => {
  const language = normalizeLanguageToken(chosen.language);
  const alike = offered.filter(
    (other) =>
      normalizeLanguageToken(other.language) === language && Boolean(other.isForced) === Boolean(chosen.isForced),
  );
  const named = alike.filter(({ label }) => label === chosen.label);
  const likely = [named, alike.filter((other) => isAside(other) === isAside(chosen)), language ? alike : []];
  const found = likely.find(({ length }) => length > 0) ?? [];
  return found.find(({ id }) => id === chosen.id) ?? found[0];
};
