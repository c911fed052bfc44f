/*
 * Sums up the server from one `status`, which is undefined until it is known. Until then the tiles
 * show "…" and the services card waits; if the server is `unreachable`, that card is left out
 * rather than left waiting.
 */
import { useRouter } from "../../../navigation/Router";
import type { AdminStatus } from "../../../source/contract/administration";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Tile } from "../Tile";
import { TileRow } from "../TileRow";
import { diskTile } from "./diskTile";
import { MoreAdminCard } from "./MoreAdminCard";
import { ServicesCard } from "./ServicesCard";

const UNKNOWN = "…";

const WatchingTile = ({ status }: { status?: AdminStatus }) => {
  const { navigate } = useRouter();
  // Stays undefined without a status, which keeps "…" apart from a true "0".
  const playing = status?.sessions.filter((session) => session.playing);
  const first = playing?.[0];
  return (
    <Tile
      label="Watching now"
      value={playing ? String(playing.length) : UNKNOWN}
      sub={first && `${first.user}: ${first.playing?.title}`}
      onPress={() => navigate({ name: "admin", tab: "live" }, { replace: true })}
    />
  );
};

/** Whether all is well, at a glance. */
export const Overview = ({ status, unreachable }: { status?: AdminStatus; unreachable?: boolean }) => {
  const { adminPanel } = useFeatures();
  // Until the status arrives, the feature flag answers in its place.
  const hasCompanion = status ? status.scope !== "jellyfin" : adminPanel;
  // Gives "…" while waiting, the figures once known, or nothing if the status names no disk, which
  // drops the tile.
  const disk = status ? status.disk && diskTile(status.disk) : { value: UNKNOWN };
  return (
    <>
      <TileRow>
        <WatchingTile status={status} />
        {hasCompanion && disk && <Tile label="Disk free" {...disk} />}
      </TileRow>
      {!unreachable && <ServicesCard status={status} />}
      <MoreAdminCard hasCompanion={hasCompanion} />
    </>
  );
};
