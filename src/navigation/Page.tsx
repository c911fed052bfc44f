import { type ReactNode, useState } from "react";
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { useLayout, usePageLeft } from "../ui/metrics/useLayout";
import { colors } from "../ui/theme/tokens";
import { web } from "../ui/theme/web";
import { PageArt, type PageArtProps } from "./page/PageArt";
import { PageBackdrop } from "./page/PageBackdrop";

export type PageProps = {
  children?: ReactNode;
  /** A picture of the page's subject: drawn at the top, and as a glow behind everything. */
  art?: string;
  /** 620 on phones and 900 elsewhere. */
  artHeight?: number;
  /** Which part of the art stays in view, as CSS places it. */
  artFocus?: string;
  /** What darkens the art: "top" on phones and "left" elsewhere. */
  scrim?: PageArtProps["scrim"];
  /** How the art fades out towards its bottom. */
  fadeStops?: PageArtProps["fadeStops"];
  /** False leaves out the bars and keys that lead elsewhere. */
  chrome?: boolean;
  contentStyle?: StyleProp<ViewStyle>;
  testID?: string;
  /** Called at each scroll near the content's end. */
  onEndReached?: () => void;
  onScroll?: () => void;
};

const SCROLLED_PX = 24;
const END_PX = 1400;

/** The frame of every scrolling screen. */
export const Page = ({
  children,
  art,
  artHeight,
  artFocus,
  scrim,
  fadeStops,
  chrome = true,
  contentStyle,
  testID,
  onEndReached,
  onScroll,
}: PageProps) => {
  const { phone, height } = useLayout();
  const sideBar = usePageLeft();
  const [, setScrolled] = useState(false);

  const scroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    setScrolled(contentOffset.y > SCROLLED_PX);
    onScroll?.();
    if (contentOffset.y + layoutMeasurement.height > contentSize.height - END_PX) onEndReached?.();
  };

  return (
    <View style={styles.page} testID={testID}>
      <PageBackdrop uri={art} />
      <ScrollView
        style={[styles.scroll, { marginLeft: chrome ? sideBar : 0 }]}
        contentContainerStyle={[{ minHeight: height, paddingBottom: phone ? 110 : 64 }, contentStyle]}
        scrollEventThrottle={64}
        onScroll={scroll}
      >
        <PageArt
          uri={art}
          height={artHeight ?? (phone ? 620 : 900)}
          focus={artFocus}
          scrim={scrim ?? (phone ? "top" : "left")}
          fadeStops={fadeStops}
        />
        {children}
      </ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.bg },
  scroll: { flex: 1, ...web({ overscrollBehavior: "none" }) },
});
