/*
 * Shows a title's reviews in a panel over its page, at the right side or, on a phone, at the
 * bottom. The reviews come in through props; summarise counts them for the figures and the
 * filter's labels, and filterReviews picks those to list. Sheet holds the chosen filter and the id
 * of the one open entry. Once the entry named by focusId has been laid out, the list jumps to it.
 */
import { useRef, useState } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";
import { SourceNote } from "../../../../cards/SourceNote";
import type { Review, Title } from "../../../../source/contract/titles";
import { Keycap } from "../../../../ui/kit/Keycap";
import { Segmented } from "../../../../ui/kit/Segmented";
import { nativeTV } from "../../../../ui/metrics/platform";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { useWindowSize } from "../../../../ui/metrics/useWindowSize";
import { popIn } from "../../../../ui/motion/popIn";
import { Backdrop } from "../../../../ui/overlays/Backdrop";
import { useCloseLayer } from "../../../../ui/overlays/closing";
import { LayerPanel } from "../../../../ui/overlays/LayerPanel";
import { Portal } from "../../../../ui/overlays/Portal";
import { WindowStage } from "../../../../ui/overlays/WindowStage";
import { Box } from "../../../../ui/primitives/Box";
import { Heading } from "../../../../ui/primitives/Heading";
import { T } from "../../../../ui/primitives/T";
import { Scroller } from "../../../../ui/scroll/Scroller";
import { alphaOverText, glass, liveBackdrop } from "../../../../ui/theme/glass";
import { colors, radii } from "../../../../ui/theme/tokens";
import { web } from "../../../../ui/theme/web";
import { ReviewEntry } from "./ReviewEntry";
import { ReviewSummary } from "./ReviewSummary";
import { filterReviews, type ReviewFilter, summarise } from "./reviewRules";

type ReviewsSheetProps = {
  title: Title;
  reviews: readonly Review[];
  /**
   * Only a wish: if no review passes it, the sheet starts with "all".
   */
  initialFilter: ReviewFilter;
  /** The review that is shown whole from the start. */
  focusId?: string;
  /**
   * The sheet doesn't hide itself, so the owner has to stop rendering it when this is called.
   */
  onClose: () => void;
};

const MARGIN = 24;
const WIDTH = 560;

