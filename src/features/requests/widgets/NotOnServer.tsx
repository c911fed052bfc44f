/*
 * Shows titles that match a search but aren't in the library, as a row of cards. The typed text is
 * trimmed and checked first, and a search that isn't wanted is passed to the query as empty text.
 * What comes back is filtered by `inLibrary`; without any titles left, the component shows either
 * the failure or nothing.
 */
import { StyleSheet } from "react-native";
import { Row } from "../../../cards/row/Row";
import { failureSentence } from "../../../lib/failureReason";
import type { SearchScope } from "../../../source/contract/library";
import type { RequestableTitle, RequestTarget } from "../../../source/contract/requests";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { useLayout, useRowCardWidth } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { colors } from "../../../ui/theme/tokens";
import { RequestableCard } from "./RequestableCard";

/**
 * Counted after trimming, so " a " is too short and "up" is searched for.
 */
const LEAST_TEXT = 2;

/**
 * A scope without an entry gives undefined, which searches without naming a kind.
 */
const KIND_OF: Partial<Record<SearchScope, RequestTarget["kind"]>> = { movies: "film", shows: "show" };

const requestableQuery = (text: string, kind?: RequestTarget["kind"]) =>
  query<RequestableTitle[]>({
    key: "requestable",
    deps: [text, kind],
    ownAnswerOnly: true,
    // Empty text gives an empty list at once, without a call to the source.
    load: async (source) => (text ? source.searchRequestable(text, kind) : []),
  });

/** Below the results of a search: what matches it and can be asked for. */
export const NotOnServer = ({ query: typed, scope }: { query: string; scope: SearchScope }) => {
  const { phone, gutter } = useLayout();
  const { density } = useTheme();
  // On a phone with a density of 1.25 the wished width is 112 × 1.25 = 140.
  const width = useRowCardWidth("poster", Math.round((phone ? 112 : 150) * density));
  const text = typed.trim();
  const isWanted = text.length >= LEAST_TEXT && scope !== "people";
  const { data = [], error } = useQuery(requestableQuery(isWanted ? text : "", KIND_OF[scope]));
  const titles = data.filter(({ inLibrary }) => !inLibrary);

  // Titles come before the error: if both are there, the row is shown and the failure isn't.
  if (titles.length > 0) {
    return (
      <Row title={`Not on this server · ${titles.length}`} itemWidth={width} testID="search-not-on-server">
        {titles.map((title) => (
          <RequestableCard key={`${title.kind}|${title.tmdbId}`} title={title} width={width} />
        ))}
      </Row>
    );
  }
  // A search that succeeds but finds nothing new stays silent; only a failed one gets a line.
  if (!isWanted || error === undefined) return null;
  return (
    <Box style={{ paddingHorizontal: gutter }}>
      <T role="status" size={13} color={colors.muted} testID="search-not-on-server-error" style={styles.error}>
        {failureSentence(error)}
      </T>
    </Box>
  );
};

const styles = StyleSheet.create({ error: { paddingVertical: 8 } });
