import { createQueue } from "../../lib/createQueue";
import { fromHex, toHex } from "../../lib/hex";
import { randomBytes } from "../../platform/crypto/randomBytes";
import type { TokenStore } from "../createTokenStore";
import { hashPin, pinRounds } from "./hashPin";
import { isPin, PIN_TRIES, waitAfter } from "./pinRules";

type ProfileLockRecord = {
  v: 1;
  salt: string;
  rounds: number;
  hash: string;
  /** Wrong tries since the last right one. */
  wrong: number;
  /** In milliseconds since the epoch; 0 without a wait. */
  waitUntil: number;
};

type PinCheck = { ok: true } | { ok: false; triesLeft: number; waitUntil: number | null };

type ProfileLockOptions = {
  storage: TokenStore;
  now?: () => number;
  rounds?: number;
};

const parseRecord = (text: string): ProfileLockRecord => {
  const record = JSON.parse(text);
  if (record?.v !== 1 || typeof record.hash !== "string") throw new Error("The PIN can't be read.");
  return record;
};

const sameText = (one: string, other: string) => {
  if (one.length !== other.length) return false;
  let difference = 0;
  for (let index = 0; index < one.length; index++) difference |= one.charCodeAt(index) ^ other.charCodeAt(index);
  return difference === 0;
};

/** Locks profiles behind PINs of four digits. It keeps a salted hash of each, and makes guessing slow. */
export const createProfileLock = ({ storage, now = Date.now, rounds = pinRounds() }: ProfileLockOptions) => {
  const inTurn = createQueue();

  const read = async (profileId: string) => {
    const text = await storage.get(profileId);
    return text === null ? null : parseRecord(text);
  };
  const write = (profileId: string, record: ProfileLockRecord) => storage.set(profileId, JSON.stringify(record));

  /** A clock that was set back would draw a wait out for as long: it begins again instead. */
  const readWithWait = async (profileId: string) => {
    const record = await read(profileId);
    if (!record) return null;
    const latest = now() + waitAfter(record.wrong);
    if (record.waitUntil <= latest) return record;
    const mended = { ...record, waitUntil: latest };
    await write(profileId, mended);
    return mended;
  };

  const isRight = async (pin: string, { salt, rounds, hash }: ProfileLockRecord) =>
    isPin(pin) && sameText(await hashPin(pin, fromHex(salt), rounds), hash);

  return {
    /** `lastKnown` counts while the record can't be read: a fault of the storage neither opens a profile nor locks one. */
    isLocked: async (profileId: string, lastKnown: boolean) => {
      try {
        return (await read(profileId)) !== null;
      } catch {
        return lastKnown;
      }
    },

    set: (profileId: string, pin: string) =>
      inTurn(async () => {
        if (!isPin(pin)) throw new Error("A PIN is 4 digits.");
        const salt = randomBytes(16);
        const hash = await hashPin(pin, salt, rounds);
        await write(profileId, { v: 1, salt: toHex(salt), rounds, hash, wrong: 0, waitUntil: 0 });
        const saved = await read(profileId).catch(() => null);
        if (saved?.hash !== hash) throw new Error("The PIN wasn't saved.");
      }),

    check: (profileId: string, pin: string) =>
      inTurn(async (): Promise<PinCheck> => {
        const record = await readWithWait(profileId);
        if (!record) return { ok: true };
        if (record.waitUntil > now()) return { ok: false, triesLeft: 0, waitUntil: record.waitUntil };
        if (await isRight(pin, record)) {
          if (record.wrong > 0) await write(profileId, { ...record, wrong: 0, waitUntil: 0 });
          return { ok: true };
        }
        const wrong = record.wrong + 1;
        const wait = waitAfter(wrong);
        const waitUntil = wait && now() + wait;
        await write(profileId, { ...record, wrong, waitUntil });
        return { ok: false, triesLeft: Math.max(0, PIN_TRIES - wrong), waitUntil: waitUntil || null };
      }),

    /** The end of a running wait, in milliseconds since the epoch. */
    waitUntil: (profileId: string) =>
      inTurn(async () => {
        const until = (await readWithWait(profileId))?.waitUntil ?? 0;
        return until > now() ? until : null;
      }),

    forget: (profileId: string) => inTurn(() => storage.remove(profileId)),
  };
};
