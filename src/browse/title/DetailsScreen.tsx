/*
 * Shows a title's page: its art, its name and a Play key. The id from the route loads the title,
 * and until that arrives only the empty page stands there. The rules for label, target and
 * availability come from titleRules, so the key holds no logic of its own.
 */
import { View } from "react-native";
import { playComing, playLabel, playRoute } from "../../cards/titleRules";
import { Page } from "../../navigation/Page";
import type { RouteOf } from "../../navigation/Route";
import { useRouter } from "../../navigation/Router";
import { useVersionsEarly } from "../../source/hooks/useVersionsEarly";
import { useQuery } from "../../source/query/useQuery";
import { Keycap } from "../../ui/kit/Keycap";
import { useLayout } from "../../ui/metrics/useLayout";
import { Heading } from "../../ui/primitives/Heading";
import { titleQuery } from "./titleQuery";

/**
 * The route's parameters are the props; its name has done its work once this screen is picked.
 */
export type DetailsScreenProps = Omit<RouteOf<"title">, "name">;

/** The page of a film or a series. */
export const DetailsScreen = ({ id, episodeId }: DetailsScreenProps) => {
  const { phone, gutter } = useLayout();
  const { navigate } = useRouter();
  const { data: title } = useQuery(titleQuery(id));
  // Runs while the title may still be undefined, because a hook can't move into the branch that
  // waits for it. A title whose playback is still to come disables Play and gives up its claim to
  // the first focus.
  useVersionsEarly(id, episodeId, title);
  return (
    <Page art={title?.backdrop} artHeight={phone ? 640 : 820} chrome={!phone}>
      {title && (
        <View style={{ alignItems: "flex-start", gap: 16, paddingTop: 380, paddingHorizontal: gutter }}>
          <Heading level={1} size={phone ? 34 : 50}>
            {title.name}
          </Heading>
          <Keycap
            variant="primary"
            size="lg"
            icon="play"
            label={playLabel(title, phone)}
            disabled={playComing(title)}
            preferFocus={!playComing(title)}
            onPress={() => navigate(playRoute(title))}
          />
        </View>
      )}
    </Page>
  );
};
