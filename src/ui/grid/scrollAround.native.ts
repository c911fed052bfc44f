/** A native page is scrolled by the frame that draws it. */
export const scrollAround = (_part: unknown, _by: number) => {};
