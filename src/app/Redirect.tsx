import { useEffect, useEffectEvent } from "react";
import { useRouter } from "../navigation/Router";
import { HOME, type Route, type RouteName } from "../navigation/routes/Route";
import { ScreenLoading } from "./ScreenLoading";

/** In a place that the app doesn't have yet: whoever looked for their account finds the profiles, all others home. */
export const Redirect = ({ from: { name } }: { from: Route }) => {
  const { navigate } = useRouter();
  const leave = useEffectEvent((place: RouteName) =>
    navigate(place === "settings" ? { name: "profiles" } : HOME, { replace: true }),
  );
  useEffect(() => leave(name), [name]);
  return <ScreenLoading />;
};
