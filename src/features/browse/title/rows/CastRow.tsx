/*
 * Shows the people of a title as a row of portrait cards, each leading to that person's page. The
 * row picks one width for the layout and hands it to the row container and to the cards, so the
 * two must stay equal. A card derives its other measures from that width, and shows initials where
 * a person has no image.
 */
import { StyleSheet } from "react-native";
import { CardPressable } from "../../../../cards/CardPressable";
import { Row } from "../../../../cards/row/Row";
import { initials } from "../../../../lib/initials";
import { useRouter } from "../../../../navigation/Router";
import type { Route } from "../../../../navigation/routes/Route";
import type { Person } from "../../../../source/contract/titles";
import { Art } from "../../../../ui/art/Art";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";

const PersonCard = ({ person, width }: { person: Person; width: number }) => {
  const { navigate } = useRouter();
  const { phone } = useLayout();
  // Portraits are 4:5 and rounded to whole pixels: a width of 96 gives a height of 120, and 150
  // gives 187.5, so 188.
  const portrait = { width, height: Math.round(width * 1.25) };
  // The card and the press handler share this one route, so the page the card is told of is the
  // page a press opens.
  const page: Route = { name: "person", id: person.id };
  // Empty parts are dropped before joining, so a person without a role is read as the bare name,
  // with no comma after it.
  return (
    <CardPressable
      label={[person.name, person.role].filter(Boolean).join(", ")}
      page={page}
      onPress={() => navigate(page)}
      outline={false}
      style={[styles.card, { width }]}
    >
      {(frame) => {
        // Picture and initials share this look, so a card keeps its size and corners either way.
        // The frame handed in by the pressable comes after it and wins where both set a style.
        const look = [styles.portrait, portrait, { borderRadius: 16 }];
        return (
          <>
            {person.image ? (
              <Art {...portrait} uri={person.image} position="center 20%" radius={16} style={[look, frame]} />
            ) : (
              <Box aria-hidden style={[look, styles.initials, frame]}>
                <T weight="700" size={Math.round(width * 0.34)} color={colors.muted}>
                  {initials(person.name)}
                </T>
              </Box>
            )}
            <Box style={styles.text}>
              <T lines={2} weight="700" size={phone ? 12 : 14}>
                {person.name}
              </T>
              <T lines={1} size={phone ? 11 : 12} color={colors.muted}>
                {person.role}
              </T>
            </Box>
          </>
        );
      }}
    </CardPressable>
  );
};

export const CastRow = ({ people }: { people: readonly Person[] }) => {
  const { phone } = useLayout();
  const width = phone ? 96 : 150;
  return (
    <Row title="Cast & crew" itemWidth={width}>
      {people.map((person, place) => (
        // One person may stand here in two roles.
        <PersonCard key={`${person.id}-${place}`} person={person} width={width} />
      ))}
    </Row>
  );
};

const styles = StyleSheet.create({
  card: { gap: 8 },
  portrait: { borderWidth: 1, borderColor: "rgba(255,255,255,0.14)" },
  initials: { alignItems: "center", justifyContent: "center", backgroundColor: "rgba(255,255,255,0.06)" },
  text: { gap: 2 },
});
