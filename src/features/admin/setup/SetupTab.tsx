import { useSource } from "../../../source/SourceProvider";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { SetupOverview } from "./SetupOverview";

/** What the server gives its members, and what is still to be set up. */
export const SetupTab = () => {
  const { serverSetup } = useSource();
  if (!serverSetup) return <T color={colors.muted}>Setup works on a Jellyfin server.</T>;
  return <SetupOverview server={serverSetup} />;
};
