/*
 * Draws the guide's filter as a row of radio keys: all channels, favourites if there are some,
 * then the source's categories. It keeps no state: the chosen name comes in, and a press hands the
 * new one to the caller.
 */
import { useSource } from "../../../source/SourceProvider";
import { KeyStrip } from "../../../ui/forms/KeyStrip";
import { Keycap } from "../../../ui/kit/Keycap";
import { ALL, FAVORITES } from "./filterChannels";

type CategoryButtonsProps = { category: string; hasFavorites: boolean; onCategory(category: string): void };

export const CategoryButtons = ({ category, hasFavorites, onCategory }: CategoryButtonsProps) => {
  const { liveCategories } = useSource();
  // Names serve as React keys as well, so they have to differ.
  const names = [ALL, ...(hasFavorites ? [FAVORITES] : []), ...liveCategories];
  return (
    <KeyStrip role="radiogroup" aria-label="Show" testID="live-genres" gap={8} oneLine>
      {names.map((name) => (
        <Keycap
          key={name}
          role="radio"
          aria-checked={name === category}
          size="sm"
          label={name === FAVORITES ? "★ Favorites" : name}
          selected={name === category}
          onPress={() => onCategory(name)}
        />
      ))}
    </KeyStrip>
  );
};
