/*
 * Draws a card for each release in the order that `allNotes` gives, or a short sentence when there
 * are none.
 */
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { allNotes } from "./allNotes";
import { VersionCard } from "./VersionCard";

/** The notes of every release, newest first. */
export const WhatsNewSection = () => {
  const notes = allNotes();
  if (notes.length === 0) return <T color={colors.textSoft}>No release notes yet.</T>;
  return notes.map((release) => <VersionCard key={release.version} release={release} />);
};
