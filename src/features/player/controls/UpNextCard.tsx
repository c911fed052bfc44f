/*
 * Draws the card for the next episode and, with autoplay on, a countdown to it. Whether there is
 * an episode to offer, and what playing or hiding it does, comes from the player. The card itself
 * works out where it fits beside the controls and how many seconds are left. It draws nothing
 * without an episode, or while it would lie over the transport keys.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { shortEpisodeCode } from "../../../lib/episodeCode";
import { Art } from "../../../ui/art/Art";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { popIn } from "../../../ui/motion/popIn";
import { VIDEO_LAYERS } from "../../../ui/overVideo/layers";
import { useVideoSize } from "../../../ui/overVideo/useVideoSize";
import { VideoCanvas } from "../../../ui/overVideo/VideoCanvas";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { useAtPlayhead } from "../engine/useAtPlayhead";
import { usePlayer } from "../usePlayer";
import { placeUpNext } from "./placeUpNext";

/** From how many seconds before the end on the next episode may be offered. */
export const UP_NEXT_SEC = 30;

/** Offers the next episode while the credits run. */
export const UpNextCard = () => {
  const { video, chrome, upNext } = usePlayer();
  const { playhead, duration } = video;
  const { episode, autoplay, play, hide } = upNext;
  const { accent } = useTheme();
  const size = useVideoSize();
  // Asked with the controls as they are now, since only keys that show can be covered.
  const { coversKeys } = placeUpNext(size, chrome.shown);
  // A card that came down again would be gone from under the mouse that reaches for it.
  const [isRaised, setRaised] = useState(chrome.shown);
  // Set while drawing, so that the card isn't first seen in its low place. The check for
  // `isRaised` keeps this from going round forever.
  if (chrome.shown && !isRaised) setRaised(true);
  // Asked a second time with the lasting state: once raised, the card keeps its height and picture
  // after the controls have gone.
  const { width, bottom, picture } = placeUpNext(size, isRaised);
  // Never below 0, even if the playhead runs past the duration. With 12 seconds left, the bar
  // stands at 1 - 12 / 30 = 0.6, and the text rounds parts of a second up.
  const left = useAtPlayhead(playhead, (sec) => Math.max(0, duration - sec));
  // Has to stay below the hooks, which React needs to run in the same order at each drawing.
  if (!episode || coversKeys) return null;
  return (
    <VideoCanvas zIndex={VIDEO_LAYERS.upNext}>
      <Glass
        live
        alpha={0.72}
        padding={0}
        role="group"
        accessibilityLabel={`Up next: ${episode.name}`}
        shadow="0 24px 60px rgba(0,0,0,0.55)"
        style={[styles.card, { width, right: size.gutter, bottom }, popsIn]}
      >
        {picture > 0 && <Art uri={episode.still} width="100%" height={picture} />}
        {autoplay && <ProgressBar value={1 - left / UP_NEXT_SEC} height={4} />}
        <View style={styles.texts}>
          <View style={styles.line}>
            <T mono size={11} weight="700" color={colors.muted} style={styles.caption}>
              {`UP NEXT · ${shortEpisodeCode(episode)}`}
            </T>
            {autoplay && (
              <T mono size={11} weight="700" color={accent.color} style={styles.caption}>
                {`PLAYS IN ${Math.ceil(left)}S`}
              </T>
            )}
          </View>
          <T size={18} weight="700" lines={2}>
            {episode.name}
          </T>
          <View style={styles.keys}>
            <Keycap
              icon="play"
              label="Play now"
              variant="primary"
              grow
              preferFocus={!chrome.shown}
              style={width < NARROW && styles.narrow}
              onPress={play}
            />
            <Keycap label="Hide" style={width < NARROW && styles.narrow} onPress={hide} />
          </View>
        </View>
      </Glass>
    </VideoCanvas>
  );
};

/**
 * Shared by all drawings, so that the card gets the same animation each time.
 */
const popsIn = popIn(220);

/** Below this, the buttons' labels need their side space. */
const NARROW = 240;

/**
 * `overflow` cuts the picture and the bar to the card's round corners.
 */
const styles = StyleSheet.create({
  card: { position: "absolute", overflow: "hidden" },
  texts: { padding: 16, gap: 8 },
  line: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", columnGap: 12, rowGap: 4 },
  caption: { letterSpacing: 0.8 },
  keys: { flexDirection: "row", gap: 10, marginTop: 6 },
  narrow: { paddingHorizontal: 10 },
});
