/*
 * Lays out the page of the user's own requests: a back button and heading above the section that
 * loads and shows the list. The page itself holds no request data; it only fits spacing, heading
 * size and the button's label to the screen.
 */
import { StyleSheet } from "react-native";
import { Page } from "../../../navigation/Page";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useRouter } from "../../../navigation/Router";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { MyRequestsSection } from "./MyRequestsSection";

/** What the user has asked for. */
export const MyRequestsPage = () => {
  // On a phone the button shows just its icon. Its accessibility label stays, so screen readers
  // still announce "Back".
  const { phone, gutter } = useLayout();
  // The call below names the settings menu as its route, the place this page belongs under.
  const { back } = useRouter();
  return (
    <Page name="My requests" testID="my-requests-screen">
      <Box style={{ paddingTop: usePageTop(), paddingHorizontal: gutter }}>
        <Box style={styles.page}>
          <Box style={styles.head}>
            <Keycap
              icon="chevronLeft"
              label={phone ? undefined : "Back"}
              accessibilityLabel="Back"
              preferFocus
              testID="my-requests-back"
              onPress={() => back({ name: "settings", section: "menu" })}
            />
            <Heading level={1} size={phone ? 28 : 34}>
              My requests
            </Heading>
          </Box>
          <MyRequestsSection />
        </Box>
      </Box>
    </Page>
  );
};

const styles = StyleSheet.create({
  page: { gap: 22, maxWidth: 900 },
  head: { flexDirection: "row", alignItems: "center", gap: 14 },
});
