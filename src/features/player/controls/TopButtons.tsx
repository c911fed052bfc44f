/*
 * Draws the top row of the player: back, the lines that name the video, and the keys for casting
 * and pinning where they exist. The texts are worked out from what is played by a plain function,
 * apart from the drawing. A trailer goes before an episode there, and the small line takes the
 * first of attribution, label and "TRAILER" that isn't empty.
 */
import { StyleSheet, View } from "react-native";
import { shortEpisodeCode } from "../../../lib/episodeCode";
import { useRouter } from "../../../navigation/Router";
import type { Playback } from "../../../source/contract/playback";
import type { Episode, Title, Trailer } from "../../../source/contract/titles";
import { Keycap } from "../../../ui/kit/Keycap";
import { useVideoSize } from "../../../ui/overVideo/useVideoSize";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { usePlayerSurroundings } from "../surroundings";
import { usePlayer } from "../usePlayer";

/**
 * Only what the texts need, so that the whole of what is played can be passed as it is.
 */
type Shown = { title: Title; episode?: Episode; trailer?: Trailer; playback: Pick<Playback, "attribution" | "label"> };

/** The lines that tell what plays, and as what. An episode's are headed by its series. */
const playerTitle = ({ title, episode, trailer, playback }: Shown) => ({
  series: episode && !trailer ? title.name : undefined,
  name: trailer
    ? `${title.name} · ${trailer.name}`
    : episode
      ? `${shortEpisodeCode(episode)} · ${episode.name}`
      : title.name,
  detail: playback.attribution?.toUpperCase() || playback.label || (trailer ? "TRAILER" : ""),
});

/** The way out, what plays, and the way into a window of its own. */
export const TopButtons = () => {
  const { played, screen } = usePlayer();
  // May be missing, in which case no cast key is drawn. A file has none either.
  const { CastKey } = usePlayerSurroundings();
  // It is told a page that suits the video: the list of files for a file, otherwise the page of
  // its title.
  const { back } = useRouter();
  const { phone, gutter, insets } = useVideoSize();
  const size = phone ? "md" : "lg";
  // For the second episode of a first season, `name` is "S1 E2 · The Owl" and `series` stands
  // above it. A film has no `series`, and that line is left out.
  const { series, name, detail } = playerTitle(played);
  return (
    <View
      style={[styles.row, { top: insets.top + (phone ? 14 : 28), left: gutter, right: gutter }]}
      pointerEvents="box-none"
    >
      <Keycap
        icon="chevronLeft"
        size={size}
        accessibilityLabel="Back"
        onPress={() => back(played.isFile ? { name: "files" } : { name: "title", id: played.title.id })}
      />
      <View style={styles.title} pointerEvents="none">
        {series && (
          <T lines={1} weight="600" size={phone ? 12 : 14} color={colors.textSoft} shadow>
            {series}
          </T>
        )}
        <T role="heading" aria-level={1} lines={1} weight="700" size={phone ? 16 : 20} shadow>
          {name}
        </T>
        {detail !== "" && (
          <T mono lines={1} size={phone ? 10 : 11} color={colors.textSoft} shadow style={styles.detail}>
            {detail}
          </T>
        )}
      </View>
      {CastKey && !played.isFile && <CastKey />}
      {screen.pipSupported && (
        <Keycap
          icon={screen.pip ? "unpin" : "pin"}
          size={size}
          selected={screen.pip}
          accessibilityLabel={screen.pip ? "Unpin" : "Pin on top"}
          onPress={screen.togglePip}
        />
      )}
    </View>
  );
};

/**
 * With a basis of 0 the title takes just the width that the keys leave, so a long name is cut to
 * its line and doesn't push them out.
 */
const styles = StyleSheet.create({
  row: { position: "absolute", flexDirection: "row", alignItems: "center", gap: 16 },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 3 },
  detail: { letterSpacing: 0.6 },
});
