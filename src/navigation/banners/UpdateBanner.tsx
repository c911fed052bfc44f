import { useCallback, useEffect, useState } from "react";
import { listenToPage } from "../../platform/page";
import { useOnline } from "../../source/hooks/useOnline";
import { Keycap } from "../../ui/kit/Keycap";
import { useLayout } from "../../ui/metrics/useLayout";
import { colors } from "../../ui/theme/tokens";
import { LAYERS } from "../layers";
import { OFFLINE_BANNER_HEIGHT, useTabBarTop } from "../phone/useTabBarTop";
import { useRouter } from "../Router";
import { reloadPage } from "../reloadPage";
import { PLAYBACK_ROUTES } from "../routes/playbackRoutes";
import { UPDATE_READY_EVENT, waitingBuild } from "../waitingBuild";
import { Banner } from "./Banner";

/** Whether a newer build of the page is to be offered. Who declines isn't asked again until the page loads anew. */
const useUpdateOffer = () => {
  const [offer, setOffer] = useState<"none" | "made" | "declined">("none");

  useEffect(() => {
    const make = () => setOffer((now) => (now === "none" ? "made" : now));
    // The event may have come before this was drawn, or before the last reload.
    void waitingBuild().then((build) => build && make());
    return listenToPage(UPDATE_READY_EVENT, make);
  }, []);

  return { made: offer === "made", decline: useCallback(() => setOffer("declined"), []) };
};

/** Offers a newer build of the page, but never in the middle of a film. */
export const UpdateBanner = () => {
  const offer = useUpdateOffer();
  const { route } = useRouter();
  const { phone } = useLayout();
  const online = useOnline();
  const tabBarTop = useTabBarTop();

  if (!offer.made || PLAYBACK_ROUTES.includes(route.name)) return null;
  return (
    <Banner
      role="status"
      testID="update-banner"
      text="A NEW VERSION OF VELMORIA IS READY"
      color={colors.textSoft}
      edge="bottom"
      distance={phone ? tabBarTop + 12 + (online ? 0 : OFFLINE_BANNER_HEIGHT) : 24}
      zIndex={LAYERS.update}
    >
      <Keycap size="sm" variant="primary" icon="refresh" label="Reload" testID="update-reload" onPress={reloadPage} />
      <Keycap size="sm" label="Later" testID="update-later" onPress={offer.decline} />
    </Banner>
  );
};
