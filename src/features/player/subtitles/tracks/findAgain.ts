import { normalizeLanguageToken } from "../../../../source/playbackRules/languages";
import type { OfferedSubtitle } from "./offeredSubtitles";

/** What the user chose; "off" for none. */
export type SubtitleChoice = OfferedSubtitle | "off";

/** The track that was chosen, among those of another version or stream. These may count and name it differently. */
export const findAgain = (
  chosen: OfferedSubtitle,
  offered: readonly OfferedSubtitle[],
): OfferedSubtitle | undefined => {
  const language = normalizeLanguageToken(chosen.language);
  const alike = offered.filter(
    (other) =>
      normalizeLanguageToken(other.language) === language && Boolean(other.isForced) === Boolean(chosen.isForced),
  );
  const named = alike.find(({ label }) => label === chosen.label);
  return alike.find(({ id }) => id === chosen.id) ?? named ?? (language ? alike[0] : undefined);
};
