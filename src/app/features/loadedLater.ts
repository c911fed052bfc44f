import { lazily } from "../../lib/lazily";

type Answering<Group> = { [Name in keyof Group]: (...values: never[]) => Promise<unknown> };

/** Operations whose code is loaded at the first call, so that the app's start doesn't grow with them. */
export const loadedLater = <Group extends Answering<Group>>(
  names: Record<keyof Group, true>,
  load: () => Promise<Group>,
): Group => {
  // Without a connection the code may be missing now, and there at the next call.
  const group = lazily(load);
  const ask =
    (name: keyof Group) =>
    async (...values: never[]) =>
      (await group())[name](...values);
  return Object.fromEntries(Object.keys(names).map((name) => [name, ask(name as keyof Group)])) as Group;
};
