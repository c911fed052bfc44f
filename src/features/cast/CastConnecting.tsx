/*
 * Fills the screen with the receiver's name and a Back key while a connection is being made. It
 * holds no state and starts nothing: the parent decides how long it stays, and Back hands the
 * title's page to the router.
 */
import { StyleSheet, View } from "react-native";
import { useRouter } from "../../navigation/Router";
import { Eyebrow } from "../../ui/kit/Eyebrow";
import { Keycap } from "../../ui/kit/Keycap";
import { useSafeArea } from "../../ui/metrics/safeArea";
import { useLayout } from "../../ui/metrics/useLayout";
import { useTheme } from "../../ui/theme/appearance";

type CastConnectingProps = { name: string; titleId: string };

/** Until the receiver has answered, so that the film doesn't begin here as well. */
export const CastConnecting = ({ name, titleId }: CastConnectingProps) => {
  const { phone, gutter } = useLayout();
  const { accent } = useTheme();
  // The key is placed absolutely, so it has to add the safe area itself: with an inset of 44 it
  // sits at 58 on a phone and at 72 elsewhere.
  const { top } = useSafeArea();
  const { back } = useRouter();
  return (
    <View role="main" style={styles.screen}>
      <View style={[styles.back, { left: gutter, top: top + (phone ? 14 : 28) }]}>
        <Keycap icon="chevronLeft" accessibilityLabel="Back" onPress={() => back({ name: "title", id: titleId })} />
      </View>
      <Eyebrow color={accent.color} dot={accent.color}>
        {`CONNECTING TO ${name.toUpperCase()}`}
      </Eyebrow>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: "center", justifyContent: "center", backgroundColor: "#000" },
  back: { position: "absolute" },
});
