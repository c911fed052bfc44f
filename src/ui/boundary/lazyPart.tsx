import { type ComponentType, type FunctionComponent, useEffect, useState } from "react";
import { lazily } from "../../lib/lazily";
import { tryAgain } from "../../lib/tryAgain";

const PAUSES_MS = [2000, 5000, 15_000, 60_000];

/**
 * A part whose code is fetched when it is first drawn. Until then there is nothing in its place. What fails is tried
 * again for a while, and whenever the part is drawn anew: React's own `lazy` would keep the failure.
 */
export const lazyPart = <Name extends string, Props extends object>(
  load: () => Promise<{ [Part in Name]: ComponentType<Props> }>,
  name: Name,
): FunctionComponent<Props> => {
  let Part: ComponentType<Props> | undefined;
  const fetchPart = lazily(async () => {
    Part = (await load())[name];
  });
  return (props) => {
    const [isThere, setThere] = useState(Part !== undefined);
    useEffect(() => {
      if (isThere) return;
      let isWanted = true;
      tryAgain(fetchPart, { pausesMs: PAUSES_MS, mayPass: () => isWanted }).then(
        () => setThere(true),
        () => {},
      );
      return () => {
        isWanted = false;
      };
    }, [isThere]);
    return isThere && Part ? <Part {...props} /> : null;
  };
};
