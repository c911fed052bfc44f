/*
 * Lays out a long list of channels as absolutely placed rows in a box of the full height, so the
 * page scrolls as if all were drawn. The rows to draw are grouped into pages of FIRST_SCREEN
 * channels, and each page asks for the guide of all its channels at once. Answers are matched to
 * rows by channel id, while the favourite mark comes from the list of channels.
 */
import { type ComponentType, type ReactNode, useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { groupBy } from "../../../lib/lists";
import type { Channel } from "../../../source/contract/livetv";
import { FocusTrap } from "../../../ui/focus/FocusTrap";
import { useLineWays } from "../../../ui/focus/useLineWays";
import { GridCell } from "../../../ui/grid/GridCell";
import { rowsToDraw } from "../../../ui/grid/gridRows";
import { useGridRows } from "../../../ui/grid/useGridRows";
import { FIRST_SCREEN } from "../channels/lineupOrder";
import { guideQuery } from "./liveQueries";
import type { RowProps } from "./RowProps";
import { useGuide } from "./useGuide";

type Shared = Pick<RowProps, "windowStart" | "now" | "recorded" | "onChoose" | "onTurn"> & {
  /**
   * A row is given the programme's id only if the channel is its own, so a new choice leaves the
   * props of uninvolved rows as they were.
   */
  chosen?: { id: string; channelId: string };
  Row: ComponentType<RowProps>;
  height: number;
  /**
   * The distance from the top of one row to the top of the next: height plus gap.
   */
  pitch: number;
  total: number;
  onFocus(row: number): void;
};

type ChannelRowsProps = Omit<Shared, "pitch" | "total" | "onFocus"> & {
  channels: readonly Channel[];
  gap: number;
  /** Hears how many rows have been on screen. */
  onSeen(rows: number): void;
  /** Lies below all rows. */
  children?: ReactNode;
};

/** Any number of channels, of which those near the view are drawn, and asked for their programmes. */
export const ChannelRows = ({ channels, gap, onSeen, children, ...shared }: ChannelRowsProps) => {
  const { height } = shared;
  const grid = useGridRows({
    name: "guide",
    estimate: height,
    gap,
    columns: 1,
    count: channels.length,
  });
  // Held to the channels there are, so onSeen doesn't count rows past the end. The caller has to
  // keep onSeen the same function, or the effect runs again after each render.
  const end = Math.min(grid.rows.end, channels.length);
  useEffect(() => onSeen(end), [onSeen, end]);

  // The last row has no gap below it: ten rows of 64 with gaps of 6 make 10 × 70 − 6 = 694.
  // Without channels the sum would be −6, so it stops at 0.
  const length = Math.max(0, channels.length * (height + gap) - gap);
  const pages = groupBy(rowsToDraw(grid.rows, channels.length, grid.focused), (row) => Math.floor(row / FIRST_SCREEN));
  return (
    <View ref={grid.ref} role="list" aria-label="Guide" testID="guide" style={{ height: length }}>
      {children}
      {[...pages].map(([page, rows]) => (
        <GuidePage
          key={page}
          {...shared}
          channels={channels}
          page={page}
          rows={rows}
          pitch={height + gap}
          total={channels.length}
          onFocus={grid.onFocus}
        />
      ))}
    </View>
  );
};

type GuidePageProps = Shared & { channels: readonly Channel[]; page: number; rows: readonly number[] };

/** Rows whose programmes are asked for together. */
const GuidePage = ({ channels, page, rows, Row, chosen, height, pitch, total, onFocus, ...row }: GuidePageProps) => {
  const ways = useLineWays();
  // The ids follow from the page's bounds and not from the rows drawn, so scrolling within a page
  // leaves its query unchanged.
  const ids = channels.slice(page * FIRST_SCREEN, (page + 1) * FIRST_SCREEN).map(({ id }) => id);
  const { data, latest, hasFailed } = useGuide(guideQuery(row.windowStart, ids), row.now);
  // Turned a little further, much of the guide is there already.
  const listed = new Map(latest?.map((channel) => [channel.id, channel]));
  return rows.map((place) => {
    const channel = channels[place]!;
    // Programmes from `latest` are shown even without `data`, but the row then counts as loading
    // or failed, not as listed.
    const known = listed.get(channel.id);
    const shown = known ? withFavorite(known, channel.favorite) : channel;
    return (
      <FocusTrap
        key={channel.id}
        ways={ways}
        role="presentation"
        style={[styles.row, { top: place * pitch, height }]}
        onFocus={() => onFocus(place)}
      >
        <GridCell place={place + 1} total={total}>
          <Row
            {...row}
            channel={shown}
            guide={known && data ? "listed" : hasFailed ? "failed" : "loading"}
            chosenId={chosen?.channelId === channel.id ? chosen.id : undefined}
          />
        </GridCell>
      </FocusTrap>
    );
  });
};

/** The guide may be older than the last change of a favourite. What hasn't changed isn't drawn anew. */
const withFavorite = (channel: Channel, favorite: boolean) =>
  channel.favorite === favorite ? channel : { ...channel, favorite };

/**
 * The top is set for each row: with a pitch of 70, the row at place 3 begins at 210.
 */
const styles = StyleSheet.create({ row: { position: "absolute", left: 0, right: 0 } });
