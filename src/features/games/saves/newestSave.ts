import type { OwedRomSave } from "../../../source/contract/gameSaves";

type AccountSave = { updatedAt: number; data?: Uint8Array };

export const sameBytes = (one: Uint8Array, other: Uint8Array) =>
  one.length === other.length && one.every((byte, index) => byte === other[index]);

const growsFrom = (follows: OwedRomSave["follows"], { updatedAt, data }: AccountSave) =>
  follows instanceof Uint8Array ? data !== undefined && sameBytes(follows, data) : follows === updatedAt;

/**
 * Whether what this device kept is newer than what the account holds. Clocks of devices and servers differ, so what a
 * save grew from comes before the times.
 */
export const isNewest = ({ at, follows }: Pick<OwedRomSave, "at" | "follows">, account: AccountSave) =>
  growsFrom(follows, account) || at >= account.updatedAt;
