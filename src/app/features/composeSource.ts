import type { Source } from "../../source/contract/Source";

declare const replaced: unique symbol;

/** A group whose members of these names take the place of an earlier group's. */
export type Replacing<Group, Name extends PropertyKey> = Group & { readonly [replaced]?: Name };

/** Says which of an earlier group's members this one replaces: any other member that two groups have is refused. */
export const replacing =
  <Name extends keyof Source>() =>
  <Group extends Pick<Source, Name>>(group: Group): Replacing<Group, Name> =>
    group;

type Replaced<Group> = Group extends { readonly [replaced]?: infer Name } ? Name : never;

/** The members that a later group has as well, without a word about it. */
type Doubled<Groups extends readonly object[], Held = never> = Groups extends readonly [
  infer First,
  ...infer Rest extends readonly object[],
]
  ? Exclude<keyof First & Held, Replaced<First> | typeof replaced> | Doubled<Rest, Held | keyof First>
  : never;

type Composed<Groups extends readonly object[]> = Groups extends readonly [
  infer First,
  ...infer Rest extends readonly object[],
]
  ? First & Composed<Rest>
  : unknown;

/** One object of all groups' members. */
export const composeSource = <const Groups extends readonly object[]>(
  ...groups: [Doubled<Groups>] extends [never] ? Groups : [`two groups have "${Doubled<Groups> & string}"`]
) => Object.assign({}, ...groups) as Composed<Groups>;
