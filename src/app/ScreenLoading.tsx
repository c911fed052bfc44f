import { StyleSheet, View } from "react-native";
import { colors } from "../ui/theme/tokens";

/** Shown while nobody can say yet what comes, and while a screen's code is on its way. */
export const ScreenLoading = () => <View style={styles.blank} testID="screen-loading" />;

const styles = StyleSheet.create({ blank: { flex: 1, backgroundColor: colors.bg } });
