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
    const letter = page.createRange();
    letter.setStart(node, left + next);
    letter.setEnd(node, left + next + 1);
    return letter;
  }
  return null;
};
