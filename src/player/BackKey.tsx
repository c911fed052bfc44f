import { StyleSheet } from "react-native";
import { useRouter } from "../navigation/Router";
import { Keycap } from "../ui/kit/Keycap";
import { useSafeArea } from "../ui/metrics/safeArea";
import { useLayout } from "../ui/metrics/useLayout";

/** Leads out of a player that shows no controls. */
export const BackKey = ({ titleId, preferFocus = true }: { titleId: string; preferFocus?: boolean }) => {
  const { back } = useRouter();
  const { phone, gutter } = useLayout();
  const { top } = useSafeArea();
  return (
    <Keycap
      icon="chevronLeft"
      size="lg"
      accessibilityLabel="Back"
      preferFocus={preferFocus}
      style={[styles.key, { top: top + (phone ? 14 : 28), left: gutter }]}
      onPress={() => back({ name: "title", id: titleId })}
    />
  );
};

const styles = StyleSheet.create({ key: { position: "absolute" } });
