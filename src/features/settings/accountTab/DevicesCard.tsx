/*
 * Lists the devices where the user is signed in, and lets one be signed out by two presses. The
 * card keeps the armed device, not the rows, so no more than one is armed at a time. Each press
 * goes through `pressDeviceSignOut`, whose outcome replaces the press state, and a successful one
 * reads the list again. `deviceSignOutKey` decides whether a row has a key and how it looks.
 */
import { type Ref, useRef, useState } from "react";
import { StyleSheet } from "react-native";
import type { SignedInDevice } from "../../../source/contract/session";
import { useSession } from "../../../source/hooks/useSession";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { useSource } from "../../../source/SourceProvider";
import { useFocusWhenGone } from "../../../ui/focus/useFocusWhenGone";
import { Card } from "../../../ui/forms/Card";
import { rowLook } from "../../../ui/forms/rowLook";
import { Keycap } from "../../../ui/kit/Keycap";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { SignOutButton } from "../SignOutButton";
import { deviceSignOutKey, pressDeviceSignOut, type SignOutPress } from "./deviceSignOut";

const devicesQuery = query({ key: "signed-in-devices", load: (source) => source.getSignedInDevices() });

/** Where else the user is signed in. */
export const DevicesCard = ({ onSignOut }: { onSignOut: () => void }) => {
  const source = useSource();
  // Having no session counts as not being an administrator.
  const isAdmin = useSession()?.isAdmin === true;
  // The list is empty until the first answer, so the card then shows just its title and the key
  // for this device.
  const { data: devices = [], reload } = useQuery(devicesQuery);
  // Each outcome replaces this as a whole, so an earlier armed device or problem doesn't linger
  // beside a new one.
  const [{ armed, problem }, setPress] = useState<SignOutPress>({});
  const [busy, setBusy] = useState(false);
  const nextKey = useRef<TapNode>(null);
  // The keys are joined to a string because strings compare by value, whereas `map` makes a new
  // array at each render.
  useFocusWhenGone(nextKey, devices.map(({ key }) => key).join());
  // The first device that has a key at all; `armed` is left out since it doesn't matter here. Only
  // this device's row receives the ref.
  const next = devices.find((device) => deviceSignOutKey(device, isAdmin));

  const press = async (device: SignedInDevice) => {
    // One request runs at a time for the whole card, so presses on other rows are dropped as well.
    if (busy) return;
    setBusy(true);
    // Takes away the last problem but keeps the armed device, so that its row doesn't lose the
    // confirming look while the request runs.
    setPress({ armed });
    // With "tv" armed, a press on "desk" only moves the arming to "desk"; the next press on "desk"
    // signs it out.
    const outcome = await pressDeviceSignOut(device, isAdmin, armed, source);
    setPress(outcome);
    setBusy(false);
    // Arming or failing leaves the list as it was, so only a sign-out reads it again.
    if (outcome.signedOut) reload();
  };

  return (
    <Card title="Signed-in devices" right={<SignOutButton size="sm" onSignOut={onSignOut} />}>
      {devices.map((device) => (
        <DeviceRow
          key={device.key}
          device={device}
          signOut={deviceSignOutKey(device, isAdmin, armed)}
          keyRef={device === next ? nextKey : undefined}
          onSignOut={() => press(device)}
        />
      ))}
      {problem && (
        <T role="alert" size={14} color={colors.dangerText}>
          {problem}
        </T>
      )}
    </Card>
  );
};

type DeviceRowProps = {
  device: SignedInDevice;
  /**
   * Undefined where the row offers no sign-out. Taking the type from the function keeps the two in
   * step.
   */
  signOut: ReturnType<typeof deviceSignOutKey>;
  keyRef?: Ref<TapNode>;
  onSignOut: () => void;
};

const DeviceRow = ({ device, signOut, keyRef, onSignOut }: DeviceRowProps) => {
  // `client` and `lastActive` may be empty: the line below filters them before joining, so no lone
  // dot is left.
  const { name, client, lastActive, current } = device;
  const { accent } = useTheme();
  // The row learns that it is armed from the key's variant alone. Whoever changes the variants in
  // `deviceSignOutKey` also changes when the warning and the "Confirm" label appear here.
  const isArmed = signOut?.variant === "danger";
  const row = (
    <Box style={[rowLook, current && { borderColor: accent.color, backgroundColor: accent.glow(0.08) }]}>
      <Box style={styles.texts}>
        <T size={16} weight="700" lines={1}>
          {name}
        </T>
        <T mono size={11} lines={1} color={colors.muted}>
          {[client, lastActive].filter(Boolean).join(" · ").toUpperCase()}
        </T>
        {isArmed && (
          <T role="status" size={13} color={colors.dangerText}>
            Everybody who uses this device is signed out there.
          </T>
        )}
      </Box>
      {current && (
        <T mono size={11} weight="700" color={accent.color}>
          THIS DEVICE
        </T>
      )}
      {signOut && (
        <Keycap
          ref={keyRef}
          size="sm"
          {...signOut}
          accessibilityLabel={`${isArmed ? "Confirm: sign out" : "Sign out"} ${name}`}
          onPress={onSignOut}
        />
      )}
    </Box>
  );
  // A row without a key has nothing to press, so it is wrapped in a stop of its own.
  return signOut ? row : <ReadingStop>{row}</ReadingStop>;
};

const styles = StyleSheet.create({
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 4 },
});
