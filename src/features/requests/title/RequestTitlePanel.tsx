/*
 * Draws the details of one requestable title: poster, kind, heading, fact chips, overview, seasons
 * and buttons. The panel gets its data through props and runs no query itself; `requestableFacts`
 * and `seasonLine` turn fields into text. `useLayout` decides the poster's size, whether poster
 * and text stand side by side, and whether the long text comes before or after the buttons.
 */
import { StyleSheet } from "react-native";
import { formatRuntime } from "../../../lib/clock";
import { useRouter } from "../../../navigation/Router";
import type { RequestableSeason, RequestableTitleDetails } from "../../../source/contract/requests";
import { Art } from "../../../ui/art/Art";
import { Chip } from "../../../ui/kit/Chip";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { RequestKeys } from "../buttons/RequestKeys";

type Facts = Pick<RequestableTitleDetails, "year" | "runtimeMinutes" | "genres">;

/**
 * A null year becomes "" and is dropped by `filter(Boolean)`, so no empty chip is drawn. With the
 * year 1999 and the genres Drama, Crime, War and Noir, the list holds "1999", the formatted
 * runtime if it isn't empty, then "DRAMA", "CRIME" and "WAR".
 */
const requestableFacts = ({ year, runtimeMinutes, genres }: Facts) =>
  [String(year ?? ""), formatRuntime(runtimeMinutes ?? 0), ...genres.slice(0, 3)]
    .filter(Boolean)
    .map((fact) => fact.toUpperCase());

/** "SEASON 1 · 8 EP   SEASON 2", broken only between two seasons. */
const seasonLine = (seasons: readonly RequestableSeason[]) =>
  seasons
    .map(({ name, episodes }) => name.toUpperCase() + (episodes > 0 ? ` · ${episodes} EP` : ""))
    .map((season) => season.replaceAll(" ", "\u00a0"))
    .join("   ");

type RequestTitlePanelProps = {
  title: RequestableTitleDetails;
  /** By which the title was looked up. */
  tvdbId?: number;
};

/**
 * The default applies only when the caller passes no id, so an id used for the lookup wins over
 * the title's own. A null in the title is turned into undefined.
 */
export const RequestTitlePanel = ({ title, tvdbId = title.tvdbId ?? undefined }: RequestTitlePanelProps) => {
  const { phone, low, stacked } = useLayout();
  const { navigate } = useRouter();
  const { kind, tmdbId, itemId, seasons } = title;
  const facts = requestableFacts(title);
  // The height is 1.5 times this, so the poster is 150 by 225 or 220 by 330.
  const posterWidth = phone || low ? 150 : 220;
  // Built once and placed in one of two spots below, depending on `low`. An empty overview or
  // season list adds no element, and so no stray gap.
  const about = (
    <>
      {title.overview !== "" && (
        <T size={16} weight="400" color={colors.textSoft} style={styles.overview}>
          {title.overview}
        </T>
      )}
      {seasons.length > 0 && (
        <T mono size={12} color={colors.muted} testID="request-title-seasons">
          {seasonLine(seasons)}
        </T>
      )}
    </>
  );
  // One place asks for the focus: with an `itemId` it is "Open its page", without one it is
  // `RequestKeys`. An empty season list is handed on as null, and `tvdbId` is left out of the
  // target when there is none.
  return (
    <Box style={stacked ? styles.column : styles.row}>
      <Art
        uri={title.poster ?? undefined}
        alt={title.title}
        width={posterWidth}
        height={posterWidth * 1.5}
        radius={16}
        style={styles.poster}
      />
      <Glass style={[styles.panel, stacked && styles.full]}>
        <Eyebrow>
          {`${kind === "film" ? "FILM" : "SHOW"} · ${title.inLibrary ? "ON THIS SERVER" : "NOT ON THIS SERVER"}`}
        </Eyebrow>
        <Heading level={1} size={phone || low ? 28 : 40}>
          {title.title}
        </Heading>
        {facts.length > 0 && (
          <Box style={styles.line}>
            {facts.map((fact) => (
              <Chip key={fact} label={fact} />
            ))}
          </Box>
        )}
        {!low && about}
        <Box style={[styles.line, styles.keys]}>
          {itemId && (
            <Keycap
              icon="info"
              label="Open its page"
              size="lg"
              preferFocus
              onPress={() => navigate({ name: "title", id: itemId })}
            />
          )}
          <RequestKeys
            target={{ kind, tmdbId, ...(tvdbId && { tvdbId }) }}
            title={title.title}
            year={title.year}
            poster={title.poster}
            seasons={seasons.length > 0 ? seasons : null}
            size="lg"
            preferFocus={!itemId}
          />
        </Box>
        {/* In a low window the buttons come first, or they would be out of sight. */}
        {low && about}
      </Glass>
    </Box>
  );
};

/**
 * The panel fills what the poster leaves of the row, up to 760. When stacked, `full` gives it the
 * column's width.
 */
const styles = StyleSheet.create({
  column: { alignItems: "center", gap: 20 },
  row: { flexDirection: "row", alignItems: "flex-start", gap: 28 },
  poster: { borderWidth: 1, borderColor: "rgba(255,255,255,0.18)" },
  panel: { flexShrink: 1, flexGrow: 1, maxWidth: 760, gap: 14 },
  full: { width: "100%" },
  line: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  keys: { gap: 12, marginTop: 6 },
  overview: { lineHeight: 24 },
});
