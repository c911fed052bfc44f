import { useEffect, useState } from "react";
import type { Source } from "../../../source/contract/Source";
import { useSource } from "../../../source/SourceProvider";

const readPosters = async (source: Source) => {
  const titles = [...(await source.getLibrary("movie")), ...(await source.getLibrary("series"))];
  return titles.flatMap(({ poster }) => (poster ? [poster] : []));
};

/**
 * The posters of the library that was open when the screen came up, films first. They are read once: whoever signs in is
 * about to leave, and home's own reads come first.
 */
export const usePosters = () => {
  const source = useSource();
  const [isOpen] = useState(() => source.getSession() !== null);
  const [posters, setPosters] = useState<readonly string[]>([]);
  useEffect(() => {
    if (!isOpen) return;
    let current = true;
    readPosters(source).then(
      (read) => current && setPosters(read),
      () => {}, // an empty wall is as good
    );
    return () => {
      current = false;
    };
  }, [source, isOpen]);
  return posters;
};
