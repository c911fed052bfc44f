/*
 * Shows a PIN pad for one locked profile and hands each typed PIN to the source. A right PIN ends
 * in `onUnlocked`; a wrong one leaves the pad open with a note and perhaps a time to wait for. A
 * wait that began earlier is read when the prompt opens. A forgotten PIN has its own way out under
 * the pad.
 */
import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import type { ProfileTile } from "../../../source/contract/profiles";
import { useSource } from "../../../source/SourceProvider";
import { Keycap } from "../../../ui/kit/Keycap";
import { PinPad } from "../../../ui/pin/PinPad";
import { wrongPinNote } from "../../../ui/pin/pinText";
import { T } from "../../../ui/primitives/T";
import { useFocusInView } from "../../../ui/scroll/useFocusInView";
import { colors } from "../../../ui/theme/tokens";

type ProfileUnlockProps = {
  tile: Pick<ProfileTile, "id" | "userName">;
  onUnlocked: () => void;
  /** The PIN is forgotten, and the profile is to go from this device. */
  onForgot: () => void;
  onClose: () => void;
};

/** Asks for a locked profile's PIN. */
export const ProfileUnlock = ({ tile: { id, userName }, onUnlocked, onForgot, onClose }: ProfileUnlockProps) => {
  const source = useSource();
  const [note, setNote] = useState<string>();
  const [waitUntil, setWaitUntil] = useState<number | null>(null);
  const [busy, setBusy] = useState(false);

  // Closing the prompt doesn't end a wait.
  useEffect(() => {
    // An answer that comes after the prompt has closed, or after its profile has changed, must not
    // set the wait: the cleanup switches `current` off.
    let current = true;
    source.profilePinWait(id).then(
      (until) => current && setWaitUntil(until),
      () => {}, // the check itself will tell
    );
    return () => {
      current = false;
    };
  }, [source, id]);

  const check = async (pin: string) => {
    setBusy(true);
    try {
      const answer = await source.checkProfilePin(id, pin);
      // This return skips `setBusy(false)`, so the pad stays busy until the parent takes the
      // prompt away.
      if (answer.ok) return onUnlocked();
      // Replaces the wait that was read at the start; null lifts it. A check that throws leaves it
      // as it was.
      setWaitUntil(answer.waitUntil);
      setNote(wrongPinNote(answer));
    } catch {
      setNote("The PIN couldn't be checked. Try again.");
    }
    setBusy(false);
  };

  return (
    <PinPad
      title={`Enter ${userName}'s PIN`}
      note={note}
      waitUntil={waitUntil}
      busy={busy}
      onPin={check}
      onClose={onClose}
    >
      <ForgotPin userName={userName} onForgot={onForgot} />
    </PinPad>
  );
};

const ForgotPin = ({ userName, onForgot }: { userName: string; onForgot: () => void }) => {
  // Lives as long as the prompt, so the first press in a prompt that was closed doesn't count in
  // the next one.
  const [armed, setArmed] = useState(false);
  // The warning moves the button down, on a television out of view.
  useFocusInView(String(armed));
  return (
    <>
      {armed && (
        <T role="status" size={14} weight="500" color={colors.muted} style={styles.warning}>
          {`This removes ${userName} from this device, with what the profile keeps here, its downloads included. Adding it again takes its password or Quick Connect.`}
        </T>
      )}
      <Keycap
        size="sm"
        {...(armed
          ? { variant: "danger", icon: "trash", label: `Remove ${userName}`, onPress: onForgot }
          : { variant: "quiet", label: "Forgot PIN", onPress: () => setArmed(true) })}
      />
    </>
  );
};

const styles = StyleSheet.create({ warning: { textAlign: "center" } });
