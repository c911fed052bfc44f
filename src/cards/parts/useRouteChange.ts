import { useEffect, useEffectEvent, useRef } from "react";
import { useRouter } from "../../navigation/Router";

/** For what floats above one page and has no place on the next. */
export const useRouteChange = (onChange: () => void) => {
  const { route } = useRouter();
  const last = useRef(route);
  const changed = useEffectEvent(onChange);
  useEffect(() => {
    if (route === last.current) return;
    last.current = route;
    changed();
  }, [route]);
};
