const rangeOf = (text: Text, index: number) => {
  const letter = text.ownerDocument.createRange();
  letter.setStart(text, index);
  letter.setEnd(text, index + 1);
  return letter;
};

const PICTURES = "img, svg, video, math";

/**
 * The first letter or picture from an element on: a section's box may begin at the foot of the page before its heading,
 * and what a link names is often empty.
 */
export const firstSeen = (page: Document, element: Element): Range | Element => {
  const nodes = page.createTreeWalker(page.body, NodeFilter.SHOW_ELEMENT + NodeFilter.SHOW_TEXT);
  nodes.currentNode = element;
  for (let node: Node | null = element; node; node = nodes.nextNode()) {
    const isText = node.nodeType === Node.TEXT_NODE;
    const letter = isText ? (node as Text).data.search(/\S/) : -1;
    const found =
      letter >= 0 ? rangeOf(node as Text, letter) : !isText && (node as Element).matches(PICTURES) && (node as Element);
    if (found && found.getClientRects().length > 0) return found;
  }
  return element;
};

/** How much of a chapter's text stands before this point. */
export const shareBefore = (page: Document, { startContainer, startOffset }: Range) => {
  const before = page.createRange();
  before.selectNodeContents(page.body);
  const all = before.toString().length;
  before.setEnd(startContainer, startOffset);
  return all > 0 ? before.toString().length / all : 0;
};

/** The letter that so much of a chapter's text stands before; nothing in one without text. */
export const letterAt = (page: Document, share: number): Range | null => {
  const texts = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT);
  const whole = page.createRange();
  whole.selectNodeContents(page.body);
  let left = Math.round(share * whole.toString().length);
  while (texts.nextNode()) {
    const node = texts.currentNode as Text;
    // White space may take no room, and so stands on no page.
    const next = left < node.length ? node.data.slice(left).search(/\S/) : -1;
    if (next < 0) {
      left = Math.max(left - node.length, 0);
      continue;
    }
    return rangeOf(node, left + next);
  }
  return null;
};
