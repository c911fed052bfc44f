import { type ComponentType, lazy } from "react";
import { ScreenUnavailable } from "./ScreenUnavailable";

/** A screen whose code is fetched when it is first drawn. */
export const lazyScreen = <Code, Props extends object>(
  load: () => PromiseLike<Code>,
  pick: (code: Code) => ComponentType<Props>,
) =>
  lazy<ComponentType<Props>>(
    () =>
      load().then(
        (code) => ({ default: pick(code) }),
        () => ({ default: ScreenUnavailable }),
      ) as Promise<{ default: ComponentType<Props> }>,
  );
