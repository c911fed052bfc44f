import { useFeatures } from "../../source/hooks/useFeatures";
import { FavoriteKey } from "./FavoriteKey";
import { MyListKey } from "./MyListKey";
import type { TitleButtonProps } from "./TitleButtonProps";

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
