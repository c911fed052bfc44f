/*
 * A key that stops somebody's playback, whose label, color and spoken name all follow from
 * `armed`. `onStop` is handed to `press` rather than called directly, which leaves it to the hook
 * when the action runs.
 */
import { Keycap } from "../../../ui/kit/Keycap";
import { useSecondPress } from "../../../ui/press/useSecondPress";

type StopButtonProps = { user: string; preferFocus: boolean; onStop: () => void };

/** Takes a second press, since it ends what somebody else is watching. */
export const StopButton = ({ user, preferFocus, onStop }: StopButtonProps) => {
  const { armed, press } = useSecondPress<"stop">();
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
      onPress={() => press("stop", onStop)}
    />
  );
};
