import { Keycap, type KeycapProps } from "../../ui/kit/Keycap";
import { useSecondPress } from "../../ui/press/useSecondPress";

/** Signing out takes along what the profile keeps on this device, so that one press isn't enough. */
export const SignOutButton = ({ onSignOut, ...key }: KeycapProps & { onSignOut: () => void }) => {
  const { armed, press } = useSecondPress<"out">();
  return (
    <Keycap
      {...key}
      name="sign-out"
      label={armed ? "Confirm: sign out" : "Sign out"}
      icon="logout"
      variant="danger"
      onPress={() => press("out", onSignOut)}
    />
  );
};
