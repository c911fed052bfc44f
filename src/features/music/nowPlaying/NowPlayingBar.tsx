/*
 * Draws the small player that stays with the user from page to page, as long as there is a current
 * song and the page isn't one of the excluded ones. The bar takes song, rights and actions from
 * the audio state, while its clock and progress line read the position for themselves. That keeps
 * the frequent changes of position out of the bar with all its keys. Pressing the song or the
 * queue key leads to the full player.
 */
import { StyleSheet } from "react-native";
import { formatClock } from "../../../lib/clock";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { RouteName } from "../../../navigation/routes/Route";
import { useAudio } from "../../../source/audio/useAudio";
import { Art } from "../../../ui/art/Art";
import { FocusTrap } from "../../../ui/focus/FocusTrap";
import { useLineWays } from "../../../ui/focus/useLineWays";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { fill } from "../../../ui/theme/fill";
import { alphaOverText } from "../../../ui/theme/glass";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import { wideFocus } from "../../../ui/theme/wideFocus";
import { shownPlace } from "../../../ui/transport/shownPlace";
import { JamChip } from "./JamChip";

/** Screens that play something themselves, or that need all of the window. */
const WITHOUT_BAR: ReadonlySet<RouteName> = new Set<RouteName>([
  "play",
  "play-file",
  "watch-live",
  "read",
  "now-playing",
]);

/**
 * The bar's width with enough room: a window of 800 gives 720, as 80 stay free at the sides, and
 * one of 1200 gives 820.
 */
const WIDEST = 820;
/** In a low window it stands in a corner, beside the page's own buttons. */
const IN_CORNER = 340;
const LEAST_SIDES = 80;
/**
 * Shared by the glass and the clipping layer of the progress line, which have to bend alike.
 */
const RADIUS = 18;

/** What is heard, below every page. */
export const NowPlayingBar = () => {
  const { phone, low, width } = useLayout();
  // Phones and low windows have no room for the clock, "Previous" and the queue key; play, "Next"
  // and close remain.
  const short = phone || low;
  const { accent } = useTheme();
  const { route, navigate } = useRouter();
  const current = useAudio((audio) => audio.current);
  const playing = useAudio((audio) => audio.playing);
  // False greys out previous, play and next. Opening the player and closing it stay possible.
  const canControl = useAudio((audio) => audio.canControl);
  const jam = useAudio((audio) => audio.jam);
  const toggle = useAudio((audio) => audio.toggle);
  const next = useAudio((audio) => audio.next);
  const previous = useAudio((audio) => audio.previous);
  const close = useAudio((audio) => audio.close);
  const ways = useLineWays();
  // Stands below all hooks, since React needs the same hooks in the same order on every drawing,
  // also when the bar is hidden.
  if (!current || WITHOUT_BAR.has(route.name)) return null;
  return (
    <Glass
      live
      alpha={alphaOverText(0.6)}
      blur={28}
      radius={RADIUS}
      padding={8}
      testID="now-playing-bar"
      role="group"
      accessibilityLabel="Now playing"
      style={[
        styles.bar,
        { width: phone ? "100%" : low ? IN_CORNER : Math.min(WIDEST, width - LEAST_SIDES) },
        low && styles.corner,
        jam && { borderColor: accent.color },
      ]}
    >
      <FocusTrap ways={ways} style={styles.row}>
        <Tap
          role="link"
          href={addressOf({ name: "now-playing" })}
          accessibilityLabel="Open now playing"
          onPress={() => navigate({ name: "now-playing" })}
          style={({ focused }) => [styles.main, wideFocus(focused, accent.color)]}
        >
          <Art uri={current.cover} alt="" width={48} height={48} radius={10} />
          <Box style={styles.words}>
            <T weight="700" size={14} lines={1}>
              {current.title}
            </T>
            <T size={12} lines={1} color={colors.muted}>
              {current.subtitle}
            </T>
          </Box>
        </Tap>
        {jam && <JamChip members={jam.members} />}
        {!short && <Clock />}
        {!short && (
          <Keycap size="sm" icon="prev" accessibilityLabel="Previous" disabled={!canControl} onPress={previous} />
        )}
        <Keycap
          size="sm"
          variant="primary"
          icon={playing ? "pause" : "play"}
          name="play"
          accessibilityLabel={playing ? "Pause" : "Play"}
          disabled={!canControl}
          onPress={toggle}
        />
        <Keycap size="sm" icon="next" accessibilityLabel="Next" disabled={!canControl} onPress={next} />
        {!short && (
          <Keycap
            size="sm"
            icon="episodes"
            accessibilityLabel="Queue"
            onPress={() => navigate({ name: "now-playing", tab: "queue" })}
          />
        )}
        <Keycap
          size="sm"
          icon="close"
          accessibilityLabel={jam ? "Leave Jam and close player" : "Stop and close player"}
          onPress={close}
        />
      </FocusTrap>
      <ProgressLine />
    </Glass>
  );
};

/**
 * Selects finished text instead of the raw position: several positions within one second give the
 * same text, and so nothing new to draw. It is a component of its own so that its ticking doesn't
 * draw the whole bar.
 */
const Clock = () => {
  const position = useAudio((audio) => formatClock(audio.position));
  const duration = useAudio((audio) => formatClock(audio.duration));
  return (
    <T mono size={12} color={colors.muted}>
      {`${position} / ${duration}`}
    </T>
  );
};

/** Steps in whole per milles, so that nothing is drawn more often than can be seen. */
const ProgressLine = () => {
  const { accent } = useTheme();
  // The share runs from 0 to 1. With a position shown as 50 of 200, 1000 * 50 / 200 is 250, which
  // gives 0.25 and a width of 25%. A duration of 0, as before it is known, would divide by zero
  // and gives 0 instead; the cap at 1 keeps the line inside the bar when the place lies past the
  // end.
  const share = useAudio(({ position, duration }) =>
    duration > 0 ? Math.min(1, Math.round((1000 * shownPlace(position, duration)) / duration) / 1000) : 0,
  );
  return (
    // It ends with the bar's corners; what names a television's button reaches out of the bar.
    <Box aria-hidden pointerEvents="none" style={styles.corners}>
      <Box style={styles.progress}>
        <Box style={[styles.played, { width: `${100 * share}%`, backgroundColor: accent.color }]} />
      </Box>
    </Box>
  );
};

/**
 * The song's part has a basis of 0 and a least width of 0, so that it takes what the keys leave
 * over and long titles are cut instead of pushing the keys out. The clipping layer's radius is one
 * less than the glass's, since it lies inside the border.
 */
const styles = StyleSheet.create({
  bar: { alignSelf: "center", maxWidth: "100%" },
  corner: { alignSelf: "flex-end" },
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  main: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    minWidth: 0,
    borderRadius: 10,
    ...web({ cursor: "pointer" }),
  },
  words: { flexShrink: 1, flexGrow: 1, flexBasis: 0, minWidth: 0, gap: 2 },
  corners: { ...fill, borderRadius: RADIUS - 1, overflow: "hidden" },
  progress: { position: "absolute", left: 0, right: 0, bottom: 0, height: 3, backgroundColor: "rgba(255,255,255,0.1)" },
  played: { height: 3 },
});
