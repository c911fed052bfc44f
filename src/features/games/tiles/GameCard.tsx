/*
 * Draws a game as a tile that can be pressed, with its cover or its name in place of one, a badge,
 * and a bar for progress. A press runs onPress, or opens the menu of actions where there is no
 * onPress. A long press or a right click opens the same menu, and both end in the menu state,
 * which holds where the menu is anchored and whether a finger opened it. While that state is set,
 * GameMenu is drawn beside the tile, and closing it clears the state.
 */
import { useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { cardLook, litFrame } from "../../../cards/parts/cardLook";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { Route } from "../../../navigation/routes/Route";
import { Art } from "../../../ui/art/Art";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { useLayout } from "../../../ui/metrics/useLayout";
import { type AnchorRect, measureAnchorThen, pointerAnchor } from "../../../ui/overlays/anchor";
import { Tap } from "../../../ui/press/Tap";
import type { ContextMenuEvent, TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { glass } from "../../../ui/theme/glass";
import { colors } from "../../../ui/theme/tokens";
import { GameMenu } from "./GameMenu";
import type { GameAction } from "./gameActions";

type GameCardProps = {
  name: string;
  cover?: string;
  sub?: string;
  badge: string;
  width: number;
  onPress?: () => void;
  /** Where a press leads to, for a tab of its own. */
  page?: Route;
  actions?: readonly GameAction[];
  /** It can't be played, or nothing will come of it. */
  dim?: boolean;
  /** 0 to 1. */
  progress?: number;
};

/**
 * In milliseconds. It is handed over only when there are actions, since without them a long press
 * has nothing to open.
 */
const LONG_PRESS_MS = 450;

export const GameCard = ({
  name,
  cover,
  sub,
  badge,
  width,
  onPress,
  page,
  actions = [],
  dim = false,
  progress,
}: GameCardProps) => {
  const { accent } = useTheme();
  const { phone } = useLayout();
  const card = useRef<TapNode>(null);
  // Undefined means closed. The anchor is kept as it was measured on opening.
  const [menu, setMenu] = useState<{ anchor: AnchorRect; touch: boolean }>();
  const hasMenu = actions.length > 0;
  // Covers are 1.4 times as high as they are wide: a width of 150 gives 210. Rounding keeps the
  // height a whole number, as the art is given the same one.
  const height = Math.round(width * 1.4);

  // Used when there is no pointer position to go by. The menu stays closed if no anchor can be
  // measured.
  const openAtCard = (touch: boolean) =>
    measureAnchorThen(card.current, (anchor) => anchor && setMenu({ anchor, touch }));
  const openByRightClick = (event: ContextMenuEvent) => {
    // Keeps the browser's own context menu from opening on top of this one.
    event.preventDefault();
    const { clientX, clientY, pointerType } = event.nativeEvent;
    const touch = pointerType === "touch";
    // A context menu asked for from the keyboard may come without a position, so 0 and 0 count as
    // none and the menu opens at the card. One coordinate other than 0 is enough to open at the
    // pointer. Touch goes to the card too, and is remembered as touch.
    if (touch || !(clientX || clientY)) return openAtCard(touch);
    setMenu({ anchor: pointerAnchor(event.nativeEvent), touch });
  };

  // The tile is disabled only if it has neither onPress nor actions, so the fallback that opens
  // the menu on a press doesn't run with an empty list. Progress is compared with undefined
  // because 0 should still draw an empty bar. The badge may take the width less 12, which leaves 6
  // on either side.
  return (
    <>
      <Tap
        ref={card}
        role="button"
        name={name}
        accessibilityLabel={name}
        accessibilityHint={hasMenu ? "Tap and hold for more" : undefined}
        disabled={!onPress && !hasMenu}
        href={page && addressOf(page)}
        testID="game-card"
        onPress={onPress ?? (() => openAtCard(false))}
        {...(hasMenu && {
          onContextMenu: openByRightClick,
          // Passes touch as true, so that the menu ignores taps for a moment: the finger that
          // opened it is still down.
          onLongPress: () => openAtCard(true),
          delayLongPress: LONG_PRESS_MS,
        })}
        style={(state) => [styles.card, { width }, dim && styles.dim, cardLook(state, accent, false)]}
      >
        {(state) => (
          <>
            <Box style={[styles.cover, { width, height, borderRadius: 14 }, litFrame(state, accent)]}>
              {cover ? (
                <Art uri={cover} width={width} height={height} radius={13} />
              ) : (
                <T weight="700" size={phone ? 17 : 22} lines={5} style={styles.name}>
                  {name}
                </T>
              )}
              <Box style={[styles.badge, { top: 6, left: 6, maxWidth: width - 12 }]}>
                <T mono lines={1} size={9} weight="700" color={dim ? colors.muted : accent.color}>
                  {badge}
                </T>
              </Box>
              {progress !== undefined && (
                <Box style={styles.progress}>
                  <ProgressBar value={progress} />
                </Box>
              )}
            </Box>
            <Box style={[styles.text, { minHeight: 34 }]}>
              <T lines={1} weight="700" size={phone ? 12 : 14}>
                {name}
              </T>
              {sub && (
                <T mono lines={1} size={10} color={colors.muted}>
                  {sub}
                </T>
              )}
            </Box>
          </>
        )}
      </Tap>
      {menu && <GameMenu name={name} actions={actions} {...menu} onClose={() => setMenu(undefined)} />}
    </>
  );
};

/**
 * The art's radius of 13 sits inside the frame's 14, less its border of 1.
 */
const styles = StyleSheet.create({
  card: { gap: 8 },
  dim: { opacity: 0.55 },
  cover: {
    borderWidth: 1,
    borderColor: "rgba(255,255,255,0.18)",
    backgroundColor: "rgba(255,255,255,0.06)",
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
  },
  // The badge lies above. Within a padding, a part of the first line that is left out would show.
  name: { textAlign: "center", margin: 10, marginTop: 32 },
  badge: { ...glass(0.72, 12), position: "absolute", borderRadius: 7, paddingHorizontal: 6, paddingVertical: 4 },
  progress: { position: "absolute", left: 0, right: 0, bottom: 0 },
  text: { gap: 2 },
});
