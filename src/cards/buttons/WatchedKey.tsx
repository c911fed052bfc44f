/*
 * Draws the key that marks a title watched or unwatched, with the state taken from `isWatched`
 * until a press overrides it.
 */
import { useSource } from "../../source/SourceProvider";
import { Keycap } from "../../ui/kit/Keycap";
import { isWatched } from "../titleRules";
import type { TitleButtonProps } from "./TitleButtonProps";
import { useOptimisticToggle } from "./useOptimisticToggle";

export const WatchedKey = ({ title, size = "lg", passing }: TitleButtonProps) => {
  const source = useSource();
  const [on, toggle] = useOptimisticToggle(isWatched(title), (next) => source.setWatched(title.id, next), title.id);
  // The label names what the next press will do, so it says "unwatched" while the key is on.
  const what = passing ? `${title.name} ` : "";
  return (
    <Keycap
      name="watched"
      testID="watched-key"
      icon="check"
      size={size}
      selected={on}
      accessibilityLabel={`Mark ${what}${on ? "unwatched" : "watched"}`}
      onPress={toggle}
    />
  );
};
