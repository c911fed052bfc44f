import type { RequestStatus, RequestTarget } from "../../../source/contract/requests";
import { isLive, requestStateLabel } from "./requestStateLabel";
import { defaultPick, orderSeasons } from "./seasonChoice";

export type RequestButton =
  | { kind: "hidden" }
  /** Tells where a request stands. */
  | { kind: "asked"; label: string; isRefused?: true }
  | {
      kind: "request";
      label: string;
      /** What the user may choose from. Without it a press sends at once. */
      seasons: number[] | null;
      /** Chosen at first, or sent at once. None of them stands for the film, or for the whole show. */
      defaultSeasons: number[];
    };

type ButtonOptions = {
  kind: RequestTarget["kind"];
  /** The seasons that a show is known to have. */
  seasons: readonly number[] | null;
  isAdmin: boolean;
};

const HIDDEN: RequestButton = { kind: "hidden" };

const offer = (seasons: number[] | null, atOnce: number[] = [], label = "Request"): RequestButton => ({
  kind: "request",
  label,
  seasons,
  defaultSeasons: seasons ? defaultPick(seasons) : atOnce,
});

/** The seasons that neither the server has nor a request will bring; null while it isn't known which there are. */
const missingSeasons = ({ request, librarySeasons }: RequestStatus, { kind, seasons }: ButtonOptions) => {
  if (kind === "film" || !seasons?.length) return null;
  const known = orderSeasons(seasons);
  const live = request && isLive(request) ? request : undefined;
  const coming = live?.allSeasons ? known : (live?.seasons ?? []);
  return known.filter((number) => !librarySeasons.includes(number) && !coming.includes(number));
};

const requestButton = (status: RequestStatus | null, options: ButtonOptions): RequestButton => {
  if (!status || status.status === "unrequestable") return HIDDEN;
  const { request } = status;
  const missing = missingSeasons(status, options);
  const choice = missing?.length ? missing : null;

  const isAsked = status.status === "mine" || status.status === "others";
  if (isAsked && request && !isLive(request)) {
    if (options.isAdmin) return offer(choice, [], "Request again");
    return { kind: "asked", label: requestStateLabel(request), isRefused: true };
  }
  if (choice) return offer(choice, [], status.status === "mine" ? "Request more" : undefined);
  if (status.status === "mine") return { kind: "asked", label: request ? requestStateLabel(request) : "Requested" };
  // Joins in what somebody else has asked for.
  if (status.status === "others") return offer(null, (!request?.allSeasons && request?.seasons) || []);
  return status.status === "none" && !missing ? offer(null) : HIDDEN;
};

/** What a title's two buttons say and do. */
export const requestKeys = (
  status: RequestStatus | null,
  fourKStatus: RequestStatus | null,
  options: ButtonOptions,
): { main: RequestButton; fourK: RequestButton } => ({
  main: requestButton(status, options),
  fourK: status?.fourKOffered ? requestButton(fourKStatus, options) : HIDDEN,
});
