/** A line's parts, without those that are missing. */
export const line = (...parts: readonly (string | false | null | undefined)[]) => parts.filter(Boolean).join(" · ");
