import { useCallback, useEffect, useRef } from "react";
import type { Route } from "../navigation/Route";
import { useRouter } from "../navigation/Router";

/** The router's `navigate`, as a function that stays the same, so that a change of route redraws no card. */
export const useGoTo = () => {
  const { navigate } = useRouter();
  const latest = useRef(navigate);
  useEffect(() => {
    latest.current = navigate;
  });
  return useCallback((route: Route) => latest.current(route), []);
};
