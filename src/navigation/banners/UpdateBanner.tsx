import { useEffect } from "react";
import { listenToPage } from "../../platform/page";
import { Keycap } from "../../ui/kit/Keycap";
import { useLayout } from "../../ui/metrics/useLayout";
import { colors } from "../../ui/theme/tokens";
import { LAYERS } from "../layers";
import { useBannerBottom } from "../phone/useTabBarTop";
import { useRouter } from "../Router";
import { reloadPage } from "../reloadPage";
import { PLAYBACK_ROUTES } from "../routes/playbackRoutes";
import { UPDATE_READY_EVENT, waitingBuild } from "../waitingBuild";
import { Banner } from "./Banner";
import { useOfflineHeight, useUpdateOffer } from "./useBannersHeight";

const make = () => useUpdateOffer.setState((now) => (now === "none" ? "made" : now));
const decline = () => useUpdateOffer.setState("declined");

/** Offers a newer build of the page, but never in the middle of a film, nor over the Play button of the quick details. */
export const UpdateBanner = () => {
  const offer = useUpdateOffer();
  const { route } = useRouter();
  const { phone } = useLayout();
  const offlineHeight = useOfflineHeight();
  const bannerBottom = useBannerBottom();

  useEffect(() => {
    // The event may have come before this was drawn, or before the last reload.
    void waitingBuild().then((build) => build && make());
    return listenToPage(UPDATE_READY_EVENT, make);
  }, []);

  if (offer !== "made" || PLAYBACK_ROUTES.includes(route.name) || route.name === "quick") return null;
  return (
    <Banner
      role="status"
      testID="update-banner"
      text="A NEW VERSION OF VELMORIA IS READY"
      color={colors.textSoft}
      edge="bottom"
      distance={phone ? bannerBottom + offlineHeight : 24}
      zIndex={LAYERS.update}
    >
      <Keycap size="sm" variant="primary" icon="refresh" label="Reload" testID="update-reload" onPress={reloadPage} />
      <Keycap size="sm" label="Later" testID="update-later" onPress={decline} />
    </Banner>
  );
};
