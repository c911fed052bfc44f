/**
 * Whether a read failed since there is nothing to read: it was deleted, or isn't open to this account. 400 is the answer
 * to an id that can't be one, as in a damaged link.
 */
export const isGone = (error: unknown) =>
  error instanceof Error && "status" in error && (error.status === 404 || error.status === 400);
