/*
 * Draws one dot for each featured item and reports a pressed one through onGo. It keeps no state:
 * the caller's index decides which dot is wide and coloured.
 */
import { StyleSheet } from "react-native";
import { selectedState } from "../../ui/kit/selectedState";
import { Tap } from "../../ui/press/Tap";
import { Box } from "../../ui/primitives/Box";
import { useTheme } from "../../ui/theme/appearance";

type HeroDotsProps = { count: number; index: number; onGo: (index: number) => void };

export const HeroDots = ({ count, index, onGo }: HeroDotsProps) => {
  const { accent } = useTheme();
  // With one item or none there is nothing to choose from.
  if (count < 2) return null;
  return (
    <Box role="group" aria-label={`Featured ${index + 1} of ${count}`} style={styles.dots}>
      {Array.from({ length: count }, (_, place) => {
        // Places count from 0 and labels from 1, so pressing "Slide 2 of 3" calls onGo(1).
        const current = place === index;
        return (
          <Tap
            key={place}
            role="button"
            aria-label={`Slide ${place + 1} of ${count}`}
            {...selectedState("button", current)}
            onPress={() => onGo(place)}
            style={styles.touchArea}
          >
            <Box style={[styles.dot, current && [styles.current, { backgroundColor: accent.color }]]} />
          </Tap>
        );
      })}
    </Box>
  );
};

/**
 * Added above and below each dot and taken off again by the row's negative margin: a dot of 6 can
 * be touched over a height of 30, yet the row takes up only 6.
 */
const REACH = 12;

const styles = StyleSheet.create({
  dots: { flexDirection: "row", alignSelf: "center", marginVertical: -REACH },
  // Fingers are larger than the dots.
  touchArea: { paddingVertical: REACH, paddingHorizontal: 3 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: "rgba(255,255,255,0.35)" },
  current: { width: 18 },
});
