import type { ReactNode } from "react";
import type { Locks } from "../../source/contract/settings";
import { query } from "../../source/query/query";
import { useQuery } from "../../source/query/useQuery";
import { Lockable } from "../../ui/forms/Lockable";

const locksQuery = query({ key: "locks", load: (source) => source.getLocks() });

/** What the administrator has fixed for the signed-in user; absent while it loads, when nothing is locked. */
export const useLocks = () => useQuery(locksQuery).data;

type LockedByAdminProps = {
  lock: Exclude<keyof Locks, "ownLanguages" | "streamingQualityDefault">;
  children: ReactNode;
};

/** Settings that the administrator can fix for everybody. */
export const LockedByAdmin = ({ lock, children }: LockedByAdminProps) => (
  <Lockable locked={useLocks()?.[lock]}>{children}</Lockable>
);
