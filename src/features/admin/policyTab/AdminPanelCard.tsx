/*
 * Draws a card that leads into the admin panel, with a second button for its setup tab where the
 * source offers server setup. Both buttons are links built from a route, so one route value
 * decides where each of them goes.
 */
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { Route } from "../../../navigation/routes/Route";
import { useSource } from "../../../source/SourceProvider";
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Keycap, type KeycapProps } from "../../../ui/kit/Keycap";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

const PANEL: Route = { name: "admin" };
const SETUP: Route = { name: "admin", tab: "setup" };

/**
 * The address and the press handler come from the same route, so they can't lead to different
 * places. The caller's props are spread last and win over the defaults set here, such as the small
 * size or the link role.
 */
const RouteButton = ({ route, ...key }: KeycapProps & { route: Route }) => {
  const { navigate } = useRouter();
  return (
    <Keycap
      size="sm"
      iconRight="chevronRight"
      role="link"
      href={addressOf(route)}
      onPress={() => navigate(route)}
      {...key}
    />
  );
};

export const AdminPanelCard = () => {
  // Only tested for being there: without it, the Setup button is left out and the first button
  // stands alone.
  const { serverSetup } = useSource();
  return (
    <Card title="Admin panel" eyebrow="ADMIN ONLY">
      <T size={15} color={colors.muted}>
        Who's watching, the server's services and settings, and its metrics.
      </T>
      <KeyRow gap={10}>
        <RouteButton
          route={PANEL}
          variant="primary"
          icon="shield"
          label="Open the Admin panel"
          testID="admin-open-panel"
        />
        {serverSetup && <RouteButton route={SETUP} icon="check" label="Setup" testID="open-setup" />}
      </KeyRow>
    </Card>
  );
};
