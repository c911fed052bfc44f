import type { ComponentType } from "react";
import type { Features } from "../../source/contract/features";
import { useFeatures } from "../../source/hooks/useFeatures";
import type { FeatureView } from "./Feature";
import { lazyPart } from "./lazyPart";

const TitleRequestKeys = lazyPart(() => import("../../requests/widgets/TitleRequestKeys"), "TitleRequestKeys");
const MissingEpisodes = lazyPart(() => import("../../requests/widgets/MissingEpisodes"), "MissingEpisodes");
const NotOnServer = lazyPart(() => import("../../requests/widgets/NotOnServer"), "NotOnServer");
const MyRequestsPage = lazyPart(() => import("../../requests/mine/MyRequestsPage"), "MyRequestsPage");

/** Servers without the feature are spared its code. */
const whileOn =
  <Props extends object>(feature: keyof Features, Part: ComponentType<Props>) =>
  (props: Props) =>
    useFeatures()[feature] === true && <Part {...props} />;

export const requestsView: FeatureView = {
  parts: {
    TitleRequestKeys: whileOn("requests", TitleRequestKeys),
    MissingEpisodes: whileOn("requests", MissingEpisodes),
    NotOnServer: whileOn("requestSearch", NotOnServer),
    MyRequestsPage,
  },
};
