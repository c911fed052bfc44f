import { isWeb } from "../ui/metrics/platform";

/** Starts the app anew in a page; an installed app has nothing to reload. */
export const reloadPage = () => {
  if (isWeb) location.reload();
};
