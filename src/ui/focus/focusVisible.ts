type PageElement = { matches(selector: string): boolean };

/**
 * Whether the focus on this element should be seen: it came by keyboard, remote or program, not by a click.
 * TV browsers that can't tell have no pointer either.
 */
export const focusVisible = (element: PageElement) => {
  try {
    return element.matches(":focus-visible");
  } catch {
    return true;
  }
};
