/*
 * Draws the head of a person's page: a round portrait beside or above a glass panel with name,
 * birth year, biography and a count of titles. `person` may be undefined while it loads; the
 * portrait is then an empty circle, a skeleton holds the place of the name, and biography and
 * count are left out. The counts come from the caller, which has already split the titles by kind.
 */
import { StyleSheet } from "react-native";
import { counted } from "../../../lib/counted";
import { initials } from "../../../lib/initials";
import type { Person } from "../../../source/contract/titles";
import { Art } from "../../../ui/art/Art";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Glass } from "../../../ui/kit/Glass";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

type PersonPanelProps = { person?: Person; movies: number; shows: number };

/**
 * A count of zero becomes `false` and is filtered out, so no separator is left dangling: 2 and 1
 * give "2 movies · 1 show", 0 and 1 give "1 show". With both at zero the joined string is empty,
 * and `||` puts "Nothing" in its place.
 */
const countLine = (movies: number, shows: number) =>
  [movies > 0 && counted(movies, "movie"), shows > 0 && counted(shows, "show")].filter(Boolean).join(" · ") ||
  "Nothing";

/** Who it is, in word and picture. */
export const PersonPanel = ({ person, movies, shows }: PersonPanelProps) => {
  const { phone, tv, stacked } = useLayout();
  // The portrait's side in pixels. Half of it is the corner radius, which makes the circle, and
  // the initials scale with it: 0.32 * 150 is a font size of 48.
  const size = phone ? 150 : tv ? 160 : 220;
  return (
    <Box style={stacked ? styles.column : styles.row}>
      <Box style={[styles.portrait, { width: size, height: size, borderRadius: size / 2 }]}>
        {person?.image ? (
          <Art uri={person.image} alt={person.name} width="100%" height="100%" position="center 20%" priority />
        ) : (
          person && (
            <T aria-hidden weight="700" size={0.32 * size} color={colors.muted}>
              {initials(person.name)}
            </T>
          )
        )}
      </Box>
      <Glass live style={[styles.panel, stacked && styles.wide]}>
        <Eyebrow>{person?.birthYear ? `PERSON · BORN ${person.birthYear}` : "PERSON"}</Eyebrow>
        {person ? (
          <Heading level={1} size={phone ? 28 : 36}>
            {person.name}
          </Heading>
        ) : (
          <Skeleton width={260} height={42} radius={8} />
        )}
        {person?.overview && (
          <T size={15} weight="500" lines={6} color={colors.textSoft}>
            {person.overview}
          </T>
        )}
        {person && (
          <T mono size={11} weight="700" color={colors.muted}>
            {`${countLine(movies, shows)} in your library`.toUpperCase()}
          </T>
        )}
      </Glass>
    </Box>
  );
};

/**
 * `overflow: "hidden"` cuts the square picture to the circle.
 */
const styles = StyleSheet.create({
  column: { alignItems: "center", gap: 18 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 28 },
  portrait: {
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    borderWidth: 1,
    borderColor: colors.lineStrong,
    backgroundColor: colors.well,
  },
  panel: { gap: 10, flexShrink: 1, maxWidth: 820 },
  wide: { width: "100%" },
});
