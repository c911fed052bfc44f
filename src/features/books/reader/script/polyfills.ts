// What the engine calls and televisions of 2022 don't have.

const define = (target: object, name: string, value: unknown) => {
  // What the browser has itself, even by inheritance, is kept. Properties defined this way aren't
  // enumerable, so a for-in loop over an array doesn't meet them.
  if (!(name in target)) Object.defineProperty(target, name, { value, writable: true, configurable: true });
};

function at<Item>(this: ArrayLike<Item>, index: number) {
  // In a list of three, -1 reads index 2, and -4 reads index -1, which gives undefined.
  return this[index < 0 ? this.length + index : index];
}
function replaceChildren(this: ParentNode & Node, ...nodes: (Node | string)[]) {
  while (this.lastChild) this.removeChild(this.lastChild);
  this.append(...nodes);
}
function findLastIndex<Item>(this: Item[], test: (item: Item, index: number) => boolean) {
  // Runs from the end, so the first match is the last in the list.
  for (let index = this.length - 1; index >= 0; index -= 1) if (test(this[index]!, index)) return index;
  return -1;
}
const groupToMap = <Key, Item>(items: Iterable<Item>, keyOf: (item: Item, index: number) => Key) => {
  const groups = new Map<Key, Item[]>();
  let index = 0;
  for (const item of items) {
    const key = keyOf(item, index++);
    // Groups stand in the order in which their keys first appear, and items keep theirs within a
    // group.
    groups.set(key, [...(groups.get(key) ?? []), item]);
  }
  return groups;
};

define(Array.prototype, "at", at);
define(Array.prototype, "findLastIndex", findLastIndex);
for (const type of [Element, Document, DocumentFragment]) define(type.prototype, "replaceChildren", replaceChildren);
define(Map, "groupBy", groupToMap);
define(Object, "groupBy", <Item>(items: Iterable<Item>, keyOf: (item: Item, index: number) => PropertyKey) =>
  Object.fromEntries(groupToMap(items, keyOf)),
);
