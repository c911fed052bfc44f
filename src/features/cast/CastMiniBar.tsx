/*
 * Shows the title that plays on a receiver in a small bar, with keys to pause and to stop. What it
 * shows comes from the cast store, and the keys act through `useCastControls`, so the bar has no
 * playing state of its own. Pressing the words opens the play route for the same title and
 * episode.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../navigation/Router";
import { Art } from "../../ui/art/Art";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import { Tap } from "../../ui/press/Tap";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { useTheme } from "../../ui/theme/appearance";
import { focusRing } from "../../ui/theme/focusLook";
import { alphaOverText } from "../../ui/theme/glass";
import { colors } from "../../ui/theme/tokens";
import { castingTo } from "./castTexts";
import { useCast } from "./instances";
import { useCastControls } from "./useCastControls";

/** What plays on a receiver, below every page. */
export const CastMiniBar = () => {
  const { accent } = useTheme();
  const { route, navigate } = useRouter();
  const { togglePlay, stop } = useCastControls();
  // Each value has its own selector, so that the bar depends on these four fields and not on the
  // store as a whole.
  const title = useCast((state) => state.title);
  const device = useCast((state) => state.device);
  // Handed on to the play route, so that the remote opens for the episode that is being cast and
  // not just for its series.
  const episodeId = useCast((state) => state.episodeId);
  const playing = useCast((state) => state.playing);
  // A title without a device isn't enough, nor a device without a title: the bar needs both for
  // its texts. It also stays away from the two play routes. The return comes after the hooks,
  // whose order mustn't change when the route does.
  if (!title || !device || route.name === "play" || route.name === "play-file") return null;
  return (
    <Glass
      live
      alpha={alphaOverText(0.6)}
      blur={28}
      radius={16}
      padding={8}
      testID="cast-mini-bar"
      style={[styles.bar, { borderColor: accent.glow(0.5) }]}
    >
      <Box style={styles.row}>
        <Art uri={title.thumb} alt="" width={64} height={36} radius={8} />
        <Tap
          role="button"
          accessibilityLabel="Open cast remote"
          onPress={() => navigate({ name: "play", id: title.id, episodeId })}
          style={({ focused }) => [styles.words, focusRing(focused, accent.color)]}
        >
          <T mono size={10} lines={1} color={accent.color}>
            {castingTo(device).toUpperCase()}
          </T>
          <T size={14} weight="700" lines={1} color={colors.text}>
            {title.name}
          </T>
        </Tap>
        <Keycap
          size="sm"
          variant="primary"
          icon={playing ? "pause" : "play"}
          accessibilityLabel={playing ? "Pause" : "Play"}
          onPress={togglePlay}
        />
        <Keycap size="sm" icon="close" accessibilityLabel="Stop casting" onPress={stop} />
      </Box>
    </Glass>
  );
};

/**
 * The words grow and shrink between 90 and 280, while the bar itself gets no wider than its
 * parent.
 */
const styles = StyleSheet.create({
  bar: { maxWidth: "100%" },
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  words: { flexGrow: 1, flexShrink: 1, minWidth: 90, maxWidth: 280, gap: 2, borderRadius: 8 },
});
