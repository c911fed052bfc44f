import { buildCatalog } from "./catalog/buildCatalog";

/** The file names of all pictures that the demo can show. */
export const pictureFiles = () => {
  const names = new Set<string>();
  const art = (fileName: string) => {
    names.add(fileName);
    return fileName;
  };
  buildCatalog(art);
  return [...names];
};
