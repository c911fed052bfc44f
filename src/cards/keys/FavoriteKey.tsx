/*
 * Draws a heart button that marks a title as a favourite. useOptimisticToggle gets the title's
 * stored state and a callback that sends the new one to the source; what it returns drives both
 * the look and the spoken label.
 */
import { useSource } from "../../source/SourceProvider";
import { Keycap } from "../../ui/kit/Keycap";
import type { TitleButtonProps } from "./TitleButtonProps";
import { useOptimisticToggle } from "./useOptimisticToggle";

export const FavoriteKey = ({ title, size = "lg" }: TitleButtonProps) => {
  const source = useSource();
  const [on, toggle] = useOptimisticToggle(title.favorite, (next) => source.setFavorite(title.id, next), title.id);
  return (
    <Keycap
      name="favorite"
      testID="favorite-key"
      icon="heart"
      size={size}
      selected={on}
      accessibilityLabel={on ? "Remove favorite" : "Favorite"}
      onPress={toggle}
    />
  );
};
