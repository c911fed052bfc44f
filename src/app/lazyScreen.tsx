import { type ComponentType, lazy } from "react";
import { ScreenUnavailable } from "./ScreenUnavailable";

/** A screen whose code is fetched when it is first drawn. */
export const lazyScreen = <Name extends string, Props extends object>(
  load: () => Promise<{ [Screen in Name]: ComponentType<Props> }>,
  name: Name,
) =>
  lazy<ComponentType<Props>>(async () => {
    try {
      return { default: (await load())[name] };
    } catch {
      return { default: ScreenUnavailable };
    }
  });
