/*
 * Maps a platform's name to its icon and label; an unlisted name gives undefined, so callers need
 * a fallback.
 */
import type { IconName } from "../../../ui/icons/Icon";

export const PLATFORM_LOOKS: Readonly<Record<string, { icon: IconName; label: string } | undefined>> = {
  web: { icon: "laptop", label: "BROWSER" },
  desktop: { icon: "laptop", label: "DESKTOP" },
  android: { icon: "phone", label: "ANDROID" },
  ios: { icon: "phone", label: "IOS" },
  tv: { icon: "tv", label: "TV" },
};
