import { useEffect, useEffectEvent } from "react";
import { HOME, type Route } from "../navigation/Route";
import { useRouter } from "../navigation/Router";
import { ScreenLoading } from "./ScreenLoading";

/** In a place that the app doesn't have yet: whoever looked for their account finds the profiles, all others home. */
export const LeadOn = ({ from }: { from: Route }) => {
  const { navigate } = useRouter();
  const leave = useEffectEvent(() =>
    navigate(from.name === "settings" ? { name: "profiles" } : HOME, { replace: true }),
  );
  useEffect(() => leave(), []);
  return <ScreenLoading />;
};
