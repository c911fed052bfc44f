import { StyleSheet } from "react-native";
import { GENRES } from "../../../source/genres";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";

type GenreKeysProps = {
  /** The label of the chosen genre. */
  genre?: string;
  onGenre: (genre?: string) => void;
};

export const GenreKeys = ({ genre, onGenre }: GenreKeysProps) => (
  <Box role="group" aria-label="Genre" style={styles.keys}>
    <Keycap size="sm" label="All genres" selected={genre === undefined} onPress={() => onGenre()} />
    {GENRES.map(({ label }) => {
      const selected = label === genre;
      return (
        <Keycap
          key={label}
          size="sm"
          label={label}
          selected={selected}
          onPress={() => onGenre(selected ? undefined : label)}
        />
      );
    })}
  </Box>
);

const styles = StyleSheet.create({ keys: { flexDirection: "row", flexWrap: "wrap", gap: 8 } });
