import type { FileSaver } from "./types";

/** How long a browser may take to begin with bytes that it was handed. */
const RELEASE_MS = 5000;

const createWebSaver = (page: Document): FileSaver => {
  const save = (url: string, name = "") => {
    const link = page.createElement("a");
    link.href = url;
    link.download = name;
    link.rel = "noopener noreferrer";
    link.style.display = "none";
    page.body.append(link);
    try {
      link.click();
    } finally {
      link.remove();
    }
  };
  return {
    save,
    saveBytes(bytes, name) {
      const url = URL.createObjectURL(new Blob([bytes as Uint8Array<ArrayBuffer>]));
      save(url, name);
      setTimeout(() => URL.revokeObjectURL(url), RELEASE_MS);
    },
  };
};

const onTelevision = () => typeof __VELMORIA_TIZEN__ !== "undefined" && __VELMORIA_TIZEN__ === true;

/** Only pages can hand files over, and on a television nobody has a place for them. */
export const fileSaver = (): FileSaver | undefined =>
  typeof document === "undefined" || onTelevision() ? undefined : createWebSaver(document);
