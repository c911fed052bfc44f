/*
 * Draws a wrapping row of links to the listed genres, without the one whose label is `except`. The
 * comparison is exact, so the caller has to pass the resolved label, such as "Crime", and not a
 * server's name like "Krimi". A label that isn't in the list takes nothing away, and the row then
 * shows the whole list.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import { GENRES } from "../../../source/genres";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";

/** The way to the other genres. Going back skips those looked at in between. */
export const MoreGenres = ({ except }: { except: string }) => {
  const { navigate } = useRouter();
  return (
    <Box style={styles.block}>
      <Eyebrow>MORE GENRES</Eyebrow>
      <Box style={styles.keys}>
        {GENRES.filter(({ label }) => label !== except).map(({ label }) => (
          <Keycap
            key={label}
            size="sm"
            role="link"
            label={label}
            href={addressOf({ name: "genre", genre: label })}
            onPress={() => navigate({ name: "genre", genre: label }, { replace: true })}
          />
        ))}
      </Box>
    </Box>
  );
};

const styles = StyleSheet.create({
  block: { gap: 12, paddingTop: 12 },
  keys: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
});
