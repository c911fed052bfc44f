/*
 * Shows the members of a jam as a small button that opens the jam tab of the now-playing screen. A
 * few overlapping faces stand for the group, and the number beside them counts everybody.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import type { JamMember } from "../../../source/contract/jam";
import { Avatar } from "../../../ui/kit/Avatar";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";

/**
 * Limits the faces alone. With five members three are drawn, while the text and the spoken label
 * still say 5.
 */
const FACES = 3;

/** Who listens along. */
export const JamChip = ({ members }: { members: readonly JamMember[] }) => {
  // On a phone the text is dropped for want of room, so the count remains only in the label.
  const { phone } = useLayout();
  const { accent } = useTheme();
  const { navigate } = useRouter();
  return (
    <Tap
      role="button"
      accessibilityLabel={`Jam, ${members.length} listening`}
      onPress={() => navigate({ name: "now-playing", tab: "jam" })}
      style={({ focused }) => [styles.chip, focusRing(focused, accent.color)]}
    >
      <Box style={styles.faces}>
        {members.slice(0, FACES).map(({ id, name, color }, place) => (
          <Box key={id} style={place > 0 && styles.overlapping}>
            <Avatar name={name} color={color} size={26} />
          </Box>
        ))}
      </Box>
      {!phone && (
        <T mono size={11} weight="700" color={accent.color}>
          {`JAM · ${members.length}`}
        </T>
      )}
    </Tap>
  );
};

/**
 * Each face after the first moves 8 back over the one before it: three of 26 take 62, not 78.
 */
const styles = StyleSheet.create({
  chip: { flexDirection: "row", alignItems: "center", gap: 8, borderRadius: 8 },
  faces: { flexDirection: "row" },
  overlapping: { marginLeft: -8 },
});
