/*
 * Draws a key that asks for confirmation by changing its own label and look, and leaves the
 * counting of presses to runTwice.
 */
import { Keycap, type KeycapProps } from "../../../ui/kit/Keycap";
import type { SaveActions } from "./useSaveActions";

type TwicePressedKeyProps = Pick<KeycapProps, "label" | "icon" | "accessibilityLabel"> & {
  id: string;
  /** What it says once it has been pressed. */
  confirm: string;
  armedLook: "danger" | "primary";
  actions: SaveActions;
  task: () => Promise<unknown>;
};

export const TwicePressedKey = ({
  id,
  confirm,
  armedLook,
  actions,
  task,
  label,
  accessibilityLabel,
  ...key
}: TwicePressedKeyProps) => {
  // While armed, the fixed accessibility label is dropped too, so that it can't contradict the
  // confirm text.
  const isArmed = actions.armed === id;
  return (
    <Keycap
      {...key}
      name={id}
      size="sm"
      label={isArmed ? confirm : label}
      accessibilityLabel={isArmed ? undefined : accessibilityLabel}
      variant={isArmed ? armedLook : "default"}
      disabled={actions.running}
      onPress={() => actions.runTwice(id, task)}
    />
  );
};
