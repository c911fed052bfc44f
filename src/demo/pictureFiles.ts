import { buildBooks } from "./books/buildBooks";
import { buildCatalog } from "./catalog/buildCatalog";
import { buildAlbums } from "./music/buildAlbums";

/** The file names of all pictures that the demo can show. */
export const pictureFiles = () => {
  const names = new Set<string>();
  const art = (fileName: string) => {
    names.add(fileName);
    return fileName;
  };
  buildCatalog(art);
  buildAlbums(art);
  buildBooks(art);
  return [...names];
};
