/*
 * Shows one slide of a list in a panel, with keys to play the game, open its details and step to
 * its neighbours. The parent owns the index: the stepper only reports a direction, and the panel
 * redraws once a new index comes in. The one thing remembered here is the greatest height that the
 * text has had, which becomes its minimum. After texts of 180, 220 and 200 the area stays at 220,
 * so the rows below don't jump.
 */
import { StyleSheet, View, type ViewProps } from "react-native";
import { twoDigits } from "../../../lib/twoDigits";
import { useRouter } from "../../../navigation/Router";
import { Art } from "../../../ui/art/Art";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { useKept } from "../../../ui/visit/useKept";
import type { FeaturedSlide } from "./featuredSlides";

/**
 * The parent keeps the position, and with it the rules for moving on.
 */
export type FeaturedGamesProps = {
  slides: readonly FeaturedSlide[];
  /**
   * Counts from zero, while the stepper shows it from one: 0 of 8 slides reads "01 / 08".
   */
  index: number;
  /**
   * Gets -1 or 1. Both keys work at the ends of the list too, so -1 can come at index 0, and the
   * parent decides where that leads.
   */
  onStep: (by: number) => void;
  /**
   * Spread onto the panel before its own props, so a role, label or style given here gives way to
   * the panel's.
   */
  hold?: ViewProps;
};

/** One game at a time, large enough to make somebody want to play it. */
export const FeaturedGames = ({ slides, index, onStep, hold }: FeaturedGamesProps) => {
  const { phone } = useLayout();
  const { navigate } = useRouter();
  // The rows below stay where they are as the games go by, once the one with the longest text was there.
  const [tallest, setTallest] = useKept("featured height", 0);
  // An empty list, or an index past the end after the list got shorter, finds no slide.
  const slide = slides[index];
  // This return has to stay below the hooks above, since React needs the same hooks in the same
  // order at each render.
  if (!slide) return null;
  // Where `play` is missing, Details takes over both the primary look and the preferred focus, so
  // the two keys never compete for it.
  const { play, details, controls } = slide;

  return (
    <Glass {...hold} role="group" aria-label="Featured games" style={[styles.panel, phone && styles.column]}>
      <Art
        key={slide.id}
        uri={slide.cover}
        width={phone ? "100%" : 180}
        height={phone ? 180 : 250}
        radius={14}
        // A phone shows a band of it: the one with the game's name.
        position={phone ? "top" : undefined}
        style={styles.cover}
      />
      <View
        onLayout={({ nativeEvent: { layout } }) => setTallest((height) => Math.max(height, layout.height))}
        style={[styles.text, phone && styles.full, { minHeight: tallest }]}
      >
        <T mono size={11} weight="700" color={colors.warning} lines={2}>
          {slide.eyebrow}
        </T>
        <Heading size={phone ? 26 : 34} lines={2}>
          {slide.name}
        </Heading>
        {slide.description && (
          <T size={15} color={colors.textSoft} lines={3} style={styles.description}>
            {slide.description}
          </T>
        )}
        {controls && controls.length > 0 && (
          <T mono size={11} color={colors.muted} lines={2}>
            {`CONTROLS · ${controls.join(" · ")}`.toUpperCase()}
          </T>
        )}
        <Box style={styles.keys}>
          {play && <Keycap icon="play" label="Play" variant="primary" preferFocus onPress={() => navigate(play)} />}
          {details && (
            <Keycap
              label="Details"
              variant={play ? "default" : "primary"}
              preferFocus={!play}
              onPress={() => navigate(details)}
            />
          )}
          {slides.length > 1 && (
            <Box style={[styles.stepper, !phone && styles.atEnd]}>
              <Keycap icon="chevronLeft" size="sm" accessibilityLabel="Previous game" onPress={() => onStep(-1)} />
              <T mono size={12} weight="700" color={colors.muted}>
                {`${twoDigits(index + 1)} / ${twoDigits(slides.length)}`}
              </T>
              <Keycap icon="chevronRight" size="sm" accessibilityLabel="Next game" onPress={() => onStep(1)} />
            </Box>
          )}
        </Box>
      </View>
    </Glass>
  );
};

/**
 * `full` undoes the `flex: 1` of `text` on a phone, where the panel is a column and the text
 * should be as high as its content. `atEnd` pushes the stepper to the far edge of the row of keys.
 */
const styles = StyleSheet.create({
  panel: { flexDirection: "row", gap: 24 },
  column: { flexDirection: "column", gap: 16 },
  cover: { borderWidth: 1, borderColor: "rgba(255,255,255,0.18)" },
  text: { flex: 1, gap: 10, justifyContent: "center" },
  full: { flexGrow: 0, flexShrink: 0, flexBasis: "auto" },
  description: { lineHeight: 22, maxWidth: 720 },
  keys: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12, marginTop: 6 },
  stepper: { flexDirection: "row", alignItems: "center", gap: 12 },
  atEnd: { marginLeft: "auto" },
});
