import { memo } from "react";
import { useRouter } from "../../../navigation/Router";
import type { Playlist } from "../../../source/contract/music";
import { playlistLine } from "../musicTexts";
import { Mosaic } from "./Mosaic";
import { SquareCard } from "./SquareCard";

type PlaylistCardProps = { playlist: Playlist; size: number; preferFocus?: boolean };

export const PlaylistCard = memo(({ playlist, size, preferFocus }: PlaylistCardProps) => {
  const { navigate } = useRouter();
  const { id, name, covers, kind } = playlist;
  const page = { name: "playlist", id } as const;
  return (
    <SquareCard
      label={name}
      sublabel={playlistLine(playlist)}
      size={size}
      page={page}
      preferFocus={preferFocus}
      onPress={() => navigate(page)}
    >
      <Mosaic covers={covers} size={size} radius={0} liked={kind === "liked"} />
    </SquareCard>
  );
});
