/*
 * Wraps a Source in a Proxy that reports promises returned by its methods, while callers receive
 * the very same answers. The wrapped Source stays reachable through a private symbol, which serves
 * both to unwrap it and to avoid wrapping twice.
 */
import type { Source } from "./contract/Source";

const raw = Symbol("the Source behind a tracked one");

type Tracked = Source & { [raw]?: Source };

/** The Source without the wrapper that `trackSource` gave it. */
export const untracked = (source: Source): Source => (source as Tracked)[raw] ?? source;

const isPending = (value: unknown): value is Promise<unknown> =>
  typeof (value as Promise<unknown> | null | undefined)?.then === "function";

/** The same Source, with `onPending` told of every answer that is still on its way. */
export const trackSource = (source: Source, onPending: (answer: Promise<unknown>) => void): Source => {
  // A Source that is already tracked keeps its first `onPending`; the one given here is ignored.
  if ((source as Tracked)[raw]) return source;
  const wrappers = new Map<PropertyKey, { operation: unknown; wrapper: unknown }>();

  return new Proxy(source, {
    get(target, name) {
      if (name === raw) return target;
      const operation = Reflect.get(target, name);
      if (typeof operation !== "function") return operation;
      const known = wrappers.get(name);
      // Handing out the same wrapper keeps a method's identity stable between reads. If the member
      // was replaced meanwhile, the operations differ and a new wrapper is made.
      if (known && known.operation === operation) return known.wrapper;
      const wrapper = (...values: unknown[]) => {
        // `this` is the plain target, so calls that a method makes on its own Source bypass the
        // proxy and aren't reported as well.
        const answer = Reflect.apply(operation, target, values);
        if (isPending(answer)) onPending(answer);
        return answer;
      };
      wrappers.set(name, { operation, wrapper });
      return wrapper;
    },
  });
};
