/*
 * Lays out a square or round cover with two lines of text below it, all inside one pressable. The
 * caller supplies the picture as children and the action as onPress. CardPressable hands back a
 * frame style, which goes on the cover last, so that it wins over the cover's own border and the
 * texts stay outside it.
 */
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { CardPressable } from "../../../cards/CardPressable";
import type { Route } from "../../../navigation/routes/Route";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

type SquareCardProps = {
  label: string;
  sublabel: string;
  /**
   * Called for a press also when page is given, so a card that leads somewhere has to navigate
   * here itself.
   */
  onPress: () => void;
  size: number;
  accessibilityLabel?: string;
  /** For people, as their pictures are everywhere. */
  round?: boolean;
  /** Where a press leads; without it, the card starts something. */
  page?: Route;
  /** The cover. */
  children: ReactNode;
};

/** What every card of the music is made of. */
export const SquareCard = ({
  label,
  sublabel,
  onPress,
  size,
  accessibilityLabel = label,
  round = false,
  page,
  children,
}: SquareCardProps) => {
  // False for square cards, which a style list ignores. For round ones the cover's radius is half
  // the size, so 190 gives 95, and the texts are centred below the circle.
  const centred = round && styles.centred;
  return (
    <CardPressable
      label={accessibilityLabel}
      role={page ? "link" : "button"}
      page={page}
      onPress={onPress}
      outline={false}
      style={{ width: size, gap: 10 }}
    >
      {(frame) => (
        <>
          <Box style={[styles.cover, { width: size, height: size, borderRadius: round ? size / 2 : 16 }, frame]}>
            {children}
          </Box>
          <Box style={{ gap: 2 }}>
            <T weight="700" size={15} lines={1} style={centred}>
              {label}
            </T>
            <T size={13} lines={1} color={colors.muted} style={centred}>
              {sublabel}
            </T>
          </Box>
        </>
      )}
    </CardPressable>
  );
};

const styles = StyleSheet.create({
  cover: { overflow: "hidden", borderWidth: 1, borderColor: colors.line, backgroundColor: colors.well },
  centred: { textAlign: "center" },
});
