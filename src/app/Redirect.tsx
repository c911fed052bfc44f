import { useEffect, useEffectEvent } from "react";
import { useRouter } from "../navigation/Router";
import { HOME } from "../navigation/routes/Route";
import { ScreenLoading } from "./ScreenLoading";

/** A place that the app doesn't have leads home. */
export const Redirect = () => {
  const { navigate } = useRouter();
  const leave = useEffectEvent(() => navigate(HOME, { replace: true }));
  useEffect(() => leave(), []);
  return <ScreenLoading />;
};
