/*
 * Chooses a title's buttons by the kind of device and by what is known of the title, and sets them
 * in one row that wraps. Download, request and cast keys come from useFeatureParts and are left
 * out where it gives none.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { PlayButton } from "../../../../cards/buttons/PlayButton";
import { SaveKeys } from "../../../../cards/buttons/SaveKeys";
import { WatchedKey } from "../../../../cards/buttons/WatchedKey";
import { nextEpisode, playComing } from "../../../../cards/titleRules";
import { useFeatureParts } from "../../../../navigation/parts/useFeatureParts";
import { useRouter } from "../../../../navigation/Router";
import type { Title } from "../../../../source/contract/titles";
import { FocusTrap } from "../../../../ui/focus/FocusTrap";
import { useLineWays } from "../../../../ui/focus/useLineWays";
import { Keycap } from "../../../../ui/kit/Keycap";
import { useLayout } from "../../../../ui/metrics/useLayout";

/** What can be done with a title, Play first. */
export const KeyLine = ({ title }: { title: Title }) => {
  const { phone, tv } = useLayout();
  const { navigate } = useRouter();
  // While this holds there is no download key, and SaveKeys is told to prefer the focus.
  const coming = playComing(title);
  const { DownloadKey, TitleRequestKeys, CastKey } = useFeatureParts();
  // Only the first trailer is offered; an empty list leaves this undefined.
  const [trailer] = title.trailers;

  // Drawn before it is known whether there is a trailer, its button stays: without it, the others would move.
  const [wasLoading] = useState(title.loading);
  // A television gets the key only once there is a trailer, so there it can appear late.
  const trailerKey = (trailer || (wasLoading && !tv)) && (
    <Keycap
      icon="trailer"
      label="Trailer"
      size="lg"
      disabled={!trailer}
      onPress={() => trailer && navigate({ name: "play", id: title.id, trailerId: trailer.id })}
    />
  );

  // The trailer key has two places, of which at most one is filled: second in wide windows, after
  // the download key on televisions. Phones show neither it nor the watched key.
  return (
    <FocusTrap ways={useLineWays()} style={[styles.line, phone && styles.full]}>
      <PlayButton title={title} style={!phone && title.kind === "series" && styles.seriesPlay} />
      {!phone && !tv && trailerKey}
      <SaveKeys title={title} preferFocus={coming} />
      {!phone && <WatchedKey title={title} />}
      {DownloadKey && !coming && <DownloadKey titleId={title.id} episodeId={nextEpisode(title)?.id} />}
      {tv && trailerKey}
      {TitleRequestKeys && <TitleRequestKeys title={title} size="lg" />}
      {tv && CastKey && <CastKey title={title} size="lg" />}
    </FocusTrap>
  );
};

/**
 * On phones "full" comes later in the style list, so its gap of 10 replaces the 12.
 */
const styles = StyleSheet.create({
  line: { flexDirection: "row", flexWrap: "wrap", gap: 12 },
  full: { width: "100%", gap: 10 },
  // Room for "Resume S2 E5", which isn't known from the start.
  seriesPlay: { minWidth: 204 },
});
