/** One view as React describes it to the native side. It never changes: React asks for copies. */
export type NativeView = {
  tag: number;
  /** "RCTVideo", "AndroidTextInput" and the like. */
  name: string;
  props: Readonly<Record<string, unknown>>;
  /** By which React knows the component that hears the view's events. */
  instance?: unknown;
  children: NativeView[];
};

/** The view itself and all below it, in the order in which they are drawn. */
export function* viewsIn(view: NativeView): Generator<NativeView> {
  yield view;
  for (const child of view.children) yield* viewsIn(child);
}

export const textOf = (view: NativeView) => [...viewsIn(view)].map(({ props }) => props.text ?? "").join("");
