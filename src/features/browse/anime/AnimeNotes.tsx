/*
 * Turns the state of the catalogue request into one notice or none. Data is checked before an
 * error, so a catalogue that is already there never gives way to a failure message.
 */
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import type { Anime } from "./useAnime";

/** How far the catalogue is, and what is missing of it. */
export const AnimeNotes = ({ anime }: { anime: Anime }) => {
  const { quick, catalog } = anime;
  const { data, error, reload } = catalog;
  if (data) {
    if (data.failedPages === 0) return null;
    return <LoadFailed inline title="Some anime couldn't be loaded, so genre counts may be short." onRetry={reload} />;
  }
  if (!error) {
    return (
      <T mono size={11} weight="700" color={colors.muted} testID="anime-loading-more">
        LOADING GENRES…
      </T>
    );
  }
  // The first rows have data of their own, so only the genres are reported missing and only the
  // catalogue is retried.
  if (quick.data) return <LoadFailed inline title="Couldn't load the genres" error={error} onRetry={reload} />;
  return (
    <LoadFailed
      inline
      testID="anime-error"
      title="Couldn't load anime"
      error={quick.error ?? error}
      onRetry={() => {
        // Neither request has data here, so one press repeats both.
        quick.reload();
        reload();
      }}
    />
  );
};
