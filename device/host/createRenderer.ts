import type { Run } from "./AppCalls";
import { type NativeView, viewsIn } from "./NativeView";
import { type Frame, placeViews } from "./placeViews";

type EventHandler = (instance: unknown, type: string, event: object) => void;

const NOWHERE: Frame = { x: 0, y: 0, width: 0, height: 0 };
const DISCRETE = 1;

/**
 * What draws on a device. React hands over a whole tree of views with each change; this keeps the last one, gives its
 * views a place, and tells the app of their sizes and of what happens to them.
 */
export const createRenderer = ({ window, run }: { window: { width: number; height: number }; run: Run }) => {
  let handle: EventHandler = () => {};
  let root: NativeView = { tag: 1, name: "Root", props: {}, children: [] };
  let frames = new Map<number, Frame>();
  let priority = 0;
  let rests = false;
  /** What React has drawn while the views rested. */
  let waiting: NativeView[] | undefined;

  const frameOf = (view?: NativeView) => (view && frames.get(view.tag)) ?? NOWHERE;

  /** The property `onLayout` hears "topLayout". */
  const send = (view: NativeView, type: string, event: object = {}) =>
    run(() => {
      priority = DISCRETE;
      handle(view.instance, type, { target: view.tag, timeStamp: performance.now(), ...event });
      priority = 0;
    });

  const tellSizes = (before: ReadonlyMap<number, Frame>) => {
    for (const view of [...viewsIn(root)]) {
      const frame = frameOf(view);
      const old = before.get(view.tag);
      if (old?.width === frame.width && old.height === frame.height) continue;
      if (view.props.onLayout) send(view, "topLayout", { layout: frame });
      // Draws nothing before it knows the insets.
      if (view.name === "RNCSafeAreaProvider") {
        send(view, "topInsetsChange", { insets: { top: 24, right: 0, bottom: 0, left: 0 }, frame });
      }
    }
  };

  /** What the app can ask of a view that it holds a ref to. */
  const refs = {
    measure: (view: NativeView, answer: (...place: number[]) => void) => {
      const { x, y, width, height } = frameOf(view);
      run(() => answer(x, y, width, height, x, y));
    },
    measureInWindow: (view: NativeView, answer: (...place: number[]) => void) => {
      const { x, y, width, height } = frameOf(view);
      run(() => answer(x, y, width, height));
    },
    measureLayout: (view: NativeView, within: NativeView, _fail: unknown, answer: (...place: number[]) => void) => {
      const { x, y, width, height } = frameOf(view);
      run(() => answer(x - frameOf(within).x, y - frameOf(within).y, width, height));
    },
    getBoundingClientRect: (view: NativeView) => {
      const { x, y, width, height } = frameOf(view);
      return [x, y, width, height];
    },
    linkRootNode: () => root,
    setNativeProps: () => {},
  };

  const withProps = (view: NativeView, props: object): NativeView => ({ ...view, props: { ...view.props, ...props } });

  const show = (children: NativeView[]) => {
    const before = frames;
    root = { ...root, children };
    frames = placeViews(root, window);
    setImmediate(tellSizes, before);
  };

  const manager = {
    ...refs,
    createNode: (tag: number, name: string, _root: number, props: object | null, instance: unknown): NativeView => ({
      tag,
      name,
      props: { ...props },
      instance,
      children: [],
    }),
    cloneNode: (view: NativeView) => ({ ...view, children: [...view.children] }),
    cloneNodeWithNewChildren: (view: NativeView) => ({ ...view, children: [] }),
    cloneNodeWithNewProps: withProps,
    cloneNodeWithNewChildrenAndProps: (view: NativeView, props: object) => ({
      ...withProps(view, props),
      children: [],
    }),
    appendChild: (parent: NativeView, child: NativeView) => void parent.children.push(child),
    createChildSet: (): NativeView[] => [],
    appendChildToSet: (set: NativeView[], child: NativeView) => void set.push(child),
    completeRoot: (_root: number, children: NativeView[]) => {
      if (rests) waiting = children;
      else show(children);
    },
    registerEventHandler: (handler: EventHandler) => {
      handle = handler;
    },
    dispatchCommand: () => {},
    setIsJSResponder: () => {},
    sendAccessibilityEvent: () => {},
    unstable_DefaultEventPriority: 0,
    unstable_DiscreteEventPriority: DISCRETE,
    unstable_ContinuousEventPriority: 2,
    unstable_IdleEventPriority: 3,
    unstable_getCurrentEventPriority: () => priority,
  };

  return {
    manager,
    refs,
    send,
    views: () => viewsIn(root),
    /** As Android's views do while nobody looks at the app. */
    rest: (resting: boolean) => {
      rests = resting;
      if (!rests && waiting) show(waiting);
      waiting = undefined;
    },
    /** What a module does to a view by its tag, past React. */
    change: (tag: number, props: object) => {
      for (const view of viewsIn(root)) if (view.tag === tag) Object.assign(view.props, props);
    },
  };
};