const Sheet = ({ title, reviews, initialFilter, focusId, onClose }: ReviewsSheetProps) => {
  const list = useRef<ScrollView>(null);
  // A ref and not state, since it has to change at once and nothing drawn depends on it.
  const hasScrolled = useRef(false);
  const { phone } = useLayout();
  // On a phone the panel takes 0.88 of this, so 704 of 800, which leaves some backdrop to press
  // above it. Elsewhere it loses a margin at top and bottom: 1080 - 2 * 24 = 1032.
  const { height } = useWindowSize();
  // Undefined until the user picks a filter. From then on the pick holds even if it lists nothing,
  // and the note in the list says so.
  const [chosen, setChosen] = useState<ReviewFilter>();
  // One id, so opening an entry closes the one before, and pressing the open one closes it.
  // focusId is only the first value: changing it while the sheet is mounted opens no other entry.
  const [expanded, setExpanded] = useState(focusId);
  useCloseLayer(onClose);

  // Counts all reviews and not just the shown ones, so the figures and the filter's labels stay
  // the same whichever filter is on.
  const summary = summarise(reviews);
  // Many servers have reviews of one kind only.
  const filter = chosen ?? (filterReviews(reviews, initialFilter).length > 0 ? initialFilter : "all");
  const shown = filterReviews(reviews, filter);

  /** Once: a review that opens or closes lays out all others anew. */
  const scrollToFocused = (y: number) => {
    // Without this, expanding an entry above the focused one would move that one, report its
    // layout again and pull the list away from what is being read.
    if (hasScrolled.current) return;
    hasScrolled.current = true;
    // y is measured from the top of the list's content, which is also what scrollTo counts from.
    list.current?.scrollTo({ y, animated: false });
  };

  return (
    <WindowStage>
      <Backdrop label="Close reviews" onPress={onClose} style={styles.backdrop} />
      <LayerPanel
        role="dialog"
        aria-modal
        accessibilityLabel={`${title.name} reviews`}
        style={[
          styles.panel,
          popsIn,
          phone ? [styles.sheet, { height: 0.88 * height }] : [styles.side, { height: height - 2 * MARGIN }],
        ]}
      >
        <Box style={styles.head}>
          <Box style={styles.names}>
            <Heading size={24} shadow={false}>
              Reviews
            </Heading>
            <T mono size={10} lines={1} color={colors.muted}>
              {title.name.toUpperCase()}
            </T>
          </Box>
          {/* A native TV's focus stays on the page below unless something here asks for it. */}
          <Keycap icon="close" size="sm" accessibilityLabel="Close" onPress={onClose} preferFocus={nativeTV()} />
        </Box>
        <ReviewSummary summary={summary} tomatometer={title.scores.rottenTomatoes} />
        <Segmented
          label="Show"
          size="sm"
          value={filter}
          onChange={setChosen}
          options={[
            { value: "all", label: `All ${reviews.length}` },
            { value: "critic", label: `Critics ${summary.critics}` },
            { value: "audience", label: `Members ${summary.members}` },
          ]}
        />
        <Scroller ref={list} style={styles.list} contentContainerStyle={styles.entries}>
          {shown.length === 0 && (
            <T size={15} color={colors.muted} style={styles.note}>
              Nothing has been written here yet.
            </T>
          )}
          {shown.map((review) => (
            <View
              key={review.id}
              onLayout={({ nativeEvent: { layout } }) => {
                // The layout is reported only for entries that are listed. If the filter leaves
                // the focused review out, the jump waits until it is first shown.
                if (review.id === focusId) scrollToFocused(layout.y);
              }}
            >
              <ReviewEntry
                review={review}
                expanded={review.id === expanded}
                onPress={() => setExpanded(review.id === expanded ? undefined : review.id)}
              />
            </View>
          ))}
          <SourceNote about="reviews" style={styles.note} />
        </Scroller>
      </LayerPanel>
    </WindowStage>
  );
};

/** All reviews of a title, over its page. */
export const ReviewsSheet = (props: ReviewsSheetProps) => (
  <Portal>
    <Sheet {...props} />
  </Portal>
);

/**
 * Made once for the module instead of on each render. Sheet reads it only while rendering, when
 * this line has long run.
 */
const popsIn = popIn();

/**
 * The list's margin of -6 and the entries' padding of 6 cancel out: entries line up with the head,
 * yet have room for a focus outline before the scroller cuts it off. The panel has no padding at
 * the bottom, so the list runs to its edge, and the 24 below the entries keeps the last one clear
 * of it.
 */
const styles = StyleSheet.create({
  backdrop: { backgroundColor: "rgba(6,8,12,0.6)", ...liveBackdrop("blur(6px)") },
  panel: {
    ...glass(alphaOverText(0.85), 30, { shadow: "0 30px 80px rgba(0,0,0,0.6)" }),
    position: "absolute",
    padding: 20,
    paddingBottom: 0,
    gap: 16,
    overflow: "hidden",
    ...web({ outlineStyle: "none" }),
  },
  sheet: { left: 0, right: 0, bottom: 0, borderTopLeftRadius: radii.xxl, borderTopRightRadius: radii.xxl },
  side: { top: MARGIN, right: MARGIN, width: WIDTH, borderRadius: radii.xxl },
  head: { flexDirection: "row", alignItems: "center", gap: 12 },
  names: { flexGrow: 1, flexShrink: 1, gap: 4 },
  list: { flexGrow: 1, flexShrink: 1, marginHorizontal: -6 },
  entries: { gap: 10, padding: 6, paddingBottom: 24 },
  note: { textAlign: "center", padding: 12 },
});
