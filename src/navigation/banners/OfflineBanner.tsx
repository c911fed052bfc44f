import { useFeatures } from "../../source/hooks/useFeatures";
import { useOnline } from "../../source/hooks/useOnline";
import { Keycap } from "../../ui/kit/Keycap";
import { useLayout } from "../../ui/metrics/useLayout";
import { colors } from "../../ui/theme/tokens";
import { LAYERS } from "../layers";
import { useBannerBottom } from "../phone/useTabBarTop";
import { useRouter } from "../Router";
import { reloadFromHost } from "../reloadPage";
import { PLAYBACK_ROUTES } from "../routes/playbackRoutes";
import { SIDE_BAR_HIDDEN_ROUTES } from "../SideBarProvider";
import { Banner } from "./Banner";
import { useHostAsks } from "./useHostAsks";

/** Tells that the server can't be reached, and where to go meanwhile. */
export const OfflineBanner = () => {
  const online = useOnline();
  const { downloads } = useFeatures();
  const { phone } = useLayout();
  const { route, navigate } = useRouter();
  const bannerBottom = useBannerBottom();
  const hostAsks = useHostAsks(online);
  if (online || PLAYBACK_ROUTES.includes(route.name)) return null;
  return (
    <Banner
      role="alert"
      testID="offline-banner"
      text={downloads ? "OFFLINE · YOUR DOWNLOADS STILL PLAY" : "OFFLINE · CAN'T REACH THE SERVER"}
      color={colors.warning}
      dot={colors.warning}
      // On a phone's upper edge it would cover the button that leads back.
      edge={phone ? "bottom" : "top"}
      // Between the top bar and where pages begin, or at the edge of those without a bar.
      distance={phone ? bannerBottom : SIDE_BAR_HIDDEN_ROUTES.includes(route.name) ? 8 : 79}
      zIndex={LAYERS.offline}
    >
      {hostAsks && <Keycap size="sm" icon="lock" label="Sign in" testID="offline-sign-in" onPress={reloadFromHost} />}
      {!hostAsks && downloads && route.name !== "downloads" && (
        <Keycap
          size="sm"
          icon="download"
          label="Downloads"
          testID="offline-downloads"
          onPress={() => navigate({ name: "downloads" })}
        />
      )}
    </Banner>
  );
};
