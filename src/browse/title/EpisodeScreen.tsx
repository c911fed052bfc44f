/*
 * Shows an episode's still and name, with a way back to its title. The header doesn't wait for the
 * episode, so the user can leave while it loads or when it fails.
 */
import { Page } from "../../navigation/Page";
import type { RouteOf } from "../../navigation/Route";
import { useRouter } from "../../navigation/Router";
import { useQuery } from "../../source/query/useQuery";
import { useLayout } from "../../ui/metrics/useLayout";
import { Heading } from "../../ui/primitives/Heading";
import { episodeDetailsQuery } from "./episodeDetailsQuery";
import { TitleHeader } from "./parts/TitleHeader";

export type EpisodeScreenProps = Omit<RouteOf<"episode">, "name">;

/** The page of one episode. */
export const EpisodeScreen = ({ id, episodeId }: EpisodeScreenProps) => {
  const { phone } = useLayout();
  // Back is given the title's route, built from id; episodeId serves the query alone.
  const { back } = useRouter();
  const { data: episode } = useQuery(episodeDetailsQuery(episodeId));
  return (
    <Page testID="episode-screen" art={episode?.still} chrome={episode !== undefined && !phone}>
      <TitleHeader onBack={() => back({ name: "title", id })} />
      {episode && <Heading level={1}>{episode.name}</Heading>}
    </Page>
  );
};
