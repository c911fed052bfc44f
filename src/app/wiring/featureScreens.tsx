/*
 * Turns the `screens` of all features into one table from route name to a function that draws the
 * route. Should two features name the same route, the later one in `FEATURES` wins.
 */
import type { ReactElement } from "react";
import type { Route, RouteName } from "../../navigation/routes/Route";
import { lazyScreen } from "../lazyScreen";
import type { FeatureScreen } from "./Feature";
import { FEATURES } from "./features";

const drawn = ({ load, props, freshPer }: FeatureScreen<Route>) => {
  // Made once per screen, outside the function below. Made anew at each draw it would be another
  // component type to React, which would throw the screen's state away.
  const Screen = lazyScreen(load, (Screen) => Screen);
  // A changed key makes React mount the screen afresh. `["a", undefined]` becomes "a,", and
  // without `freshPer` there is no key, so new props reach the mounted screen.
  return (route: Route): ReactElement => <Screen key={freshPer?.(route).join()} {...props(route)} />;
};

/** How each route of a feature is drawn. */
export const featureScreens = Object.fromEntries(
  FEATURES.flatMap(({ screens = {} }) =>
    Object.entries(screens).map(([name, screen]) => [name, drawn(screen as unknown as FeatureScreen<Route>)]),
  ),
) as { [Name in RouteName]?: (route: Route) => ReactElement };
