/*
 * A key with two states: the first press arms it, and a second one within five seconds calls
 * onStop.
 */
import { useEffect, useState } from "react";
import { Keycap } from "../../ui/kit/Keycap";

const ARMED_MS = 5000;

type StopKeyProps = { user: string; preferFocus: boolean; onStop: () => void };

/** Takes a second press, since it ends what somebody else is watching. */
export const StopKey = ({ user, preferFocus, onStop }: StopKeyProps) => {
  const [armed, setArmed] = useState(false);
  // Disarms a key that was left alone. The cleanup drops the timer when the second press comes
  // first or the key is unmounted.
  useEffect(() => {
    if (!armed) return;
    const timer = setTimeout(() => setArmed(false), ARMED_MS);
    return () => clearTimeout(timer);
  }, [armed]);

  const press = () => {
    // Here armed is still the value from before this press, so the second press both disarms and
    // stops.
    setArmed(!armed);
    if (armed) onStop();
  };
  const label = armed ? "Stop playback?" : "Stop";
  return (
    <Keycap
      size="sm"
      icon="close"
      variant={armed ? "danger" : "default"}
      label={label}
      accessibilityLabel={`${label} ${user}`}
      name="stop"
      preferFocus={preferFocus}
      onPress={press}
    />
  );
};
