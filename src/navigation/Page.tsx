import {
  type ReactNode,
  type Ref,
  type RefObject,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { createSignal } from "../lib/createSignal";
import { FocusScope } from "../ui/focus/FocusScope";
import { isWeb } from "../ui/metrics/platform";
import { useLayout, usePageLeft, useTvSafeArea } from "../ui/metrics/useLayout";
import { PageScrollProvider } from "../ui/scroll/focusScroll";
import { Scroller } from "../ui/scroll/Scroller";
import { ScrolledContext } from "../ui/scroll/scrolled";
import { usePageScroll } from "../ui/scroll/usePageScroll";
import { useScrollKeys } from "../ui/scroll/useScrollKeys";
import { useWheelOverBars } from "../ui/scroll/useWheelOverBars";
import { colors } from "../ui/theme/tokens";
import { web } from "../ui/theme/web";
import { useKeptScroll } from "../ui/visit/useKeptScroll";
import { useBannersHeight } from "./banners/useBannersHeight";
import { onShownAgain } from "./history/useShowAgain";
import { BarsRoomContext } from "./page/barsRoom";
import { MiniBars } from "./page/MiniBars";
import { PageArt, type PageArtProps } from "./page/PageArt";
import { PageBackdrop } from "./page/PageBackdrop";
import { TopBarScrim } from "./page/TopBarScrim";
import { PhoneTabBar } from "./phone/PhoneTabBar";
import { TAB_BAR_HEIGHT, useTabBarTop } from "./phone/useTabBarTop";
import { usePullToRefresh } from "./refresh/usePullToRefresh";
import { SideBar } from "./sideBar/SideBar";
import { TOP_BAR_HEIGHT, TopBar, UNDER_TOP_BAR } from "./topBar/TopBar";
import { useTabName } from "./useTabName";

/** A page that comes to show something else begins at its top again, as does one that is asked for while it is shown. */
const useTopOfView = (scroller: RefObject<ScrollView | null>, view?: string) => {
  const shown = useRef(view);
  useLayoutEffect(() => {
    if (shown.current === view) return;
    shown.current = view;
    scroller.current?.scrollTo({ y: 0, animated: false });
  }, [scroller, view]);
  useEffect(() => onShownAgain(() => scroller.current?.scrollTo({ y: 0, animated: false })), [scroller]);
};

export type PageProps = {
  children?: ReactNode;
  /** What the page shows, for the browser's tab. */
  name?: string;
  /** Tells apart what the page shows in turn. */
  view?: string;
  /** A picture of the page's subject: drawn at the top, and as a glow behind everything. */
  art?: string;
  /** A picture that only colours the page, where it has no art: a cover, whose words would lie behind the page's own. */
  glow?: string;
  /** 620 on phones and 900 elsewhere. */
  artHeight?: number;
  /** Which part of the art stays in view, as CSS places it. */
  artFocus?: string;
  /** What darkens the art: "top" on phones and "left" elsewhere. */
  scrim?: PageArtProps["scrim"];
  /** How the art fades out towards its bottom. */
  fadeStops?: PageArtProps["fadeStops"];
  /** False leaves out the bars and buttons that lead elsewhere. */
  chrome?: boolean;
  contentStyle?: StyleProp<ViewStyle>;
  testID?: string;
  /** Called at each scroll near the content's end. */
  onEndReached?: () => void;
  onScroll?: () => void;
  /** For screens that scroll their page themselves. */
  scroller?: Ref<ScrollView>;
};

const SCROLLED_PX = 24;
const END_PX = 1400;
/** Art has the heights of a desktop's window, and a television's canvas has half of that. */
const TV_ART = 0.5;
/** How far above the floating bars a control is scrolled that takes the focus. */
const ABOVE_BARS = 32;

const Frame = ({
  children,
  name,
  view,
  art,
  glow,
  artHeight,
  artFocus,
  scrim,
  fadeStops,
  chrome = true,
  contentStyle,
  testID,
  onEndReached,
  onScroll,
  scroller,
}: PageProps) => {
  const { phone, tv, low, height } = useLayout();
  const safeArea = useTvSafeArea();
  const belowContent = useTabBarTop() + 30;
  /** The last of the page can be scrolled clear of what floats above it. */
  const [barsHeight, setBarsHeight] = useState(0);
  const hasTabBar = chrome && phone;
  /** Two lines of bars would take half of a low window. A banner needs the room between them. */
  const oneLine = useBannersHeight() === 0 && hasTabBar && low;
  const aboveTabs = oneLine ? Math.max(0, barsHeight - TAB_BAR_HEIGHT) : barsHeight;
  const barsRoom = hasTabBar ? belowContent + aboveTabs : barsHeight && barsHeight + ABOVE_BARS;
  const sideBarWidth = usePageLeft();
  const hasSideBar = chrome && sideBarWidth > 0;
  const hasTopBar = chrome && !hasSideBar && !phone;
  const pageScroll = usePageScroll({
    on: tv && !isWeb,
    inset: hasTopBar ? safeArea.y + TOP_BAR_HEIGHT : 0,
    barsRoom,
  });
  useImperativeHandle(scroller, () => pageScroll.ref.current as ScrollView);
  useTabName(name);
  useTopOfView(pageScroll.ref, view);
  useScrollKeys(pageScroll.ref);
  useWheelOverBars(pageScroll.ref);
  const place = useKeptScroll();
  const pull = usePullToRefresh(phone);
  const [hasScrolled, setHasScrolled] = useState(false);
  const [scrolled] = useState(() => createSignal());

  const scroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    pull.scrolledTo(contentOffset.y);
    place.scrolledTo?.(contentOffset.y);
    setHasScrolled(contentOffset.y > SCROLLED_PX);
    scrolled.tell();
    onScroll?.();
    if (contentOffset.y + layoutMeasurement.height > contentSize.height - END_PX) onEndReached?.();
  };

  // The Tab key comes to the bar first, and a remote's arrows to the page.
  const bar = hasSideBar ? (
    <SideBar />
  ) : (
    hasTopBar && (
      <PageScrollProvider value={pageScroll.chrome}>
        <TopBar />
      </PageScrollProvider>
    )
  );

  return (
    <View style={styles.page} testID={testID}>
      <PageBackdrop uri={art ?? glow} />
      {!tv && bar}
      <Scroller
        ref={pageScroll.ref}
        role="main"
        tabIndex={-1}
        style={[
          styles.scroll,
          hasSideBar && { marginLeft: sideBarWidth },
          hasTopBar && !tv && styles.underBar,
          barsRoom > 0 && web({ scrollPaddingBottom: barsRoom }),
          // A television has the focus in the middle of what is left, which stays the window's.
          barsRoom > 0 && tv && web({ scrollPaddingTop: barsRoom }),
        ]}
        contentContainerStyle={[
          { minHeight: height, paddingBottom: (phone ? belowContent : 64) + aboveTabs },
          contentStyle,
        ]}
        // An iPhone's keyboard lies over the page, and over the field that it writes into.
        automaticallyAdjustKeyboardInsets
        scrollEventThrottle={64}
        onScroll={scroll}
        {...pageScroll.scrollProps}
        {...place.scrollProps}
        {...pull.scrollProps}
      >
        {place.start}
        <PageScrollProvider value={pageScroll.content}>
          <PageArt
            uri={art}
            height={(artHeight ?? (phone ? 620 : 900)) * (tv ? TV_ART : 1)}
            focus={artFocus}
            scrim={scrim ?? (phone ? "top" : "left")}
            fadeStops={fadeStops}
          />
          <ScrolledContext value={scrolled}>
            <BarsRoomContext value={barsRoom}>{children}</BarsRoomContext>
          </ScrolledContext>
        </PageScrollProvider>
      </Scroller>
      {tv && bar}
      {hasTopBar && <TopBarScrim shown={hasScrolled} />}
      {pull.indicator}
      {hasTabBar && <PhoneTabBar half={oneLine && barsHeight > 0} />}
      <MiniBars tabs={oneLine ? "beside" : hasTabBar ? "below" : "none"} onHeight={setBarsHeight} />
    </View>
  );
};

/** The frame of every scrolling screen. */
export const Page = (page: PageProps) => (
  <FocusScope>
    <Frame {...page} />
  </FocusScope>
);

const styles = StyleSheet.create({
  // On phones and tablets its bars would otherwise lie over whatever opens above the page.
  page: { flex: 1, zIndex: 0, backgroundColor: colors.bg },
  scroll: { flex: 1, ...web({ overscrollBehavior: "none", outlineStyle: "none" }) },
  // What takes the focus is scrolled clear of the bar.
  underBar: web({ scrollPaddingTop: UNDER_TOP_BAR }),
});
