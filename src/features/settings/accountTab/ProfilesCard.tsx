/*
 * Brings together what can be done with the profiles saved on the device: switching, locking,
 * signing in at a moved server and removing them all. Each part reads its own hooks and keeps its
 * own state, so the card itself only counts the profiles and lays the parts out. Removing
 * everything takes two presses and ends at the login page.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useFeatureParts } from "../../../navigation/parts/useFeatureParts";
import { useProfiles } from "../../../navigation/profiles";
import { useRouter } from "../../../navigation/Router";
import { useOnline } from "../../../source/hooks/useOnline";
import { useSource } from "../../../source/SourceProvider";
import { Card } from "../../../ui/forms/Card";
import { Keycap } from "../../../ui/kit/Keycap";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { ProfilePinSettings } from "./ProfilePinSettings";

/** The people on this device. */
export const ProfilesCard = () => {
  const { navigate } = useRouter();
  // Only the number is needed, for the wording: 1 gives "1 profile is", 3 gives "3 profiles are".
  const { length } = useProfiles();
  return (
    <Card
      title="Profiles on this device"
      right={
        <Keycap
          variant="primary"
          size="sm"
          icon="user"
          label="Switch profile"
          onPress={() => navigate({ name: "profiles" })}
        />
      }
    >
      <T size={15} color={colors.textSoft}>
        {`${length === 1 ? "1 profile is" : `${length} profiles are`} saved here. Profiles open without a password: without a lock, anyone holding this device can open any of them.`}
      </T>
      <T size={15} color={colors.textSoft}>
        Sign out removes only your profile. Removing a profile signs it out on this device and deletes what it keeps
        here, its downloads included.
      </T>
      <MovedServer />
      <ProfilePinSettings />
      <RemoveAllButton />
    </Card>
  );
};

/** Where the server can't be reached, it may have another address by now. */
const MovedServer = () => {
  const { navigate } = useRouter();
  const profile = useProfiles().find(({ active }) => active);
  // `useOnline` has to stand first: after `!profile ||` it would be skipped whenever no profile is
  // active, and React needs its hooks called at each render.
  if (useOnline() || !profile) return null;
  return (
    <>
      <T size={15} color={colors.warning}>
        {`${profile.serverUrl} can't be reached. If your server has a new address, sign in there again: this profile keeps its downloads.`}
      </T>
      <Keycap
        size="sm"
        icon="wifi"
        label="Sign in again"
        style={styles.start}
        onPress={() => navigate({ name: "profile-sign-in", id: profile.id })}
      />
    </>
  );
};

const RemoveAllButton = () => {
  const source = useSource();
  const { navigate } = useRouter();
  const { stopMusic } = useFeatureParts();
  // Goes from `undefined` to "armed" to "busy". A failure leads back to "armed", and nothing but a
  // new mount leads back to `undefined`.
  const [state, setState] = useState<"armed" | "busy">();

  const press = async () => {
    // The first press ends here and only changes the label to the confirmation.
    if (!state) return setState("armed");
    setState("busy");
    // Comes before the removal, so that music isn't left playing from a profile that is being
    // removed. The part may be absent, hence the optional call.
    stopMusic?.();
    try {
      await source.removeAllProfiles();
      // Replaces the settings in the history, so that going back doesn't lead to them. The state
      // stays "busy" after a success, which keeps the key disabled until the page is gone.
      navigate({ name: "login" }, { replace: true });
    } catch {
      setState("armed"); // those that are left can be removed by another press
    }
  };

  return (
    <Keycap
      variant="danger"
      size="sm"
      icon="trash"
      label={state ? "Confirm: remove every profile" : "Remove all profiles"}
      disabled={state === "busy"}
      style={styles.start}
      onPress={press}
    />
  );
};

const styles = StyleSheet.create({ start: { alignSelf: "flex-start" } });
