import { failureReason } from "../../../lib/failureReason";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { RetryNote } from "../RetryNote";
import type { Anime } from "./useAnime";

/** How far the catalogue is, and what is missing of it. */
export const AnimeNotes = ({ anime }: { anime: Anime }) => {
  const { quick, catalog } = anime;
  const { data, error, reload } = catalog;
  if (data) {
    if (data.failedPages === 0) return null;
    return (
      <RetryNote
        keyTestID="anime-retry"
        text="Some anime couldn't be loaded, so genre counts may be short."
        onRetry={reload}
      />
    );
  }
  if (!error) {
    return (
      <T mono size={11} weight="700" color={colors.muted} testID="anime-loading-more">
        LOADING GENRES…
      </T>
    );
  }
  if (quick.data)
    return (
      <RetryNote keyTestID="anime-retry" text={`Couldn't load the genres: ${failureReason(error)}`} onRetry={reload} />
    );
  return (
    <RetryNote
      keyTestID="anime-retry"
      primary
      testID="anime-error"
      text={`Couldn't load anime: ${failureReason(quick.error ?? error)}`}
      onRetry={() => {
        quick.reload();
        reload();
      }}
    />
  );
};
