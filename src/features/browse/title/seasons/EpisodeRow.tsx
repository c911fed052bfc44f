/*
 * Draws one episode of a season as a line with its summary and its keys, and adds a panel below
 * while it is open. Pressing the summary toggles the row, and the small keys show details or play.
 * Whether it is open is decided by the parent, so the row keeps no state of its own and reports
 * presses through the shared actions. On phones the download and watched keys are missing from the
 * line, as the open panel carries them there.
 */
import { memo, type Ref } from "react";
import { StyleSheet, View } from "react-native";
import { MenuPressable } from "../../../../cards/menu/MenuPressable";
import { episodeComing, hasMedia } from "../../../../cards/titleRules";
import { episodeWord } from "../../../../lib/episodeCode";
import { useFeatureParts } from "../../../../navigation/parts/useFeatureParts";
import type { Episode, Title } from "../../../../source/contract/titles";
import { FocusTrap } from "../../../../ui/focus/FocusTrap";
import { useLineWays } from "../../../../ui/focus/useLineWays";
import { Keycap } from "../../../../ui/kit/Keycap";
import { useLayout } from "../../../../ui/metrics/useLayout";
import type { TapNode } from "../../../../ui/press/types";
import { useTheme } from "../../../../ui/theme/appearance";
import { wideFocus } from "../../../../ui/theme/wideFocus";
import { EpisodeWatchedButton } from "../parts/EpisodeWatchedButton";
import { EpisodeSummary } from "./EpisodeSummary";
import { OpenEpisode } from "./OpenEpisode";
import type { EpisodeActions } from "./useEpisodeActions";

type EpisodeRowProps = {
  /**
   * Handles on the whole row, its main button and its play key, which the list passes to the open
   * row and leaves undefined for the others.
   */
  refs?: { row: Ref<View>; main: Ref<TapNode>; play: Ref<TapNode> };
  title: Title;
  episode: Episode;
  upNext: boolean;
  open: boolean;
  /**
   * The row is memoised and compares props by reference, so a new actions object makes it render
   * again even if nothing else changed.
   */
  actions: EpisodeActions;
};

/** An episode in the list of its season. Open, it shows its versions and larger buttons. */
export const EpisodeRow = memo(({ refs, title, episode, upNext, open, actions }: EpisodeRowProps) => {
  const { phone } = useLayout();
  const { accent } = useTheme();
  // These ways go to the focus trap around the line; the open panel below has a trap and ways of
  // its own.
  const ways = useLineWays();
  // The download key is an optional part, so it is checked before use.
  const { DownloadKey } = useFeatureParts();
  // A text when the episode cannot be played yet, otherwise undefined. It then replaces the play
  // key's label, disables the key, and keeps the play ref from being attached to it.
  const coming = episodeComing(episode);
  const number = episodeWord(episode);
  // The open style comes after the one for the next episode, so a row that is both gets the
  // stronger tint of 0.13. Its border grows from 1 to 2 while the padding shrinks from 8 to 7, so
  // the inset stays 9 and the content does not shift on opening.
  return (
    <View
      ref={refs?.row}
      nativeID={open ? "episode-open" : undefined}
      style={[
        styles.row,
        upNext && { borderColor: accent.color, backgroundColor: accent.glow(0.07) },
        open && { borderColor: accent.color, backgroundColor: accent.glow(0.13), borderWidth: 2, padding: PADDING - 1 },
      ]}
    >
      <FocusTrap ways={ways} style={[styles.line, { gap: phone ? 8 : 10 }]}>
        <MenuPressable
          ref={refs?.main}
          menu={{ title, episode }}
          role="button"
          aria-expanded={open}
          accessibilityLabel={`Episode ${number}, ${episode.name}`}
          onPress={() => actions.toggle(episode)}
          style={({ hovered, focused }) => [
            styles.main,
            { gap: phone ? 10 : 16 },
            hovered && styles.hovered,
            wideFocus(focused, accent.color),
          ]}
        >
          <EpisodeSummary episode={episode} upNext={upNext} open={open} phone={phone} />
        </MenuPressable>
        <Keycap
          icon="info"
          size="sm"
          accessibilityLabel={`Episode ${number} details`}
          onPress={() => actions.showDetails(episode)}
        />
        <Keycap
          ref={coming ? undefined : refs?.play}
          icon="play"
          size="sm"
          variant={open && !coming ? "primary" : "default"}
          accessibilityLabel={coming ?? `Play episode ${number}`}
          disabled={coming !== undefined}
          onPress={() => actions.play(episode)}
        />
        {!phone && hasMedia(episode) && DownloadKey && (
          <DownloadKey titleId={title.id} episodeId={episode.id} size="sm" name={`episode ${number}`} />
        )}
        {!phone && hasMedia(episode) && <EpisodeWatchedButton episode={episode} size="sm" name={`episode ${number}`} />}
      </FocusTrap>
      {open && <OpenEpisode title={title} episode={episode} actions={actions} />}
    </View>
  );
});

/**
 * Shared by the closed style and the open one, which subtracts the extra pixel of border. The
 * component reads it while rendering, after the module has loaded, so it may stand below it.
 */
const PADDING = 8;

/**
 * The main button takes the width the keys leave over. Its zero basis and its shrinking let long
 * names wrap or be cut instead of pushing the keys out.
 */
const styles = StyleSheet.create({
  row: {
    gap: 14,
    padding: PADDING,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: "rgba(255,255,255,0.1)",
  },
  line: { flexDirection: "row", alignItems: "center" },
  main: { flexDirection: "row", alignItems: "center", flexGrow: 1, flexShrink: 1, flexBasis: 0, borderRadius: 12 },
  hovered: { backgroundColor: "rgba(255,255,255,0.05)" },
});
