import { StyleSheet, View, type ViewProps } from "react-native";
import { useLayout } from "../../ui/metrics/useLayout";
import { ScreenPartContext } from "../../ui/visit/visitContext";
import { useBannersHeight } from "../banners/useBannersHeight";
import { LAYERS } from "../layers";
import { useFeatureParts } from "../parts/useFeatureParts";
import { useTabBarBottom, useTabBarTop } from "../phone/useTabBarTop";

type MiniBarsProps = {
  /** Where a phone's tab bar is. */
  tabs: "below" | "beside" | "none";
  onHeight: (height: number) => void;
};

// A remote finds them by this mark from a page's top.
const marked = { dataSet: { floatingBars: "1" } } as ViewProps;

/** What goes on below every page: the receiver that is cast to, above the music that plays. */
export const MiniBars = ({ tabs, onHeight }: MiniBarsProps) => {
  const { phone, low, width } = useLayout();
  const bannersHeight = useBannersHeight();
  const tabBarTop = useTabBarTop();
  const tabBarBottom = useTabBarBottom();
  const { CastMiniBar, NowPlayingBar } = useFeatureParts();
  if (!CastMiniBar && !NowPlayingBar) return null;
  const side = phone ? 12 : 32;
  const bottom = !phone ? (low ? 12 : 24) : tabs === "below" ? tabBarTop + 10 : tabBarBottom;
  const room = tabs === "beside" ? width / 2 - side - 5 : width - 2 * side;
  return (
    <View
      {...marked}
      pointerEvents="box-none"
      onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
      style={[styles.column, { right: side, bottom, width: room, paddingBottom: bannersHeight }]}
    >
      {/* Its Play is another one than the page's, to which the focus may come back. */}
      <ScreenPartContext value="bars">
        {CastMiniBar && <CastMiniBar />}
        {NowPlayingBar && <NowPlayingBar />}
      </ScreenPartContext>
    </View>
  );
};

const styles = StyleSheet.create({
  column: { position: "absolute", alignItems: "flex-end", gap: 12, zIndex: LAYERS.miniBars },
});
