import { lazily } from "../../lib/lazily";
import type { SourceContext } from "../../source/SourceContext";
import type { SavedKinds } from "../../source/savedMedia/SavedMediaRecord";
import { administration } from "./administration";
import { books } from "./books";
import { cast } from "./cast";
import { downloads } from "./downloads";
import type { Feature, FeatureData, FeatureMeans, FeatureView } from "./Feature";
import { files } from "./files";
import { games } from "./games";
import { livetv } from "./livetv";
import { memberTv } from "./memberTv";
import { music } from "./music";
import { requests } from "./requests";
import { settings } from "./settings";
import { whatsNew } from "./whatsNew";

/**
 * Every feature beside the films and series themselves. Later ones may build on those before them. As a tuple it knows
 * what operations each of them brings.
 */
const TUPLE = [
  downloads,
  cast,
  music,
  books,
  livetv,
  memberTv,
  requests,
  files,
  games,
  settings,
  whatsNew,
  administration,
] as const satisfies readonly Feature[];

export const FEATURES: readonly Feature[] = TUPLE;

type OperationsOf<List extends readonly Feature[]> = {
  [Place in keyof List]: List[Place] extends { data: (...values: never[]) => FeatureData<infer Operations> }
    ? Operations
    : object;
};

/** The features' side of the Source: what they answer, and what they keep and owe. */
export const dataOfFeatures = (context: SourceContext, means: FeatureMeans) => {
  const all = FEATURES.map(({ data }) => data?.(context, means));
  return {
    flags: FEATURES.flatMap(({ flags = [] }) => flags),
    operations: all.map((one) => one?.operations ?? {}) as unknown as OperationsOf<typeof TUPLE>,
    offlineWork: all.flatMap((one) => one?.offlineWork ?? []),
    ownedData: all.flatMap((one) => one?.ownedData ?? []),
    onDevice: Object.assign({}, ...all.map((one) => one?.onDevice)) as NonNullable<FeatureData<object>["onDevice"]>,
    saved: Object.assign({}, ...all.map((one) => one?.saved)) as SavedKinds,
    downloads: all.find((one) => one?.downloads)?.downloads,
  };
};

/** The features' side of what people see, outside the features' own screens. */
export const loadFeatureViews = lazily<FeatureView[]>(() =>
  Promise.all(FEATURES.map(async ({ view }) => (await view?.()) ?? {})),
);
