/**
 * Adds newer methods of lists, strings and objects wherever the running engine lacks them.
 * Importing the module is enough, since its last statement installs them; a second call finds the
 * names taken and changes nothing. The methods work through `this`, so arrays and typed arrays
 * share them.
 */
type List = { [place: number]: unknown; length: number; slice(): unknown[] };

const placeOf = ({ length }: List, index: number) => {
  // NaN counts as 0. In a list of 5, -1.7 becomes -1 and then place 4, while -7 ends at -2,
  // outside the list.
  const place = Math.trunc(index) || 0;
  return place < 0 ? length + place : place;
};

function findLastIndex(this: List, test: (value: unknown, place: number, list: List) => unknown, self?: unknown) {
  let place = this.length - 1;
  // Ends at -1 when nothing fits or the list is empty, so `findLast` then reads undefined.
  while (place >= 0 && !test.call(self, this[place], place, this)) place -= 1;
  return place;
}

/** What lists of bytes have, too. */
const ofLists = {
  at(this: List, index: number) {
    return this[placeOf(this, index)];
  },
  findLastIndex,
  findLast(this: List, ...test: Parameters<typeof findLastIndex>) {
    return this[findLastIndex.apply(this, test)];
  },
  toReversed(this: List) {
    return this.slice().reverse();
  },
  toSorted(this: List, compare?: (one: unknown, other: unknown) => number) {
    // Without `compare`, arrays sort as text, 10 before 9, and typed arrays by number.
    return this.slice().sort(compare);
  },
  with(this: List, index: number, value: unknown) {
    const place = placeOf(this, index);
    if (place < 0 || place >= this.length) throw new RangeError("Invalid index");
    const copy = this.slice();
    copy[place] = value;
    return copy;
  },
};

const ofArrays = {
  toSpliced(this: unknown[], ...change: Parameters<unknown[]["splice"]>) {
    const copy = this.slice();
    copy.splice(...change);
    return copy;
  },
};

/**
 * The object comes in as the first argument, so one without a prototype works too.
 */
const hasOwn = Function.prototype.call.bind(Object.prototype.hasOwnProperty);

const give = (owner: object, methods: object) => {
  for (const [name, value] of Object.entries(methods)) {
    // Defined this way the method isn't enumerable: a plain assignment would show up in every
    // `for...in` over an array.
    if (!(name in owner)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
  }
};

/**
 * What the app may use of the language (`lib` in `tsconfig.json`), and televisions of 2022, tablets as old and others'
 * browsers lack.
 */
export const completeLanguage = () => {
  give(Array.prototype, { ...ofLists, ...ofArrays });
  // The prototype that all typed arrays share, not that of `Uint8Array` alone.
  give(Object.getPrototypeOf(Uint8Array.prototype), ofLists);
  give(String.prototype, { at: ofLists.at });
  give(Object, { hasOwn });
};

completeLanguage();
