/*
 * Leads to the settings sections for administrators inside the app and, where there is one, to a
 * membership site outside it. The ratings link depends on a feature and the membership link on an
 * address, so the card may hold just the first key.
 */
import { Platform } from "react-native";
import { adminSiteUrl } from "../../../lib/outsideLinks";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { Route } from "../../../navigation/routes/Route";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import type { IconName } from "../../../ui/icons/Icon";
import { Keycap } from "../../../ui/kit/Keycap";
import { OutsideButton } from "../../../ui/kit/OutsideButton";

/**
 * One route gives both the link's address and the target of the press, so the two can't point to
 * different places.
 */
const SettingsButton = ({ section, label, icon }: { section: string; label: string; icon: IconName }) => {
  const { navigate } = useRouter();
  const route: Route = { name: "settings", section };
  return <Keycap role="link" href={addressOf(route)} icon={icon} label={label} onPress={() => navigate(route)} />;
};

/** What administrators look after elsewhere. */
export const MoreAdminCard = ({ hasCompanion }: { hasCompanion: boolean }) => {
  const { membershipUrl, ratings } = useFeatures();
  // No address is asked for without the companion. With it, the address depends on the platform
  // and the configured one, and the button is left out if there is no result.
  const membersUrl = hasCompanion ? adminSiteUrl(Platform.OS, membershipUrl) : undefined;
  return (
    <Card title="More admin">
      <KeyRow gap={12}>
        <SettingsButton section="admin" label="Defaults & locks" icon="shield" />
        {ratings && <SettingsButton section="ratings" label="Ratings & reviews" icon="star" />}
        {membersUrl && (
          <OutsideButton
            url={membersUrl}
            variant="default"
            size="md"
            icon="user"
            iconRight="link"
            label="Members & billing"
          />
        )}
      </KeyRow>
    </Card>
  );
};
