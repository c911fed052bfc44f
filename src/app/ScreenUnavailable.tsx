import { StyleSheet, View } from "react-native";
import { useRouter } from "../navigation/Router";
import { reloadPage } from "../navigation/reloadPage";
import { useOnline } from "../source/hooks/useOnline";
import { Keycap } from "../ui/kit/Keycap";
import { Heading } from "../ui/primitives/Heading";
import { T } from "../ui/primitives/T";
import { colors } from "../ui/theme/tokens";

/** In the place of a screen whose code couldn't be fetched. */
export const ScreenUnavailable = () => {
  const online = useOnline();
  const { back } = useRouter();
  return (
    <View style={styles.page} testID="screen-unavailable">
      <Heading level={1} size={22}>
        This page couldn't load
      </Heading>
      <T size={15} color={colors.muted} style={styles.line}>
        {online
          ? "The app was updated. Reload to get the new version."
          : "It needs a connection the first time it opens."}
      </T>
      <View style={styles.keys}>
        <Keycap icon="chevronLeft" label="Back" onPress={() => back()} />
        <Keycap icon="refresh" label="Reload" variant="primary" onPress={reloadPage} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: "center", justifyContent: "center", gap: 12, padding: 24, backgroundColor: colors.bg },
  line: { textAlign: "center" },
  keys: { flexDirection: "row", gap: 12, marginTop: 12 },
});
