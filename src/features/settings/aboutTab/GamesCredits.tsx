/*
 * Lists the emulator and its cores with their licenses and a link to the source of each. The same
 * row component draws both, and the number in the subheading is the length of the array that the
 * rows are made from, so a new core needs only an entry there.
 */
import { StyleSheet } from "react-native";
import { Card } from "../../../ui/forms/Card";
import { OutsideButton } from "../../../ui/kit/OutsideButton";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { EMULATOR_CORES, EMULATORJS } from "./emulatorCredits";

/**
 * A core's `license` and `source` must carry these very names: the list takes out `core` and
 * `system` and spreads the rest into the row.
 */
type CreditProps = { name: string; about: string; license: string; source: string };

/**
 * The button reads "Source" in each row, so its accessibility label adds the name to tell them
 * apart.
 */
const Credit = ({ name, about, license, source }: CreditProps) => (
  <Box style={styles.row}>
    <Box style={styles.names}>
      <T size={15} weight="700" lines={1}>
        {name}
      </T>
      <T size={13} lines={1} color={colors.muted}>
        {about}
      </T>
    </Box>
    <T mono size={11} color={colors.muted} style={styles.license}>
      {license}
    </T>
    <OutsideButton url={source} label="Source" accessibilityLabel={`Source of ${name}`} />
  </Box>
);

/** Who made what plays the games. */
export const GamesCredits = () => (
  <Card title="Games" eyebrow="EMULATORJS">
    <Credit
      name={`${EMULATORJS.name} ${EMULATORJS.version}`}
      about="Runs in your browser to play games."
      license={EMULATORJS.license}
      source={EMULATORJS.source}
    />
    <T mono size={11} weight="700" color={colors.muted}>
      {`${EMULATOR_CORES.length} EMULATOR CORES`}
    </T>
    {EMULATOR_CORES.map(({ core, system, ...credit }) => (
      <Credit key={core} name={core} about={system} {...credit} />
    ))}
  </Card>
);

/**
 * The names grow from a basis of 0 into the free width, and the license is held to 40% of the row,
 * so that a long license leaves room for them.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  names: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 2 },
  license: { flexShrink: 1, maxWidth: "40%", textAlign: "right" },
});
