/*
 * Draws one line of text low over the picture, and lets presses pass through it.
 */
import { StyleSheet, View } from "react-native";
import { T } from "../../ui/primitives/T";

export const BufferingNotice = () => (
  <View style={styles.notice} pointerEvents="none">
    <T mono>BUFFERING</T>
  </View>
);

const styles = StyleSheet.create({ notice: { position: "absolute", alignSelf: "center", bottom: 200 } });
