/*
 * Shows one centred sentence in a panel, at most 640 wide so that a long one breaks into lines on
 * a wide screen.
 */
import { StyleSheet } from "react-native";
import { Glass } from "../../../ui/kit/Glass";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/** In the place of releases that there are none of. */
export const Empty = ({ text }: { text: string }) => (
  <Glass style={styles.panel}>
    <T color={colors.textSoft} style={styles.text}>
      {text}
    </T>
  </Glass>
);

const styles = StyleSheet.create({
  panel: { alignItems: "center", paddingVertical: 28 },
  text: { textAlign: "center", maxWidth: 640 },
});
