/*
 * Wraps a small key whose task runs on the second press. The armed id lives in the shared
 * SaveActions, not here, so arming another key disarms this one.
 */
import { Keycap, type KeycapProps } from "../../../ui/kit/Keycap";
import type { SaveActions } from "./useSaveActions";

type TwicePressedButtonProps = Pick<KeycapProps, "label" | "icon" | "accessibilityLabel"> & {
  /**
   * Must be unique among keys sharing the same actions, or they would arm together.
   */
  id: string;
  /** What it says once it has been pressed. */
  confirm: string;
  armedLook: "danger" | "primary";
  actions: SaveActions;
  task: () => Promise<unknown>;
};

export const TwicePressedButton = ({
  id,
  confirm,
  armedLook,
  actions,
  task,
  label,
  accessibilityLabel,
  ...key
}: TwicePressedButtonProps) => {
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
