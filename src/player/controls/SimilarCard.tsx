import { useRouter } from "../../navigation/Router";
import { useQuery } from "../../source/query/useQuery";
import { similarQuery } from "../../source/similarQuery";
import { Keycap } from "../../ui/kit/Keycap";
import { OfferCard } from "./OfferCard";

/** After the last picture, where nothing follows: a title like the one that was seen. */
export const SimilarCard = ({ titleId }: { titleId: string }) => {
  const { navigate } = useRouter();
  const { data: similar = [] } = useQuery(similarQuery(titleId));
  const title = similar.find(({ watched }) => !watched) ?? similar[0];
  return (
    title && (
      <OfferCard
        label={`More like this: ${title.name}`}
        caption="MORE LIKE THIS"
        picture={title.backdrop}
        name={title.name}
        controlsShown
        keys={
          <Keycap
            label="Details"
            variant="primary"
            grow
            // Play, which has the focus otherwise, would begin what has just ended anew.
            preferFocus
            onPress={() => navigate({ name: "title", id: title.id }, { replace: true })}
          />
        }
      />
    )
  );
};
