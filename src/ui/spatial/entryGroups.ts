import { type Control, ENTRY_GROUP } from "./controls";
import type { Edges } from "./score";

/** Something to move to: the first of its elements that can be reached takes the focus. */
export type Target = {
  box: Edges;
  landings: HTMLElement[];
};

const isSelected = (element: Element) => element.matches("[aria-selected='true'],[aria-current='true']");

/** Lets marked groups of choices compete as one box each, entered at what is selected in them. */
export const withEntryGroups = (controls: Control[], focused: Element): Target[] => {
  const alone: Target[] = [];
  const groups = new Map<Element, HTMLElement[]>();
  for (const { element, box } of controls) {
    const group = element.closest(ENTRY_GROUP);
    if (!group || group.contains(focused)) alone.push({ box, landings: [element] });
    else groups.set(group, [...(groups.get(group) ?? []), element]);
  }
  const entered = [...groups].map(([group, members]) => ({
    box: group.getBoundingClientRect(),
    landings: [...members.filter(isSelected), ...members],
  }));
  return [...alone, ...entered];
};
