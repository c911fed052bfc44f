import { useSource } from "../../source/SourceProvider";
import { Keycap } from "../../ui/kit/Keycap";
import type { TitleButtonProps } from "./TitleButtonProps";
import { useOptimisticToggle } from "./useOptimisticToggle";

export const MyListKey = ({ title, size = "lg", preferFocus }: TitleButtonProps) => {
  const source = useSource();
  const [on, toggle] = useOptimisticToggle(title.inMyList, (next) => source.setInMyList(title.id, next), title.id);
  return (
    <Keycap
      name="my list"
      testID="my-list-key"
      icon={on ? "check" : "plus"}
      size={size}
      selected={on}
      accessibilityLabel={on ? "Remove from My List" : "Add to My List"}
      preferFocus={preferFocus}
      onPress={toggle}
    />
  );
};
