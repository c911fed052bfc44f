/*
 * Lays out the text of the banner's current title: its logo or name, its facts, its overview and
 * the keys below. useLayout picks one of three sizes, and the same flags decide which parts
 * appear. Phones get the facts as one centred line and no overview, while wider layouts get chips
 * and an overview of limited length. The line above the name is for the desktop layout alone.
 */
import { StyleSheet } from "react-native";
import { HeroKeys } from "../../../cards/hero/HeroKeys";
import type { Title } from "../../../source/contract/titles";
import { Chip } from "../../../ui/kit/Chip";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { LogoOrName } from "../../../ui/kit/LogoOrName";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";

/** Year, certification and genres, as far as they are known. */
const heroFacts = ({ year, certification, genres }: Title) =>
  [year ? String(year) : "", certification, genres.slice(0, 2).join(" · ").toUpperCase()].filter(Boolean);

type HeroTextProps = { hero: Title; startFocus: boolean };

/**
 * Each box has room for a name of two lines, so a long name doesn't push the rest down: 2 × 38 =
 * 76 of 110 on phones, 2 × 34 = 68 of 72 when compact, 2 × 58 = 116 of 150 on desktops.
 */
const SIZES = {
  phone: { box: 110, name: 34, line: 38, logo: 240 },
  compact: { box: 72, name: 30, line: 34, logo: 260 },
  desktop: { box: 150, name: 54, line: 58, logo: 380 },
};

/** What home says of the title on show. */
export const HeroText = ({ hero, startFocus }: HeroTextProps) => {
  const { accent } = useTheme();
  const { phone, tv, low } = useLayout();
  const compact = tv || low;
  // Compact is asked first, so a low window takes the compact sizes even where `phone` holds as
  // well.
  const size = SIZES[compact ? "compact" : phone ? "phone" : "desktop"];
  const imdb = hero.scores.imdb && `IMDB ${hero.scores.imdb}`;
  // Unknown facts are dropped, so no empty chip or stray separator appears. A title of 2021
  // without a certification, with the genres Drama, Crime and War, gives "2021" and "DRAMA ·
  // CRIME": the third genre is cut.
  const facts = heroFacts(hero);

  return (
    <>
      <Box style={{ gap: phone ? 12 : compact ? 10 : 16 }}>
        {!phone && !compact && (
          <Eyebrow color={accent.color} dot={accent.color}>
            NOW TRENDING
          </Eyebrow>
        )}
        <Box style={[styles.name, { height: size.box }, phone && styles.centred]}>
          <LogoOrName
            logo={hero.logo}
            name={hero.name}
            art={{
              width: size.logo,
              height: size.box,
              fit: "contain",
              position: phone ? "center bottom" : "left bottom",
              priority: true,
            }}
          >
            <T
              weight="700"
              size={size.name}
              lines={2}
              shadow
              testID="hero-name"
              style={{ lineHeight: size.line, textAlign: phone ? "center" : "left" }}
            >
              {hero.name}
            </T>
          </LogoOrName>
        </Box>
        {phone ? (
          <T mono weight="700" size={11} shadow style={styles.centredText}>
            <T mono weight="700" size={11}>
              {facts.join(" · ")}
            </T>
            {imdb && <T mono weight="700" size={11} color={accent.color}>{`  ${imdb}`}</T>}
          </T>
        ) : (
          <Box style={styles.chips}>
            {facts.map((fact) => (
              <Chip key={fact} onArt label={fact} />
            ))}
            {imdb && <Chip onArt color={accent.color} label={imdb} />}
          </Box>
        )}
        {!phone && (
          <T weight="500" size={compact ? 16 : 18} lines={compact ? 2 : 3} shadow style={!compact && styles.overview}>
            {hero.overview}
          </T>
        )}
      </Box>
      <HeroKeys hero={hero} phone={phone} preferFocus={startFocus} />
    </>
  );
};

/**
 * The name sits at the bottom of its box, so that a name of one line stays as close to the facts
 * as one of two.
 */
const styles = StyleSheet.create({
  // The room of three lines, whatever the text: the rows below stay where they are as the banner goes on.
  overview: { lineHeight: 24, minHeight: 72 },
  name: { justifyContent: "flex-end" },
  centred: { alignItems: "center" },
  centredText: { textAlign: "center" },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
});
