/*
 * Draws the key that leads back from a collection, handing the music screen to the router as the
 * route.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { Keycap } from "../../../ui/kit/Keycap";

export const MusicBackButton = () => {
  const { back } = useRouter();
  return <Keycap icon="chevronLeft" label="Music" onPress={() => back({ name: "music" })} style={styles.key} />;
};

/**
 * Keeps the key at its own width in a column, where it would be stretched.
 */
const styles = StyleSheet.create({ key: { alignSelf: "flex-start" } });
