/*
 * Draws the large panel that floats over a hovered card, with a picture, keys, facts and a short
 * text. The card's rectangle sets the panel's width, and both, with the panel's measured height,
 * set its place in the window. It is therefore drawn invisibly first, measured before the browser
 * paints, then placed and shown. Keys that lead elsewhere close the preview before they act, while
 * the list key leaves it open.
 */
import { useLayoutEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRouter } from "../../navigation/Router";
import { addressOf } from "../../navigation/routes/addressOf";
import type { Route } from "../../navigation/routes/Route";
import { useQuery } from "../../source/query/useQuery";
import { titleQuery } from "../../source/titleQuery";
import { Chip } from "../../ui/kit/Chip";
import { ComingChip } from "../../ui/kit/ComingChip";
import { Keycap } from "../../ui/kit/Keycap";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { useTheme } from "../../ui/theme/appearance";
import { glass } from "../../ui/theme/glass";
import { colors, radii } from "../../ui/theme/tokens";
import { web } from "../../ui/theme/web";
import { MyListKey } from "../buttons/MyListKey";
import { cardPage } from "../cardPage";
import { cardIsOut, cardPlayLabel, cardPlayRoute } from "../cardPlay";
import { useMenuTrigger } from "../menu/useMenuTrigger";
import type { PreviewState } from "./createPreviewController";
import { PreviewPicture } from "./PreviewPicture";
import { placePreview, previewWidth } from "./placePreview";
import { previewFacts } from "./previewFacts";
import { useCardRect, windowSize } from "./useCardRect";
import { useMorph } from "./useMorph";
import { useUserLeaving } from "./useUserLeaving";
import { useWheelHold } from "./useWheelHold";

type PreviewCardProps = PreviewState & {
  onEnter: () => void;
  /**
   * Called when the mouse leaves the panel, and also handed to `useUserLeaving` as `onAway`.
   */
  onLeave: () => void;
  onClose: () => void;
  /** The wheel scrolls what lies beneath. */
  onHold: (on: boolean) => void;
};

/**
 * Stands in for the height in the first render, when nothing is measured and the panel is still
 * invisible.
 */
const ASSUMED_HEIGHT = 360;

/** A larger card over the one that the mouse rests on. */
export const PreviewCard = ({
  data,
  rect,
  getRect,
  hoverAt,
  leaving = false,
  hidden = false,
  onEnter,
  onLeave,
  onClose,
  onHold,
}: PreviewCardProps) => {
  const { title, episode, onOpen } = data;
  // Lists don't tell what a title is about.
  const { data: known = title, loading } = useQuery(titleQuery(title.id));
  const { accent } = useTheme();
  const { navigate } = useRouter();
  const panel = useRef<HTMLElement & View>(null);
  // 0 means not measured yet: the panel stays hidden and `useMorph` isn't ready.
  const [height, setHeight] = useState(0);
  // Measured once, so later content must not change the height. The text below keeps room for its
  // three lines for that reason. `offsetHeight` leaves transforms out, so a scaled panel still
  // gives its full size.
  useLayoutEffect(() => setHeight(panel.current?.offsetHeight ?? 0), []);

  // Width, place, morph and menu all go by this one rectangle rather than by `rect`, so they agree
  // with each other.
  const card = useCardRect(rect, getRect, onClose);
  const width = previewWidth(card);
  const place = placePreview(card, { width, height: height || ASSUMED_HEIGHT }, windowSize());
  useMorph(panel, { card, place: { ...place, width }, ready: height > 0, leaving });
  useUserLeaving({ preview: panel, rect: card, onAway: onLeave, onClose });
  useWheelHold(panel, onHold, onClose);

  // Returns a handler rather than acting at once. Closing comes first, so the preview isn't left
  // floating over what `next` opens.
  const closeFor = (next: () => void) => () => {
    onClose();
    next();
  };
  const go = (route: Route) => closeFor(() => navigate(route));
  // Stands in for measuring a control: the preview closes, then the menu gets the card's
  // rectangle, since the panel is going away. A long press or the menu key thus opens the menu
  // beside the card. A right click ignores this answer and uses the pointer's place, but closes
  // the preview all the same.
  const menu = useMenuTrigger({ ...data, context: data.menuContext }, (answer) => {
    onClose();
    answer(card);
  });
  // Events of pages alone, which the toolkit's types leave out.
  const pointer = { onMouseEnter: onEnter, onMouseLeave: onLeave };

  // Until it is measured the panel is hidden by `visibility`, which keeps its layout; `display:
  // none` would measure as 0. While leaving it is still seen but takes no pointer events, so the
  // mouse can't enter it again. The picture is 16:9, so a width of 320 gives a height of 180. The
  // text prefers the episode's words, then the title's, and stays blank while those load, so that
  // genres don't flash up first.
  return (
    <View
      ref={panel}
      role="dialog"
      aria-label={`${title.name} preview`}
      testID="hover-preview"
      {...pointer}
      style={[
        styles.panel,
        { ...place, width },
        web({
          boxShadow: `0 24px 60px rgba(0,0,0,0.6), 0 0 0 1px ${accent.glow(0.35)}`,
          visibility: height && !hidden ? "visible" : "hidden",
          pointerEvents: leaving || hidden ? "none" : "auto",
        }),
      ]}
    >
      <PreviewPicture
        data={data}
        width={width}
        height={Math.round((width * 9) / 16)}
        hoverAt={hoverAt}
        ending={leaving || hidden}
        onOpen={closeFor(onOpen)}
        menu={menu}
      />
      <Box style={styles.body}>
        <Box style={styles.keys}>
          <Keycap
            variant="primary"
            size="sm"
            icon="play"
            label={cardPlayLabel(data)}
            disabled={!cardIsOut(data)}
            onPress={go(cardPlayRoute(data))}
          />
          <MyListKey title={title} size="sm" />
          <Box style={styles.space} />
          <Keycap
            size="sm"
            icon="info"
            accessibilityLabel={`${title.name} details`}
            href={addressOf(cardPage(data))}
            onPress={closeFor(onOpen)}
          />
        </Box>
        <Box style={styles.chips}>
          <ComingChip title={title} />
          {previewFacts(title, episode).map((fact) => (
            <Chip key={fact} label={fact} />
          ))}
        </Box>
        {episode && (
          <T size={15} weight="700" lines={1}>
            {episode.name}
          </T>
        )}
        <T size={13} weight="500" color={colors.textSoft} lines={3} style={styles.text}>
          {episode?.overview || known.overview || (loading ? "" : title.genres.join(" · "))}
        </T>
      </Box>
    </View>
  );
};

/**
 * `fixed` places the panel against the window, whose size `placePreview` is given, so scrolling
 * the page doesn't carry it along. The text is cut at three lines and never lower than 3 × 19 =
 * 57, so words that arrive after the measuring leave the height as it was.
 */
const styles = StyleSheet.create({
  panel: {
    ...glass(0.78, 30, { live: true }),
    ...web({ position: "fixed", transformOrigin: "0 0" }),
    zIndex: 900,
    borderRadius: radii.xl,
    overflow: "hidden",
  },
  body: { gap: 12, padding: 14 },
  keys: { flexDirection: "row", alignItems: "center", gap: 8 },
  space: { flexGrow: 1 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
  // What the preview is placed by must not grow.
  text: { lineHeight: 19, minHeight: 3 * 19 },
});
