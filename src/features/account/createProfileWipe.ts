import type { PageStorage } from "../../platform/storage/types";
import { ownerOf } from "../../session/ownerKey";
import type { QueryStore } from "../../source/contract/Source";
import { forgetOpened } from "../../source/openedBefore";
import type { DataOwner } from "../../source/ownedDocuments";
import { forgetOwnedDocuments } from "./forgetOwnedDocuments";

/** What a feature keeps on the device for each user; `what` names one piece of it, as "a download". */
export type OwnedData = { what: string; forget(owner: DataOwner): Promise<unknown> };

type ProfileWipeOptions = { queryStore?: QueryStore; pageStorage?: PageStorage; ownedData?: readonly OwnedData[] };

/** Removes what the device keeps of a user. What can't be removed doesn't hold up the rest. */
export const createProfileWipe = ({ queryStore, pageStorage, ownedData = [] }: ProfileWipeOptions) => {
  const kept: OwnedData[] = [
    ...ownedData,
    { what: "opened pages", forget: forgetOpened },
    { what: "saved screens", forget: async ({ serverUrl, userId }) => queryStore?.clear(ownerOf(serverUrl, userId)) },
  ];
  return async (owner: DataOwner) => {
    for (const { what, forget } of kept) {
      await forget(owner).catch(() => console.warn(`Profiles: couldn't remove ${what} of a removed profile.`));
    }
    forgetOwnedDocuments(pageStorage, owner);
  };
};
