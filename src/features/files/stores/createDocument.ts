import { createQueue } from "../../../lib/createQueue";
import type { KeyValueStorage } from "../../../platform/storage/types";

type Save<Value> = (next: Value) => Promise<void>;

/** One JSON document of the device. What is done with it happens in turn, so that no change is lost to another. */
export const createDocument = <Value>(
  storage: KeyValueStorage,
  key: string,
  /** Makes sense of whatever is stored, also of nothing. */
  read: (stored: unknown) => Value,
) => {
  const inTurn = createQueue();
  const readText = async () => storage.getItem(key);

  const load = async () => {
    // What can't be read counts as empty, and the next change replaces it: worth a second try.
    const text = await readText()
      .catch(readText)
      .catch(() => null);
    try {
      return read(JSON.parse(text ?? "null"));
    } catch {
      return read(null);
    }
  };
  const save: Save<Value> = async (next) => storage.setItem(key, JSON.stringify(next));

  return {
    read: () => inTurn(load),
    use: <Result>(task: (value: Value, save: Save<Value>) => Promise<Result>) =>
      inTurn(async () => task(await load(), save)),
  };
};
