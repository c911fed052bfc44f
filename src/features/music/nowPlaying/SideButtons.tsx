/*
 * Offers a radio that starts from the given track. Until the track is there the line stays empty,
 * as the call needs both the track's id and the track itself.
 */
import { StyleSheet } from "react-native";
import { useAudio } from "../../../navigation/audio/useAudio";
import type { Track } from "../../../source/contract/music";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";

export const SideButtons = ({ track }: { track?: Track }) => {
  const startRadio = useAudio((audio) => audio.startRadio);
  return (
    <Box style={styles.line}>
      {track && (
        <Keycap
          icon="live"
          label="Radio"
          size="sm"
          onPress={() => void startRadio({ type: "track", id: track.id }, track)}
        />
      )}
    </Box>
  );
};

const styles = StyleSheet.create({ line: { flexDirection: "row", justifyContent: "center", gap: 12 } });
