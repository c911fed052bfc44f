/*
 * Supplies what requests add to other screens, as lazy parts that are fetched separately. Three of
 * them are wrapped in `whileOn`, so they aren't drawn while the server doesn't offer what they
 * need.
 */
import { lazyPart } from "../../ui/boundary/lazyPart";
import type { FeatureView } from "./Feature";
import { whileOn } from "./whileOn";

const TitleRequestKeys = lazyPart(() => import("../../features/requests/widgets/TitleRequestKeys"), "TitleRequestKeys");
const MissingEpisodes = lazyPart(() => import("../../features/requests/widgets/MissingEpisodes"), "MissingEpisodes");
const NotOnServer = lazyPart(() => import("../../features/requests/widgets/NotOnServer"), "NotOnServer");
const MyRequestsPage = lazyPart(() => import("../../features/requests/mine/MyRequestsPage"), "MyRequestsPage");

/**
 * `NotOnServer` goes by `requestSearch` and not by `requests`, as a server may take requests
 * without offering the search. `MyRequestsPage` has no check here, so it is up to whoever draws
 * it.
 */
export const requestsView: FeatureView = {
  parts: {
    TitleRequestKeys: whileOn("requests", TitleRequestKeys),
    MissingEpisodes: whileOn("requests", MissingEpisodes),
    NotOnServer: whileOn("requestSearch", NotOnServer),
    MyRequestsPage,
  },
};
