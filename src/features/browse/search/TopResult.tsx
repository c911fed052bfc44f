/*
 * Draws the best match of a search as one wide card, with its art, name, facts and keys to play it
 * or see its details. The card and its Details key both call `onOpen`, while Play goes straight to
 * the router. All sizes are worked out from the layout first, since a phone, a desktop and a
 * television each leave different room for the card.
 */
import { StyleSheet } from "react-native";
import { CardPressable } from "../../../cards/CardPressable";
import { playComing, playLabel, playRoute } from "../../../cards/titleRules";
import { formatRuntime } from "../../../lib/clock";
import { GradientFill } from "../../../navigation/page/GradientFill";
import { useRouter } from "../../../navigation/Router";
import type { Title } from "../../../source/contract/titles";
import { Art } from "../../../ui/art/Art";
import { Chip } from "../../../ui/kit/Chip";
import { ComingChip } from "../../../ui/kit/ComingChip";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Keycap } from "../../../ui/kit/Keycap";
import { LogoOrName } from "../../../ui/kit/LogoOrName";
import { TV_FOCUS_SCALE, tvLiftX } from "../../../ui/metrics/tvMetrics";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import type { Scrim } from "../../../ui/theme/scrims";

/**
 * Empty facts drop out, so a missing year or certification leaves no blank chip. A series shows
 * "SERIES" in place of a runtime: one from 2021 without a certification gives "2021" and "SERIES".
 */
const topResultFacts = ({ year, certification, kind, runtimeMin }: Title) =>
  [year ? String(year) : "", certification, kind === "series" ? "SERIES" : formatRuntime(runtimeMin)].filter(Boolean);

/**
 * Strongest where it starts and gone at 80, so the texts on the left stand on a dark ground and
 * the art shows freely on the right.
 */
const SCRIM: Scrim = {
  angle: 90,
  color: "#0b0d12",
  stops: [
    [0.9, 0],
    [0.55, 45],
    [0, 80],
  ],
};

/**
 * The widest the card gets. A phone ignores it and fills the room there is.
 */
const WIDTH = 760;

/** The title that was most likely meant, ready to play. */
export const TopResult = ({ title, onOpen }: { title: Title; onOpen: (title: Title) => void }) => {
  const { accent } = useTheme();
  const { phone, tv, width: pageWidth, gutter } = useLayout();
  const { navigate } = useRouter();
  // A television's cards grow with the focus, and must not leave the safe area.
  const lift = tv ? tvLiftX(WIDTH, TV_FOCUS_SCALE) : 0;
  // Takes the gutter and the growth off both sides. With a page of 1000, a gutter of 40 and no
  // lift, 920 is left and the card is 760 wide; with a page of 700 it is 620.
  const room = pageWidth - 2 * (gutter + lift);
  const width = phone ? room : Math.min(WIDTH, room);
  const height = phone ? 190 : 280;
  // The same reckoning for the height. It becomes the margin above and below, so the grown card
  // doesn't cover its neighbours.
  const liftUp = tv ? tvLiftX(height, TV_FOCUS_SCALE) : 0;
  // The art and its scrim are rounded by 19, one less than the card, to fit inside its border of
  // 1. The inner height takes off the padding and both borders: 2 × 16 + 2 = 34 on a phone, 2 × 24
  // + 2 = 50 elsewhere. That leaves 156 of 190, or 230 of 280, and the keys are pushed to the
  // bottom of it.
  return (
    <CardPressable
      label={`Top result: ${title.name}`}
      page={{ name: "title", id: title.id }}
      onPress={() => onOpen(title)}
      testID="search-top-result"
      style={[styles.card, { width, height, transformOrigin: "left", marginVertical: liftUp, borderRadius: 20 }]}
    >
      <Art uri={title.backdrop} width="100%" height="100%" priority style={styles.art} radius={19} />
      <GradientFill gradients={[SCRIM]} style={{ borderRadius: 19 }} />
      <Box style={{ width: phone ? "75%" : "55%", height, padding: phone ? 16 : 24 }}>
        <Box style={{ height: height - (phone ? 34 : 50), gap: phone ? 8 : 12 }}>
          <Eyebrow color={accent.color} dot={accent.color}>
            TOP RESULT
          </Eyebrow>
          <LogoOrName
            logo={title.logo}
            name={title.name}
            art={{ width: phone ? 180 : 260, height: phone ? 60 : 90, fit: "contain", position: "left center" }}
          >
            <T weight="700" size={phone ? 22 : 30} lines={2} shadow>
              {title.name}
            </T>
          </LogoOrName>
          <Box style={styles.chips}>
            <ComingChip title={title} onArt />
            {topResultFacts(title).map((fact) => (
              <Chip key={fact} onArt label={fact} />
            ))}
          </Box>
          <Box style={styles.keys}>
            <Keycap
              name="play"
              variant="primary"
              size={phone ? "sm" : "md"}
              icon="play"
              label={playLabel(title, phone)}
              disabled={playComing(title)}
              onPress={() => navigate(playRoute(title))}
            />
            <Keycap size={phone ? "sm" : "md"} label="Details" onPress={() => onOpen(title)} />
          </Box>
        </Box>
      </Box>
    </CardPressable>
  );
};

/**
 * The art is taken out of the flow, so the texts are laid out over it and not after it.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 1, borderColor: "rgba(255,255,255,0.18)" },
  art: { position: "absolute", left: 0, top: 0 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
  keys: { flexDirection: "row", gap: 10, marginTop: "auto" },
});
