/*
 * Draws one large key at the top left of the player canvas, on the layer of the controls, and
 * hands the router the title's page when it is pressed.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../navigation/Router";
import { Keycap } from "../ui/kit/Keycap";
import { PLAYER_LAYERS } from "./controls/layers";
import { PlayerCanvas } from "./controls/PlayerCanvas";
import { usePlayerSize } from "./controls/usePlayerSize";

/** Leads out of a player that shows no controls. */
export const BackKey = ({ titleId, preferFocus = true }: { titleId: string; preferFocus?: boolean }) => {
  const { back } = useRouter();
  // The key sits below the top inset: with an inset of 44 it is at 44 + 14 = 58 on a phone, and at
  // 44 + 28 = 72 elsewhere.
  const { phone, gutter, insets } = usePlayerSize();
  return (
    <PlayerCanvas zIndex={PLAYER_LAYERS.controls}>
      <Keycap
        icon="chevronLeft"
        size="lg"
        accessibilityLabel="Back"
        preferFocus={preferFocus}
        style={[styles.key, { top: insets.top + (phone ? 14 : 28), left: gutter }]}
        onPress={() => back({ name: "title", id: titleId })}
      />
    </PlayerCanvas>
  );
};

const styles = StyleSheet.create({ key: { position: "absolute" } });
