/*
 * Draws one title found by the calendar's search, with poster, name and a short note, as a button.
 * It knows nothing of where a pick leads: it hands the title to its caller. What it is told of the
 * title only changes its looks, so a faded row can be picked like the others.
 */
import { StyleSheet } from "react-native";
import type { Title } from "../../../source/contract/titles";
import { Art } from "../../../ui/art/Art";
import { Icon } from "../../../ui/icons/Icon";
import { Tap } from "../../../ui/press/Tap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";
import { MineDot } from "./MineDot";

type SuggestionProps = {
  title: Title;
  /**
   * Shown as it comes, on one line; the caller words it, as in "1 UPCOMING · NEXT IN 2 DAYS".
   */
  note: string;
  mine?: boolean;
  /** For a title without dates. */
  faded?: boolean;
  onPick: (title: Title) => void;
};

export const Suggestion = ({ title, note, mine = false, faded = false, onPick }: SuggestionProps) => {
  const { accent } = useTheme();
  // Fading sets the opacity and lighting the background, so a faded row can still light up. Hover
  // and focus both light it, but the ring is told of focus alone. The spoken label replaces the
  // note with the word "schedule", which says what a press opens.
  return (
    <Tap
      role="button"
      accessibilityLabel={`${title.name} schedule`}
      onPress={() => onPick(title)}
      style={({ hovered, focused }) => [
        styles.row,
        faded && styles.faded,
        (hovered || focused) && styles.lit,
        focusRing(focused, accent.color),
      ]}
    >
      <Art uri={title.poster} width={34} height={51} radius={6} />
      <Box style={styles.text}>
        <Box style={styles.name}>
          {mine && <MineDot size={7} />}
          <T size={15} weight="700" lines={1} style={styles.shrinks}>
            {title.name}
          </T>
        </Box>
        <T mono size={10} lines={1} color={faded ? colors.faint : colors.warning}>
          {note}
        </T>
      </Box>
      <Icon name="chevronRight" size={16} color={colors.muted} />
    </Tap>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12, padding: 6, borderRadius: 12 },
  faded: { opacity: 0.75 },
  lit: { backgroundColor: "rgba(255,255,255,0.08)" },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 3 },
  name: { flexDirection: "row", alignItems: "center", gap: 7 },
  shrinks: { flexShrink: 1 },
});
