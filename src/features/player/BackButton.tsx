import { StyleSheet } from "react-native";
import { useRouter } from "../../navigation/Router";
import { Keycap } from "../../ui/kit/Keycap";
import { VIDEO_LAYERS } from "../../ui/overVideo/layers";
import { useVideoSize } from "../../ui/overVideo/useVideoSize";
import { VideoCanvas } from "../../ui/overVideo/VideoCanvas";

type BackButtonProps = {
  /** Absent for a file of the device. */
  titleId?: string;
  preferFocus?: boolean;
};

/** Leads out of a player that shows no controls. */
export const BackButton = ({ titleId, preferFocus = true }: BackButtonProps) => {
  const { back } = useRouter();
  const { phone, gutter, insets } = useVideoSize();
  return (
    // There is no other button to which the arrow keys could lead.
    <VideoCanvas zIndex={VIDEO_LAYERS.controls} holdsArrows={false}>
      <Keycap
        icon="chevronLeft"
        size="lg"
        accessibilityLabel="Back"
        preferFocus={preferFocus}
        style={[styles.key, { top: insets.top + (phone ? 14 : 28), left: gutter }]}
        onPress={() => back(titleId ? { name: "title", id: titleId } : { name: "files" })}
      />
    </VideoCanvas>
  );
};

const styles = StyleSheet.create({ key: { position: "absolute" } });
