/*
 * Draws the key that adds a title to My List or takes it off, showing a press before the server
 * has answered.
 */
import { useSource } from "../../source/SourceProvider";
import { Keycap } from "../../ui/kit/Keycap";
import type { TitleButtonProps } from "./TitleButtonProps";
import { useOptimisticToggle } from "./useOptimisticToggle";

export const MyListKey = ({ title, size = "lg", passing, preferFocus }: TitleButtonProps) => {
  const source = useSource();
  // The write carries the wanted state, not a flip, so sending it twice does no harm.
  const [on, toggle] = useOptimisticToggle(title.inMyList, (next) => source.setInMyList(title.id, next), title.id);
  const what = passing ? `${title.name} ` : "";
  return (
    <Keycap
      name="my list"
      testID="my-list-key"
      icon={on ? "check" : "plus"}
      size={size}
      selected={on}
      accessibilityLabel={on ? `Remove ${what}from My List` : `Add ${what}to My List`}
      preferFocus={preferFocus}
      onPress={toggle}
    />
  );
};
