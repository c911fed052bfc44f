/**
 * The form of the records that a device keeps for its next start. Raise it with every change of the contract that
 * screens couldn't draw the old records by: these are dropped then, and asked for anew.
 */
export const KEPT_FORM = 2;

/** Whether something kept is of today's form. */
export const isKeptForm = (kept: unknown) => (kept as { form?: unknown } | null)?.form === KEPT_FORM;
