/*
 * Draws the row of keys that open the player's panels, with the full screen key added on the web.
 * A list of key descriptions is built from the props and stripped of those that don't apply, then
 * drawn in order. Which panel is open lives in the chrome; the row only reads it and asks for a
 * change.
 */
import { StyleSheet, View } from "react-native";
import type { IconName } from "../../ui/icons/Icon";
import { Keycap } from "../../ui/kit/Keycap";
import { isWeb } from "../../ui/metrics/platform";
import type { PanelName } from "../contract/PlayerChrome";
import type { PlayerControlsProps } from "./PlayerControlsProps";
import { usePlayerSize } from "./usePlayerSize";

/**
 * An absent key is left out of the row altogether. A lit one looks selected even while its panel
 * is closed, to show that a setting is in force.
 */
type PanelKey = { panel: PanelName; icon: IconName; label: string; lit?: boolean; absent?: boolean };

/**
 * Muted wins over the level: 0.8 while muted gives "mute", as does 0 unmuted. Otherwise 0.49 gives
 * "volumeLow" and 0.5 already "volume".
 */
const volumeIcon = ({ muted, volume }: { muted: boolean; volume: number }): IconName => {
  if (muted || volume === 0) return "mute";
  return volume < 0.5 ? "volumeLow" : "volume";
};

/**
 * A trailer keeps volume, audio and subtitles; a film adds settings; a series has all five. Any
 * speed other than 1 lights the settings key.
 */
const panelKeys = ({ title, trailer, video, subtitlesOn, speed, file }: PlayerControlsProps) => {
  const isTrailer = trailer !== undefined;
  const keys: PanelKey[] = [
    { panel: "volume", icon: volumeIcon(video), label: "Volume" },
    { panel: "audio", icon: "audioTrack", label: "Audio" },
    { panel: "subtitles", icon: "subtitles", label: "Subtitles", lit: subtitlesOn },
    { panel: "episodes", icon: "episodes", label: "Episodes", absent: isTrailer || title.kind !== "series" },
    {
      panel: "settings",
      icon: "settings",
      label: file ? "Speed" : "Speed and version",
      lit: speed !== 1,
      absent: isTrailer,
    },
  ];
  // Keys that don't mention absent have it undefined, and so stay.
  return keys.filter(({ absent }) => !absent);
};

/** The keys that open the panels. */
export const PanelKeys = (props: PlayerControlsProps) => {
  const { chrome, screen } = props;
  const { narrow } = usePlayerSize();
  return (
    <View style={[styles.row, narrow && styles.spread]} pointerEvents="box-none">
      {panelKeys(props).map(({ panel, icon, label, lit = false }) => {
        // Pressing the key of the open panel closes it, and pressing another switches straight
        // over, since setPanel replaces the one name. The same flag feeds aria-expanded, so what
        // is announced matches what is seen.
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

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  spread: { justifyContent: "space-between" },
});
