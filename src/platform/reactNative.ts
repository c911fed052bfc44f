// React Native as the page's sources see it.
import { StyleSheet as PageStyleSheet } from "react-native-web";
import { idle } from "./idle";

export * from "react-native-web";

type Styles = Record<string, object>;

const AFTER_START_MS = 3000;
/** With each change of its rules, a browser looks at the whole page again. */
const SHEETS_AT_ONCE = 20;

const waiting: (() => unknown)[] = [];

const makeSome = () => {
  for (const make of waiting.splice(0, SHEETS_AT_ONCE)) make();
  if (waiting.length > 0) idle(makeSome);
};

/**
 * Turns styles into the page's rules when one of them is first drawn by, or once the app has started. The toolkit does
 * so at once, and most of the app's styles belong to screens that aren't shown then.
 */
const create = (styles: Styles): Styles => {
  let made: Styles | undefined;
  const make = () => {
    made ??= PageStyleSheet.create(styles) as Styles;
    return made;
  };
  if (waiting.length === 0) setTimeout(() => idle(makeSome), AFTER_START_MS);
  waiting.push(make);

  const ready: Styles = {};
  for (const name of Object.keys(styles)) {
    Object.defineProperty(ready, name, { get: () => make()[name], enumerable: true });
  }
  return ready;
};

export const StyleSheet = { ...PageStyleSheet, create };
