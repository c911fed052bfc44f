import { createQueue } from "../../../lib/createQueue";
import type { OwnerKey } from "../../../session/ownerKey";

type Lane = { owner: OwnerKey; romId: string; kind: string };

/**
 * Uploads of one save go one after another, so that an old one that was on its way never arrives after a new one. Those
 * of other saves don't wait for them: a resume point may take long.
 */
export const createSaveLanes = () => {
  const lanes = new Map<string, ReturnType<typeof createQueue>>();
  return <Result>({ owner, romId, kind }: Lane, task: () => Promise<Result>): Promise<Result> => {
    const key = `${owner}|${romId}|${kind}`;
    const queue = lanes.get(key) ?? createQueue();
    lanes.set(key, queue);
    return queue(task);
  };
};

export type SaveLanes = ReturnType<typeof createSaveLanes>;
