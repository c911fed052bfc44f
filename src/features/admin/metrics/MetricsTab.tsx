/*
 * Loads the playback figures for a chosen period and shows them as tiles, a chart and ranked
 * lists. Two kinds of absence are kept apart: a failed load offers a retry, while an answer with
 * `available: false` is a successful one that carries its own reason. Data is looked at before the
 * error, so figures at hand stay on screen even when an error comes with them.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { shortDate } from "../../../lib/shortDate";
import type { AdminMetrics } from "../../../source/contract/administration";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { Glass } from "../../../ui/kit/Glass";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { NotLoaded } from "../../../ui/kit/NotLoaded";
import { Segmented } from "../../../ui/kit/Segmented";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { Tile } from "../Tile";
import { TileRow } from "../TileRow";
import { percent } from "./chart";
import { PlaysChart } from "./PlaysChart";
import { RankedList } from "./RankedList";

/**
 * `as const` keeps the values literal, so `Days` becomes 30 | 90 and follows whatever is listed
 * here.
 */
const PERIODS = [
  { value: 30, label: "30 days" },
  { value: 90, label: "90 days" },
] as const;

type Days = (typeof PERIODS)[number]["value"];

/**
 * The key is the same for both periods, so `days` in `deps` is what tells their answers apart.
 */
const metricsQuery = (days: Days) =>
  query({
    key: "admin:metrics",
    deps: [days],
    ownAnswerOnly: true,
    load: (source) => source.getAdminMetrics(days),
  });

/**
 * Narrows the union to the branch with figures, so the components below needn't check for their
 * absence.
 */
type Available = Extract<AdminMetrics, { available: true }>;

/**
 * `velmoriaShare` is a fraction, which `percent` rounds: 0.256 reads "26%". A peak without a time
 * gets no line below its number.
 */
const Totals = ({ totals, peak }: Pick<Available, "totals" | "peak">) => (
  <TileRow>
    <Tile label="Plays" value={String(totals.plays)} />
    <Tile label="Hours watched" value={String(totals.hours)} />
    <Tile label="Viewers" value={String(totals.users)} />
    <Tile label="Peak at once" value={String(peak.viewers)} sub={peak.at && shortDate(peak.at)} />
    <Tile label="On Velmoria" value={percent(totals.velmoriaShare)} sub="of plays" />
  </TileRow>
);

/**
 * The chart stays for a period without plays, where its bars all have the least height, whereas
 * the lists give way to one sentence.
 */
const Figures = ({ metrics }: { metrics: Available }) => (
  <>
    <Totals {...metrics} />
    <PlaysChart {...metrics} />
    {metrics.totals.plays === 0 ? (
      <T color={colors.textSoft}>Nobody has watched anything in this period yet.</T>
    ) : (
      <TileRow>
        <RankedList title="By app" rows={metrics.byApp} />
        <RankedList title="By person" rows={metrics.byUser} />
        <RankedList title="By device type" rows={metrics.byPlatform} />
        <RankedList title="Direct play vs transcode" rows={metrics.byMethod} />
        <RankedList title="Top titles" rows={metrics.topTitles} />
      </TileRow>
    )}
    <T size={13} color={colors.muted}>
      From Jellyfin's Playback Reporting plugin. Only admins see this.
    </T>
  </>
);

const Metrics = ({ metrics }: { metrics: AdminMetrics }) =>
  metrics.available ? (
    <Figures metrics={metrics} />
  ) : (
    <Glass>
      <T color={colors.textSoft}>{metrics.reason}</T>
    </Glass>
  );

/** What was watched in the last weeks. */
export const MetricsTab = () => {
  const [days, setDays] = useState<Days>(30);
  const { data: metrics, error, reload } = useQuery(metricsQuery(days));
  return (
    <>
      <Box style={styles.period}>
        <Segmented label="Period" size="sm" options={PERIODS} value={days} onChange={setDays} />
      </Box>
      {metrics ? (
        <Metrics metrics={metrics} />
      ) : error === undefined ? (
        <NotLoaded error={error} />
      ) : (
        <LoadFailed inline title="The metrics couldn't load" error={error} onRetry={reload} />
      )}
    </>
  );
};

const styles = StyleSheet.create({ period: { width: 240, maxWidth: "100%" } });
