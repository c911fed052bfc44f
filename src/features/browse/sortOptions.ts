/**
 * The orders a list of titles can be sorted by; `as const` keeps each value as a literal type.
 */
export const SORT_OPTIONS = [
  { value: "rating", label: "Top rated" },
  { value: "year", label: "Newest" },
  { value: "az", label: "A–Z" },
] as const;
