import { StyleSheet, View } from "react-native";
import type { SkipSegment } from "../../source/contract/playback";
import { Keycap } from "../../ui/kit/Keycap";
import { popIn } from "../../ui/motion/popIn";
import { PLAYER_LAYERS } from "../controls/layers";
import { PlayerCanvas } from "../controls/PlayerCanvas";
import { usePlayerSize } from "../controls/usePlayerSize";
import { usePlayer } from "../usePlayer";

type SkipKeyProps = { segment: SkipSegment; onSkip(): void };

/** Leaves out the part under the playhead. */
export const SkipKey = ({ segment, onSkip }: SkipKeyProps) => {
  const controlsShown = usePlayer().chrome.shown;
  const { phone, gutter } = usePlayerSize();
  return (
    <PlayerCanvas zIndex={PLAYER_LAYERS.skip} holdsArrows={controlsShown}>
      <View style={[styles.key, { right: gutter, bottom: phone ? 150 : 170 }, popsIn]}>
        <Keycap
          icon="next"
          label={`Skip ${segment.kind}`}
          variant="primary"
          testID="player-skip"
          preferFocus={!controlsShown}
          onPress={onSkip}
        />
      </View>
    </PlayerCanvas>
  );
};

const popsIn = popIn(200);

const styles = StyleSheet.create({ key: { position: "absolute" } });
