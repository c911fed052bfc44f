/*
 * Fills the places that screens keep for requests with lazy parts, most of them behind a flag.
 */
import type { FeatureView } from "./Feature";
import { lazyPart } from "./lazyPart";
import { whileOn } from "./whileOn";

const TitleRequestKeys = lazyPart(() => import("../../requests/widgets/TitleRequestKeys"), "TitleRequestKeys");
const MissingEpisodes = lazyPart(() => import("../../requests/widgets/MissingEpisodes"), "MissingEpisodes");
const NotOnServer = lazyPart(() => import("../../requests/widgets/NotOnServer"), "NotOnServer");
const MyRequestsPage = lazyPart(() => import("../../requests/mine/MyRequestsPage"), "MyRequestsPage");

/**
 * NotOnServer goes by "requestSearch" and the two above it by "requests", so a change to one flag
 * doesn't cover all three. MyRequestsPage is tied to no flag here.
 */
export const requestsView: FeatureView = {
  parts: {
    TitleRequestKeys: whileOn("requests", TitleRequestKeys),
    MissingEpisodes: whileOn("requests", MissingEpisodes),
    NotOnServer: whileOn("requestSearch", NotOnServer),
    MyRequestsPage,
  },
};
