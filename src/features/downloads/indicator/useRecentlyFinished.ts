import { useEffect, useRef, useState } from "react";
import { useDownloads } from "../../../source/deviceDownloads/DownloadsProvider";
import { isActiveDownload } from "../progress/overallProgress";

const idOf = ({ id }: { id: string }) => id;

/** The downloads that have finished since this was shown and that nobody has looked at yet. */
export const useRecentlyFinished = () => {
  const active = useDownloads((items) => items.filter(isActiveDownload).map(idOf));
  const ready = useDownloads((items) => items.filter(({ state }) => state === "done").map(idOf));
  const before = useRef<readonly string[]>([]);
  const [recent, setRecent] = useState<readonly string[]>([]);

  useEffect(() => {
    // One that was deleted isn't ready.
    const finished = before.current.filter((id) => !active.includes(id) && ready.includes(id));
    before.current = active;
    if (finished.length > 0) setRecent((held) => [...new Set([...held, ...finished])]);
  }, [active, ready]);

  return { recent, forget: () => setRecent([]) };
};
