/*
 * Shows which build of the app is running, and keys that lead to more about it. Two of the keys
 * open sections of the settings, and a third leads outside but is left out when its address is
 * empty. On a television layout a line about the screen is added, worked out from the window's
 * size and the pixel ratio.
 */
import { PixelRatio, useWindowDimensions } from "react-native";
import { APP_COMMIT, APP_VERSION } from "../../../lib/buildIdentity";
import { DISCORD_URL } from "../../../lib/outsideLinks";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { Route } from "../../../navigation/routes/Route";
import { Card } from "../../../ui/forms/Card";
import type { IconName } from "../../../ui/icons/Icon";
import { Keycap } from "../../../ui/kit/Keycap";
import { OutsideButton } from "../../../ui/kit/OutsideButton";
import { screenLine } from "../../../ui/metrics/tvMetrics";
import { useLayout } from "../../../ui/metrics/useLayout";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { QuietButtons } from "../QuietButtons";

/**
 * Without a commit the `&&` yields the empty string, which `join` adds without a trace:
 * "1.2.0-beta" and "abc" give "VELMORIA 1.2.0-BETA · BUILD abc", and "1.2.0-beta" alone gives
 * "VELMORIA 1.2.0-BETA". Only the version is put in capitals.
 */
const versionLine = (version: string, commit: string) =>
  ["VELMORIA ", version.toUpperCase(), commit && ` · BUILD ${commit}`].join("");

/** Which app this is, and where to read more about it. */
export const AboutTab = () => {
  const { tv } = useLayout();
  return (
    <Card title="About">
      <T mono size={13} color={colors.textSoft}>
        {versionLine(APP_VERSION, APP_COMMIT)}
      </T>
      {tv && <ScreenSize />}
      <QuietButtons>
        <PageButton section="whats-new" icon="star" label="What's new" />
        {DISCORD_URL !== "" && <OutsideButton url={DISCORD_URL} icon="quote" label="Help & support (Discord)" />}
        <PageButton section="licenses" icon="shield" label="Open-source licenses" />
      </QuietButtons>
    </Card>
  );
};

/** What makers of televisions and their owners call one size is often another. */
const ScreenSize = () => {
  // The window's size comes in density-independent units, so the pixel ratio goes along with it.
  const { width, height } = useWindowDimensions();
  return (
    <T mono size={13} color={colors.muted}>
      {screenLine(width, height, PixelRatio.get())}
    </T>
  );
};

const PageButton = ({ section, icon, label }: { section: string; icon: IconName; label: string }) => {
  const { navigate } = useRouter();
  // One route serves both the link's address and the press, so that the two can't lead to
  // different places.
  const route: Route = { name: "settings", section };
  return (
    <Keycap
      variant="quiet"
      size="sm"
      role="link"
      href={addressOf(route)}
      icon={icon}
      iconRight="chevronRight"
      label={label}
      onPress={() => navigate(route)}
    />
  );
};
