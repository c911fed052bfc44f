/*
 * Draws a person as a pressable card that opens their page: a round picture, or the initials if
 * there is none, above the name. The same `Route` goes to the pressable and to the press handler.
 */
import { memo } from "react";
import { StyleSheet } from "react-native";
import { CardPressable } from "../../../cards/CardPressable";
import { initials } from "../../../lib/initials";
import { useRouter } from "../../../navigation/Router";
import type { Route } from "../../../navigation/routes/Route";
import type { Person } from "../../../source/contract/titles";
import { Art } from "../../../ui/art/Art";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/** A person's round portrait and name. */
export const PersonCard = memo(({ person, size }: { person: Person; size: number }) => {
  // `memo` compares `person` and `size` by identity, so the card is drawn again when it gets a new
  // `person` object, even one with equal fields.
  const { navigate } = useRouter();
  const page: Route = { name: "person", id: person.id };
  return (
    <CardPressable
      label={person.name}
      page={page}
      onPress={() => navigate(page)}
      outline={false}
      style={[styles.card, { width: size }]}
    >
      {(frame) => (
        <>
          <Box style={[styles.portrait, { width: size, height: size, borderRadius: size / 2 }, frame]}>
            {person.image ? (
              <Art uri={person.image} width={size} height={size} position="center 20%" />
            ) : (
              <T aria-hidden weight="700" size={0.32 * size} color={colors.muted}>
                {initials(person.name)}
              </T>
            )}
          </Box>
          <T weight="700" size={13} lines={2} style={styles.name}>
            {person.name}
          </T>
        </>
      )}
    </CardPressable>
  );
});

/**
 * The pressable's `frame` comes after `portrait` in the style list, so where both set a property,
 * such as the border, the frame's wins. The name is centred on its own, as `alignItems` places the
 * text box but not the lines within it.
 */
const styles = StyleSheet.create({
  card: { alignItems: "center", gap: 8 },
  portrait: {
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    borderWidth: 2,
    borderColor: "rgba(255,255,255,0.18)",
    backgroundColor: colors.well,
  },
  name: { textAlign: "center" },
});
