/*
 * Shows an artist as a round card that leads to the artist's page. The same route goes to the card
 * as its page and to navigate, so the link and the press agree.
 */
import { memo } from "react";
import { useRouter } from "../../../navigation/Router";
import type { Artist } from "../../../source/contract/music";
import { Art } from "../../../ui/art/Art";
import { SquareCard } from "./SquareCard";

export const ArtistCard = memo(({ artist: { id, name, image }, size }: { artist: Artist; size: number }) => {
  const { navigate } = useRouter();
  const page = { name: "artist", id } as const;
  return (
    <SquareCard label={name} sublabel="Artist" size={size} round page={page} onPress={() => navigate(page)}>
      <Art uri={image} width="100%" height="100%" />
    </SquareCard>
  );
});
