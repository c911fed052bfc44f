import { StyleSheet, View } from "react-native";
import { web } from "../../ui/theme/web";
import { PlayerControls } from "./controls/PlayerControls";
import { UpNextCard } from "./controls/UpNextCard";
import { PlayerNotices } from "./PlayerNotices";
import { PlayerPanels } from "./PlayerPanels";
import { PlayerPicture } from "./PlayerPicture";
import { PlayerSubtitles } from "./subtitles/PlayerSubtitles";
import { usePlayerSurroundings } from "./surroundings";
import { type LocalPlayerInput, useLocalPlayer } from "./useLocalPlayer";
import { PlayerContext } from "./usePlayer";

/** The player on this device, around one playback. */
export const LocalPlayer = (props: LocalPlayerInput) => {
  const player = useLocalPlayer(props);
  const { chrome, upNext } = player;
  const { Companion } = usePlayerSurroundings();
  return (
    <PlayerContext value={player}>
      <View {...chrome.pointerHandlers} role="main" style={[styles.player, !chrome.shown && styles.noPointer]}>
        <PlayerPicture />
        <PlayerSubtitles />
        <PlayerNotices />
        {upNext.shown && <UpNextCard />}
        {chrome.shown && <PlayerControls />}
        <PlayerPanels />
        {Companion && <Companion />}
      </View>
    </PlayerContext>
  );
};

const styles = StyleSheet.create({
  player: { flex: 1, overflow: "hidden", backgroundColor: "#000" },
  noPointer: web({ cursor: "none" }),
});
