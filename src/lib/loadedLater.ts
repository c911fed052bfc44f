import { lazily } from "./lazily";

type Answering<Group> = { [Name in keyof Group]: (...values: never[]) => Promise<unknown> };

/**
 * Operations whose code is loaded at the first call, so that the app's start doesn't grow with them. Until then only
 * `names` tells which there are: the types refuse a list that lacks one.
 */
export const loadedLater = <Group extends Answering<Group>>(
  names: Record<keyof Group, true>,
  load: () => Promise<Group>,
): Group => {
  let loaded: Group | undefined;
  // Without a connection the code may be missing now, and there at the next call.
  const group = lazily(async () => {
    loaded = await load();
    return loaded;
  });
  // What is loaded is asked at once: a moment later, somebody else may be signed in.
  const ask =
    (name: keyof Group) =>
    async (...values: never[]) =>
      (loaded ?? (await group()))[name](...values);
  return Object.fromEntries(Object.keys(names).map((name) => [name, ask(name as keyof Group)])) as Group;
};
