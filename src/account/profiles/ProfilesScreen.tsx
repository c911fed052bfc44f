/*
 * Shows a key for each known profile and one more for adding a profile. A press leads either to
 * another route or to a switch of the source's profile, and the caller learns only of a switch
 * that worked.
 */
import { StyleSheet, View } from "react-native";
import { useProfiles } from "../../navigation/profiles";
import { useRouter } from "../../navigation/Router";
import { useSource } from "../../source/SourceProvider";
import { Keycap } from "../../ui/kit/Keycap";
import { colors } from "../../ui/theme/tokens";

export type ProfilesScreenProps = {
  /** Opened by somebody who is signed in, from inside the app. */
  asked: boolean;
  /** Called once a profile is open. */
  onPicked: () => void;
  /** Called before somebody else takes over. */
  stopMusic?: () => void;
};

/** Who's watching? */
export const ProfilesScreen = ({ onPicked }: ProfilesScreenProps) => {
  const source = useSource();
  const { navigate } = useRouter();
  return (
    <View style={styles.screen} testID="profiles-screen">
      {useProfiles().map(({ id, userName, signedOut }) => (
        <Keycap
          key={id}
          label={userName}
          testID="profile-tile"
          onPress={async () => {
            // A signed-out profile goes to its own sign-in route, and onPicked isn't called here.
            // For the others the switch is awaited first; if it resolves to a falsy value, the
            // list simply stays.
            if (signedOut) navigate({ name: "profile-sign-in", id });
            else if (await source.switchProfile(id)) onPicked();
          }}
        />
      ))}
      <Keycap label="Add profile" testID="add-profile" onPress={() => navigate({ name: "add-profile" })} />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: "center", justifyContent: "center", gap: 14, backgroundColor: colors.bg },
});
