import { type ComponentType, type ReactNode, useMemo } from "react";
import { ALONE, PlayerSurroundingsContext } from "../../features/player/surroundings";
import { FeaturePartsContext } from "../../navigation/parts/useFeatureParts";
import type { FeatureView } from "./Feature";

type FeatureProvidersProps = { views: readonly FeatureView[]; children: ReactNode };

const within = (inside: ReactNode, Provider: ComponentType<{ children: ReactNode }>) => <Provider>{inside}</Provider>;

/** Tells the player of all features. */
const PlayerSurroundingsProvider = ({ views, children }: FeatureProvidersProps) => {
  // biome-ignore lint/correctness/useHookAtTopLevel: the list stays the same for as long as the app runs
  const told = views.map(({ useInPlayer }) => useInPlayer?.());
  const surroundings = Object.assign({ ...ALONE }, ...told);
  return <PlayerSurroundingsContext value={surroundings}>{children}</PlayerSurroundingsContext>;
};

/** Gives all screens what features put into them, within the features' own providers. */
export const FeatureProviders = ({ views, children }: FeatureProvidersProps) => {
  const parts = useMemo(
    () => ({
      ...Object.assign({}, ...views.map((view) => view.parts)),
      titleMenuEntries: views.flatMap((view) => view.parts?.titleMenuEntries ?? []),
    }),
    [views],
  );
  const providers = views.flatMap(({ Provider = [] }) => Provider);
  const inner = <PlayerSurroundingsProvider views={views}>{children}</PlayerSurroundingsProvider>;
  return <FeaturePartsContext value={parts}>{providers.reduceRight(within, inner)}</FeaturePartsContext>;
};
