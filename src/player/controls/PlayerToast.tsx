import { StyleSheet, View } from "react-native";
import { T } from "../../ui/primitives/T";

export const PlayerToast = ({ text }: { text: string }) => (
  <View style={styles.toast} pointerEvents="none">
    <T mono>{text}</T>
  </View>
);

const styles = StyleSheet.create({ toast: { position: "absolute", alignSelf: "center", top: 110 } });
