import { StyleSheet } from "react-native";
import { RowSkeleton } from "../../cards/row/RowSkeleton";
import { Page } from "../../navigation/Page";
import { useCountScreen } from "../../navigation/usage/count";
import { useLayout } from "../../ui/metrics/useLayout";
import { Box } from "../../ui/primitives/Box";
import { useTheme } from "../../ui/theme/appearance";
import { HomeRowView } from "./HomeRowView";
import { useHome } from "./useHome";

/** Where a signed-in user lands. */
export const HomeScreen = () => {
  useCountScreen("home.open");
  const { phone, tv } = useLayout();
  const { density } = useTheme();
  const { home, titles } = useHome();
  const gap = tv ? 0 : Math.round((phone ? 26 : 34) * density);

  return (
    <Page testID="home-screen">
      <Box style={[styles.rows, { gap }]}>
        {home.data ? (
          home.data.rows.map((row) => <HomeRowView key={row.id} row={row} titles={titles} startFocus={false} />)
        ) : (
          <RowSkeleton itemWidth={phone ? 96 : 150} itemHeight={phone ? 144 : 225} />
        )}
      </Box>
    </Page>
  );
};

const styles = StyleSheet.create({ rows: { paddingTop: 100 } });
