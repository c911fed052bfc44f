/** The members that two groups have. */
type Doubled<Groups extends readonly object[], Held = never> = Groups extends readonly [
  infer First,
  ...infer Rest extends readonly object[],
]
  ? (keyof First & Held) | Doubled<Rest, Held | keyof First>
  : never;

type Composed<Groups extends readonly object[]> = Groups extends readonly [
  infer First,
  ...infer Rest extends readonly object[],
]
  ? First & Composed<Rest>
  : unknown;

/** One object of all groups' members. Groups that share one are refused, as the last would silently take its place. */
export const composeSource = <const Groups extends readonly object[]>(
  ...groups: [Doubled<Groups>] extends [never] ? Groups : [`two groups have "${Doubled<Groups> & string}"`]
) => Object.assign({}, ...groups) as Composed<Groups>;
