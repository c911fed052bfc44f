import { type ComponentType, type FunctionComponent, lazy, Suspense } from "react";

const Nothing = () => null;

/** A part whose code is fetched when it is first drawn. Until then, and when that fails, there is nothing in its place. */
export const lazyPart = <Name extends string, Props extends object>(
  load: () => Promise<{ [Part in Name]: ComponentType<Props> }>,
  name: Name,
): FunctionComponent<Props> => {
  const Part = lazy<ComponentType<Props>>(() =>
    load().then(
      (loaded) => ({ default: loaded[name] }),
      () => ({ default: Nothing }),
    ),
  );
  return (props) => (
    <Suspense fallback={null}>
      <Part {...props} />
    </Suspense>
  );
};
