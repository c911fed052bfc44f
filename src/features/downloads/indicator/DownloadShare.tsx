import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { useDownloadBadge } from "../progress/useDownloadBadge";

/** In the settings' list on a television: how far the downloads are. */
export const DownloadShare = () => {
  const badge = useDownloadBadge();
  return (
    badge && (
      <T mono size={12} weight="700" color={colors.muted}>
        {badge}
      </T>
    )
  );
};
