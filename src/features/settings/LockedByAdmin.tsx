import type { ReactNode } from "react";
import type { Locks } from "../../source/contract/settings";
import { locksQuery } from "../../source/locksQuery";
import { useQuery } from "../../source/query/useQuery";
import { Lockable } from "../../ui/forms/Lockable";

type LockedByAdminProps = { lock: Exclude<keyof Locks, "streamingQualityDefault">; children: ReactNode };

/** Settings that the administrator can fix for everybody. */
export const LockedByAdmin = ({ lock, children }: LockedByAdminProps) => (
  <Lockable locked={useQuery(locksQuery).data?.[lock]}>{children}</Lockable>
);
