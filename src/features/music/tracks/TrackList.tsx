import { useCallback, useMemo } from "react";
import { StyleSheet } from "react-native";
import type { Track } from "../../../source/contract/music";
import { CardGrid } from "../../../ui/grid/CardGrid";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { usePlayTracks } from "../usePlayTracks";
import { TRACK_ROW_HEIGHT, TrackRow } from "./TrackRow";

type TrackListProps = {
  tracks: readonly Track[];
  label: string;
  showCover?: boolean;
  playlistId?: string;
  /** What the page and the list's panel leave of the layout's width on both sides together. */
  sides: number;
};

type Entry = { id: string; track: Track; index: number };

/** Songs of which only those near the view are drawn. Any of them plays the whole list, from there on. */
export const TrackList = ({ tracks, label, showCover, playlistId, sides }: TrackListProps) => {
  const { width } = useLayout();
  const play = usePlayTracks(tracks);
  // Each row stays when its song goes, and so does the focus of a button there.
  const entries = useMemo<Entry[]>(() => tracks.map((track, index) => ({ id: String(index), track, index })), [tracks]);
  const playlist = useMemo(
    () => (playlistId ? { id: playlistId, trackIds: tracks.map(({ id }) => id) } : undefined),
    [playlistId, tracks],
  );
  const rowWidth = width - sides;
  const draw = useCallback(
    ({ track, index }: Entry) => (
      <Box style={{ width: rowWidth }}>
        <TrackRow track={track} index={index} onPlay={play} showCover={showCover} playlist={playlist} />
      </Box>
    ),
    [rowWidth, play, showCover, playlist],
  );
  return (
    <CardGrid
      items={entries}
      columns={1}
      gap={GAP}
      cardWidth={rowWidth}
      artHeight={TRACK_ROW_HEIGHT}
      textHeight={0}
      draw={draw}
      label={label}
      style={styles.list}
    />
  );
};

const GAP = 4;

const styles = StyleSheet.create({ list: { width: "100%" } });
