/*
 * Draws one song of a list: a pressable part with number, cover and words, then the heart, the
 * length and the menu key. The audio store tells whether the song is current and whether it
 * sounds, which decides the colours, the moving bars and what a press does. Heart and menu stand
 * beside the pressable part rather than in it, so their presses don't start the song. The row's
 * height is shared with TrackList, which lays the rows out by it.
 */
import { type ComponentProps, memo, useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { formatClock } from "../../../lib/clock";
import { twoDigits } from "../../../lib/twoDigits";
import { useAudio } from "../../../source/audio/useAudio";
import type { Track } from "../../../source/contract/music";
import { Art } from "../../../ui/art/Art";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { type AnchorRect, measureAnchorThen } from "../../../ui/overlays/anchor";
import { Popover } from "../../../ui/overlays/Popover";
import { Tap } from "../../../ui/press/Tap";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { wideFocus } from "../../../ui/theme/wideFocus";
import { EqBars } from "./EqBars";
import { HeartButton } from "./HeartButton";
import { TrackMenu } from "./TrackMenu";

/**
 * The menu's props without onClose, which the button supplies itself.
 */
type TrackMenuButtonProps = Omit<ComponentProps<typeof TrackMenu>, "onClose">;

/**
 * Holds the open menu as one piece of state: the song at the time of the press and the measured
 * place of the key. The key's label follows the current props, while the popover reads the stored
 * song.
 */
const TrackMenuButton = (song: TrackMenuButtonProps) => {
  const key = useRef<TapNode>(null);
  /** An open menu stays with its song, also when another one takes the place in the list. */
  const [opened, setOpened] = useState<TrackMenuButtonProps & { anchor: AnchorRect }>();
  const close = () => setOpened(undefined);
  // Measuring answers through a callback, so the menu opens only once there is a place to hang it;
  // without one the state stays as it was.
  const open = () => measureAnchorThen(key.current, (anchor) => anchor && setOpened({ ...song, anchor }));
  return (
    <>
      <Keycap
        ref={key}
        icon="grip"
        size="sm"
        accessibilityLabel={`More for ${song.track.name}`}
        aria-haspopup="menu"
        aria-expanded={opened !== undefined}
        variant={opened ? "primary" : "default"}
        onPress={opened ? close : open}
      />
      {opened && (
        <Popover anchor={opened.anchor} width={250} maxHeight={420} align="right" onClose={close} testID="track-menu">
          <TrackMenu track={opened.track} playlist={opened.playlist} onClose={close} />
        </Popover>
      )}
    </>
  );
};

type TrackRowProps = {
  track: Track;
  /** Its place in the list, from 0. */
  index: number;
  /**
   * Gets the row's index, not the song, so that the list can be played from there on.
   */
  onPlay: (index: number) => void;
  /** For songs of several albums. */
  showCover?: boolean;
  /** Lets the song be taken out of that playlist, which holds these. */
  playlist?: { id: string; trackIds: readonly string[] };
};

/** A song in a list. */
export const TrackRow = memo(({ track, index, onPlay, showCover = false, playlist }: TrackRowProps) => {
  const { phone } = useLayout();
  const { accent } = useTheme();
  // Compared by the song's id, not by its place: a song that stands in the list twice is marked in
  // both rows, and a press on either one toggles it instead of calling onPlay.
  const isCurrent = useAudio(({ current }) => current?.trackId === track.id);
  // False for all rows but those of the current song, so play and pause leave the others undrawn.
  // A paused current song keeps its colours but shows its number again.
  const isPlaying = useAudio(({ playing }) => isCurrent && playing);
  const toggle = useAudio((audio) => audio.toggle);
  // The album's name joins the artist only where covers are shown; otherwise the filter below
  // drops it together with the dot.
  const { name, artist, albumName, durationSec, cover } = track;
  const ink = isCurrent ? accent.color : undefined;
  return (
    <Box style={[styles.row, isCurrent && { borderColor: accent.color, backgroundColor: accent.glow(0.08) }]}>
      <Tap
        role="button"
        accessibilityLabel={`Play ${name}`}
        aria-current={isCurrent || undefined}
        onPress={() => (isCurrent ? toggle() : onPlay(index))}
        style={({ hovered, focused }) => [
          styles.main,
          { gap: phone ? 10 : 16 },
          hovered && !isCurrent && styles.hovered,
          wideFocus(focused, accent.color),
        ]}
      >
        <Box style={styles.number}>
          {isPlaying ? (
            <EqBars />
          ) : (
            <T mono size={13} weight="700" color={ink ?? colors.muted}>
              {twoDigits(index + 1)}
            </T>
          )}
        </Box>
        {showCover && <Art uri={cover} alt="" width={40} height={40} radius={8} />}
        <Box style={styles.words}>
          <T weight="700" size={15} lines={1} color={ink}>
            {name}
          </T>
          <T size={13} lines={1} color={colors.muted}>
            {[artist, showCover && albumName].filter(Boolean).join(" · ")}
          </T>
        </Box>
      </Tap>
      <HeartButton track={track} />
      {!phone && (
        <T mono size={13} color={colors.muted} style={styles.length}>
          {formatClock(durationSec)}
        </T>
      )}
      <TrackMenuButton track={track} playlist={playlist && { ...playlist, place: index }} />
    </Box>
  );
});

/**
 * TrackList gives this to its grid as the height of a card, and the row's style uses it too, so
 * both stay equal. It has to stand above the styles, which read it as soon as the module loads.
 */
export const TRACK_ROW_HEIGHT = 58;

/**
 * The row's border is transparent rather than absent, so that colouring it for the current song
 * moves nothing. The pressable part has a radius of 13, the row's 14 less that border of 1, so the
 * corners run along each other. A minWidth of 0 lets long names be cut instead of pushing the keys
 * out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    height: TRACK_ROW_HEIGHT,
    paddingRight: 8,
    borderRadius: 14,
    borderWidth: 1,
    borderColor: "transparent",
  },
  main: {
    flexDirection: "row",
    alignItems: "center",
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    minWidth: 0,
    height: "100%",
    paddingHorizontal: 10,
    borderRadius: 13,
  },
  hovered: { backgroundColor: "rgba(255,255,255,0.05)" },
  number: { width: 26, alignItems: "center" },
  words: { flexShrink: 1, flexGrow: 1, flexBasis: 0, minWidth: 0, gap: 2 },
  length: { minWidth: 52, textAlign: "right" },
});
