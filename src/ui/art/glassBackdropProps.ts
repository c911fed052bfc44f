/**
 * Both are optional: the iOS backdrop falls back to 24 and 18.
 */
export type GlassBackdropProps = { radius?: number; amount?: number };
