/**
 * On native, scrolling takes no width from a page's layout.
 */
export const scrollBarWidth = () => 0;
