/*
 * Lets the user set, change or remove the PIN of the open profile. `usePinSteps` runs the steps,
 * and this code starts them and draws what the hook hands back: the pad while something is asked,
 * and a message once it's done. The profile's `locked` decides which keys are offered and where
 * the steps begin.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useProfiles } from "../../../navigation/profiles";
import type { ProfileTile } from "../../../source/contract/profiles";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Keycap } from "../../../ui/kit/Keycap";
import { PinPad } from "../../../ui/pin/PinPad";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { PIN_TITLES, type PinStep } from "./takePin";
import { usePinSteps } from "./usePinSteps";

/** The lock of the profile that is open. */
export const ProfilePinSettings = () => {
  const profile = useProfiles().find(({ active }) => active);
  // Keyed by profile, so that another one starts with fresh state and takes over no half-finished
  // step or message.
  return profile ? <PinSettings key={profile.id} profile={profile} /> : null;
};

const PinSettings = ({ profile: { id, locked } }: { profile: ProfileTile }) => {
  const { asked, busy, done, begin, enter, close } = usePinSteps(id);
  // Stays true from the first start on. Without it the key below would ask for the focus as soon
  // as the settings appear; with it, the key asks only after a pad has been opened and closed
  // again.
  const [used, setUsed] = useState(false);

  const start = (step: PinStep) => {
    setUsed(true);
    begin(step);
  };

  // A locked profile is asked for its current PIN first, and `goal` tells what that is for; an
  // unlocked one goes straight to the new PIN. The pad is keyed by the step's name, so each step
  // gets a new pad and entered digits don't carry over. A waiting time is passed on only while the
  // current PIN is asked.
  return (
    <Box style={styles.block}>
      <Heading level={3} size={17} shadow={false}>
        {locked ? "Your profile is locked with a PIN" : "Lock your profile with a PIN"}
      </Heading>
      <T size={14} color={colors.muted}>
        A 4-digit PIN is asked whenever someone picks your profile on this device, not while you're using it. It stops
        someone else using this device from opening your profile. It doesn't protect against someone who can read this
        device's storage. The PIN is kept on this device only; if it's forgotten, Forgot PIN on the picker removes the
        profile from this device, and adding it again takes your password or Quick Connect.
      </T>
      {done && (
        <T role="status" size={15} weight="700" color={colors.success}>
          {done}
        </T>
      )}
      <KeyRow gap={10}>
        <Keycap
          key="set"
          size="sm"
          icon="lock"
          label={locked ? "Change PIN" : "Set a PIN"}
          preferFocus={used && !asked}
          onPress={() => start(locked ? { name: "current", goal: "change" } : { name: "new" })}
        />
        {locked && (
          <Keycap
            key="remove"
            variant="quiet"
            size="sm"
            label="Remove PIN"
            onPress={() => start({ name: "current", goal: "remove" })}
          />
        )}
      </KeyRow>
      {asked && (
        <PinPad
          key={asked.step.name}
          title={PIN_TITLES[asked.step.name]}
          note={asked.note}
          waitUntil={asked.step.name === "current" ? asked.waitUntil : null}
          busy={busy}
          onPin={enter}
          onClose={close}
        />
      )}
    </Box>
  );
};

const styles = StyleSheet.create({ block: { gap: 10 } });
