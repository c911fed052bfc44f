/*
 * Offers the genres and an "All genres" key in one line, and leaves keeping the choice to its
 * owner.
 */
import { GENRES } from "../../../source/genres";
import { GenreLine } from "../GenreLine";

type GenreKeysProps = {
  /** The label of the chosen genre. */
  genre?: string;
  onGenre: (genre?: string) => void;
};

export const GenreKeys = ({ genre, onGenre }: GenreKeysProps) => (
  <GenreLine all="All genres" genres={GENRES} chosen={genre} onChoose={onGenre} />
);
