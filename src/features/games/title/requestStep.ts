import type { CatalogGame, GameJob, GameRequestSettings, GameSystem, RomGame } from "../../../source/contract/games";
import { ACTIVE_JOB } from "../tiles/jobTexts";

type Asking = {
  game: Pick<CatalogGame, "platforms">;
  requests: GameRequestSettings;
  job?: GameJob;
  library: readonly Pick<RomGame, "platform">[];
  system?: GameSystem;
  /** The user's own request, or an administrator looks at it. */
  mayManage: boolean;
  /** Members ask here, and administrators decide. */
  mustAsk: boolean;
};

type RequestStep = { kind: "note"; text: string } | { kind: "cancel" | "retry" | "get"; label: string } | undefined;

/** What the user can do now to have a game on the server. */
export const requestStep = ({ game, requests, job, library, system, mayManage, mustAsk }: Asking): RequestStep => {
  if (game.platforms.length === 0)
    return {
      kind: "note",
      text: "This game doesn't play in the browser here: none of its systems has a working emulator.",
    };
  if (!requests.enabled) return { kind: "note", text: "Getting games isn't set up on this server." };
  if (job && (ACTIVE_JOB.has(job.state) || job.state === "done")) {
    if (!mayManage || job.state === "done") return undefined;
    return { kind: "cancel", label: job.state === "requested" ? "Withdraw request" : "Cancel" };
  }
  if (job && job.state !== "denied" && mayManage) return { kind: "retry", label: "Try again" };
  if (library.some(({ platform }) => platform === system?.slug)) return undefined;
  return { kind: "get", label: mustAsk ? "Request" : "Get" };
};
