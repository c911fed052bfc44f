/*
 * Draws a `Keycap` as a link whose `href` comes from the route. The route doesn't handle presses:
 * the caller passes `onPress` itself, among the props that are spread after `role` and `href`.
 */
import { StyleSheet } from "react-native";
import { addressOf } from "../../navigation/routes/addressOf";
import type { Route } from "../../navigation/routes/Route";
import { Keycap, type KeycapProps } from "../../ui/kit/Keycap";

type ListButtonProps = KeycapProps & { route: Route };

/** A button of the side list, which leads somewhere. */
export const ListButton = ({ route, style, ...key }: ListButtonProps) => (
  <Keycap role="link" href={addressOf(route)} {...key} style={[styles.key, style]} textStyle={styles.label} />
);

const styles = StyleSheet.create({
  key: { height: 48, justifyContent: "flex-start" },
  label: { flexGrow: 1, flexBasis: 0 },
});
