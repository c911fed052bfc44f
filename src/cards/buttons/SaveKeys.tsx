import { useFeatures } from "../../source/hooks/useFeatures";
import { useSource } from "../../source/SourceProvider";
import { Keycap } from "../../ui/kit/Keycap";
import { MyListKey } from "./MyListKey";
import type { TitleButtonProps } from "./TitleButtonProps";
import { useOptimisticToggle } from "./useOptimisticToggle";

const FavoriteKey = ({ title, size = "lg", passing }: TitleButtonProps) => {
  const source = useSource();
  const [on, toggle] = useOptimisticToggle(title.favorite, (next) => source.setFavorite(title.id, next), title.id);
  return (
    <Keycap
      name="favorite"
      testID="favorite-key"
      icon="heart"
      size={size}
      selected={on}
      accessibilityLabel={[on ? "Remove favorite" : "Favorite", passing && title.name].filter(Boolean).join(" ")}
      onPress={toggle}
    />
  );
};

type SaveKeysProps = TitleButtonProps & {
  /** Shows only the favourite button where both would stand. */
  heartOnly?: boolean;
};

/** Saves a title for later. Most servers know one list for that, some keep favourites apart. */
export const SaveKeys = ({ heartOnly = false, ...title }: SaveKeysProps) => {
  const { separateMyList } = useFeatures();
  if (!separateMyList) return <MyListKey {...title} />;
  return (
    <>
      {!heartOnly && <MyListKey {...title} />}
      <FavoriteKey {...title} />
    </>
  );
};
