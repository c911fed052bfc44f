/*
 * Shows a playlist as a square card that leads to its page. The cover is a mosaic without rounding
 * of its own, since SquareCard clips it to the card's corners; a playlist of the kind "liked" gets
 * the heart whatever its covers are.
 */
import { memo } from "react";
import { useRouter } from "../../../navigation/Router";
import type { Playlist } from "../../../source/contract/music";
import { playlistLine } from "../musicTexts";
import { Mosaic } from "./Mosaic";
import { SquareCard } from "./SquareCard";

export const PlaylistCard = memo(({ playlist, size }: { playlist: Playlist; size: number }) => {
  const { navigate } = useRouter();
  const { id, name, covers, kind } = playlist;
  const page = { name: "playlist", id } as const;
  return (
    <SquareCard label={name} sublabel={playlistLine(playlist)} size={size} page={page} onPress={() => navigate(page)}>
      <Mosaic covers={covers} size={size} radius={0} liked={kind === "liked"} />
    </SquareCard>
  );
});
