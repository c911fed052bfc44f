import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from "react-native";
import { twoDigits } from "../../lib/twoDigits";
import { Keycap } from "../../ui/kit/Keycap";
import { useLayout } from "../../ui/metrics/useLayout";
import { FadeView } from "../../ui/motion/FadeView";
import { fadeDuration } from "../../ui/motion/slideTimings";
import { useReducedMotion } from "../../ui/motion/useReducedMotion";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { web } from "../../ui/theme/web";
import { HeroDots } from "./HeroDots";
import { useSwipes } from "./useSwipes";

/** Lets the text of one hero fade out before the next one's fades in. */
const useFadedHero = <Hero extends { id: string }>(hero: Hero | undefined) => {
  const duration = fadeDuration(useReducedMotion()) / 2;
  const [shown, setShown] = useState(hero);
  // The first one, and a newer record of the one on show, need no fade.
  if (hero && hero !== shown && (!shown || hero.id === shown.id)) setShown(hero);

  const nextId = hero && shown && hero.id !== shown.id ? hero.id : undefined;
  const showNext = useEffectEvent(() => setShown(hero));
  useEffect(() => {
    if (nextId === undefined) return;
    const timer = setTimeout(() => showNext(), duration);
    return () => clearTimeout(timer);
  }, [nextId, duration]);

  return { shown, opacity: nextId === undefined ? 1 : 0, duration };
};

type Sizes = { phone: number; desktop: number };

/** The buttons are to be seen at once also in a low window, where the art has to give way. */
const LOW_TOP: Sizes = { phone: 60, desktop: 96 };

/** In a narrow window, facts in two lines would make the page below move with each item. */
const LEAST_TEXT = 460;

type HeroCarouselProps<Hero extends { id: string }> = {
  /** The item on show; while it is missing the last one stays. */
  hero: Hero | undefined;
  count: number;
  index: number;
  onStep: (delta: number) => void;
  onGo: (index: number) => void;
  hold?: ViewProps;
  /** Draws an item's text and buttons. */
  children: (hero: Hero, phone: boolean) => ReactNode;
  label?: string;
  /** What the arrow keys call an item. */
  noun?: string;
  centerOnPhone?: boolean;
  /** Room above the text, for the art to be seen. */
  top?: Sizes;
  minHeight?: Sizes;
  /** False where the page around it has side margins already. */
  padded?: boolean;
  textWidth?: (layoutWidth: number, phone: boolean) => number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** The large block of featured items at the top of a page, one at a time. The page behind it draws their art. */
export const HeroCarousel = <Hero extends { id: string }>({
  hero,
  count,
  index,
  onStep,
  onGo,
  hold,
  children,
  label = "Featured",
  noun = "title",
  centerOnPhone = true,
  top = { phone: 250, desktop: 124 },
  minHeight = { phone: 470, desktop: 520 },
  padded = true,
  textWidth,
  style,
  testID,
}: HeroCarouselProps<Hero>) => {
  const { phone, tv, gutter, width, low } = useLayout();
  const { shown, opacity, duration } = useFadedHero(hero);
  const swipes = useSwipes(phone && count > 1, onStep);
  const form = phone ? "phone" : "desktop";

  if (!shown) return <Box style={[{ height: minHeight[form] }, style]} />;

  const side = padded ? gutter + (phone ? 0 : 8) : 0;
  return (
    <View
      {...swipes}
      {...hold}
      role="region"
      aria-label={label}
      testID={testID}
      style={[
        {
          minHeight: low ? 0 : minHeight[form],
          paddingTop: low ? Math.min(LOW_TOP[form], top[form]) : top[form],
          paddingHorizontal: side,
          paddingBottom: phone ? 20 : 36,
          alignItems: phone && centerOnPhone ? "center" : "flex-start",
        },
        phone && styles.swiped,
        style,
      ]}
    >
      <FadeView
        opacity={opacity}
        duration={duration}
        style={{
          width:
            textWidth?.(width, phone) ?? (phone ? "100%" : Math.min(600, Math.max(0.46 * width, tv ? 0 : LEAST_TEXT))),
          gap: phone ? 12 : tv ? 10 : 16,
        }}
      >
        {children(shown, phone)}
        {phone && <HeroDots count={count} index={index} onGo={onGo} />}
      </FadeView>
      {!phone && !tv && count > 1 && (
        <Box style={[styles.controls, { right: side }]}>
          <Keycap icon="chevronLeft" size="sm" accessibilityLabel={`Previous ${noun}`} onPress={() => onStep(-1)} />
          <Box style={styles.counter}>
            <T mono size={13} weight="700">
              {`${twoDigits(index + 1)} / ${twoDigits(count)}`}
            </T>
          </Box>
          <Keycap icon="chevronRight" size="sm" accessibilityLabel={`Next ${noun}`} onPress={() => onStep(1)} />
        </Box>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  // The page keeps its own scrolling.
  swiped: web({ touchAction: "pan-y" }),
  controls: { position: "absolute", bottom: 44, flexDirection: "row", alignItems: "center", gap: 10 },
  counter: { paddingHorizontal: 12, paddingVertical: 8, borderRadius: 9, backgroundColor: colors.well },
});
