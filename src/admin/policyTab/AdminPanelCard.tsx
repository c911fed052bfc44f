/*
 * A card with one link to the admin panel and, where the source offers server setup, a second one
 * straight to the setup tab. Both work as links with an address and as keys that navigate inside
 * the app.
 */
import { useRouter } from "../../navigation/Router";
import { addressOf } from "../../navigation/routes/addressOf";
import type { Route } from "../../navigation/routes/Route";
import { useSource } from "../../source/SourceProvider";
import { Card } from "../../ui/forms/Card";
import { KeyRow } from "../../ui/forms/KeyRow";
import { Keycap } from "../../ui/kit/Keycap";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";

/**
 * Used for the address as well as for the press, so both lead to the same place. Change the route
 * here, not at one of its uses.
 */
const PANEL: Route = { name: "admin" };
const SETUP: Route = { name: "admin", tab: "setup" };

export const AdminPanelCard = () => {
  const { navigate } = useRouter();
  // Serves only as a sign of whether setup exists; nothing is called on it here. Without it the
  // Setup key isn't drawn.
  const { serverSetup } = useSource();
  return (
    <Card title="Admin panel" eyebrow="ADMIN ONLY">
      <T size={15} color={colors.muted}>
        Who's watching, the server's services and settings, and its metrics.
      </T>
      <KeyRow gap={10}>
        <Keycap
          size="sm"
          variant="primary"
          icon="shield"
          iconRight="chevronRight"
          label="Open the Admin panel"
          role="link"
          href={addressOf(PANEL)}
          testID="admin-open-panel"
          onPress={() => navigate(PANEL)}
        />
        {serverSetup && (
          <Keycap
            size="sm"
            icon="check"
            iconRight="chevronRight"
            label="Setup"
            role="link"
            href={addressOf(SETUP)}
            testID="open-setup"
            onPress={() => navigate(SETUP)}
          />
        )}
      </KeyRow>
    </Card>
  );
};
