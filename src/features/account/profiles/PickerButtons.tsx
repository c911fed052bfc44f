import { StyleSheet, View } from "react-native";
import { useRouter } from "../../../navigation/Router";
import type { Route } from "../../../navigation/routes/Route";
import { Keycap } from "../../../ui/kit/Keycap";

type PickerButtonsProps = {
  managing: boolean;
  /** Absent while there is nobody to manage. */
  onManage?: (on: boolean) => void;
  /** Somebody is signed in and can go back to the app. */
  inside: boolean;
};

const SETTINGS: Route = { name: "settings", section: "account" };

export const PickerButtons = ({ managing, onManage, inside }: PickerButtonsProps) => {
  const { navigate, back } = useRouter();
  return (
    <View style={styles.keys}>
      {onManage && (
        <Keycap
          icon={managing ? "check" : "settings"}
          label={managing ? "Done" : "Manage profiles"}
          onPress={() => onManage(!managing)}
          testID="manage-profiles"
        />
      )}
      {inside && !managing && (
        <View style={styles.pair}>
          <Keycap
            variant="quiet"
            icon="settings"
            label="Settings"
            // From there, Back leads to the app: here it would lock a profile that has got its PIN meanwhile.
            onPress={() => navigate(SETTINGS, { replace: true })}
            testID="profiles-settings"
          />
          <Keycap variant="quiet" icon="chevronLeft" label="Back" onPress={() => back()} testID="profiles-back" />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  keys: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center", gap: 12 },
  // They go to the next line together.
  pair: { flexDirection: "row" },
});
