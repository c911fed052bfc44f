/*
 * Turns what is playing into a row of keys that open and close the player's panels. A list of
 * possible keys is built from the player's state, those that make no sense for the video are
 * dropped, and each of the rest is tied to its panel by name. Which panel is open is kept in the
 * chrome, not here, so a press only asks for a change.
 */
import { StyleSheet, View } from "react-native";
import type { IconName } from "../../../ui/icons/Icon";
import { Keycap } from "../../../ui/kit/Keycap";
import { isWeb } from "../../../ui/metrics/platform";
import { useVideoSize } from "../../../ui/overVideo/useVideoSize";
import type { Player } from "../usePlayer";
import { usePlayer } from "../usePlayer";
import type { PanelName } from "./usePlayerChrome";

/**
 * `lit` marks a setting that differs from the plain one, such as a speed other than 1. A key
 * without `absent` stays in the row.
 */
type PanelButton = { panel: PanelName; icon: IconName; label: string; lit?: boolean; absent?: boolean };

/**
 * Muting wins over the level. Otherwise 0 is mute, 0.49 is low, and 0.5 already has the full icon.
 */
const volumeIcon = ({ muted, volume }: { muted: boolean; volume: number }): IconName => {
  if (muted || volume === 0) return "mute";
  return volume < 0.5 ? "volumeLow" : "volume";
};

const panelKeys = ({ played, video, subtitles, speed }: Player) => {
  const isTrailer = played.trailerId !== undefined;
  const keys: PanelButton[] = [
    { panel: "volume", icon: volumeIcon(video), label: "Volume" },
    { panel: "audio", icon: "audioTrack", label: "Audio", absent: played.playback.audioTracks.length === 0 },
    { panel: "subtitles", icon: "subtitles", label: "Subtitles", lit: subtitles.subtitleId !== "off" },
    { panel: "episodes", icon: "episodes", label: "Episodes", absent: isTrailer || played.title.kind !== "series" },
    {
      panel: "settings",
      icon: "settings",
      label: played.isFile ? "Speed" : "Speed and version",
      lit: speed.speed !== 1,
      absent: isTrailer,
    },
  ];
  // The order above is the order on the screen, since filtering keeps it.
  return keys.filter(({ absent }) => !absent);
};

/** The buttons that open the panels. */
export const PanelButtons = () => {
  const player = usePlayer();
  const { chrome, screen } = player;
  const { narrow } = useVideoSize();
  return (
    <View style={[styles.row, narrow && styles.spread]} pointerEvents="box-none">
      {panelKeys(player).map(({ panel, icon, label, lit = false }) => {
        // An open panel's key closes it again, and looks selected meanwhile even if its setting is
        // the plain one.
        const open = chrome.panel === panel;
        return (
          <Keycap
            key={panel}
            ref={chrome.keyRefs[panel]}
            icon={icon}
            selected={lit || open}
            accessibilityLabel={label}
            aria-haspopup="dialog"
            aria-expanded={open}
            onPress={() => chrome.setPanel(open ? "none" : panel)}
          />
        );
      })}
      {isWeb && (
        <Keycap
          icon={screen.fullscreen ? "fullscreenExit" : "fullscreen"}
          selected={screen.fullscreen}
          accessibilityLabel={screen.fullscreen ? "Exit full screen" : "Full screen"}
          onPress={screen.toggleFullscreen}
        />
      )}
    </View>
  );
};

/**
 * `spread` comes after `row`, so that its `columnGap` replaces the fixed gap and the free width
 * alone parts the keys.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  spread: { justifyContent: "space-between", columnGap: 0 },
});
