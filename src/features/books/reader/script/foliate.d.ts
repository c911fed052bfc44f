// What is used of the library, which has no types of its own.
declare module "foliate-js/epub.js" {
  export type TocItem = { label?: string; href?: string; subitems?: TocItem[] | null };
  export type Section = {
    id: string;
    size: number;
    linear?: string | null;
    /** Makes a link of this chapter one of the book. */
    resolveHref(href: string): string;
  };
  export type Target = { index: number; anchor?: (page: Document) => Range | Element | number | null };

  type Archive = {
    loadText: (name: string) => string | null;
    loadBlob: (name: string) => Blob;
    getSize: (name: string) => number;
    sha1: (text: string) => Uint8Array;
  };
  export class EPUB {
    constructor(archive: Archive);
    init(): Promise<this>;
    sections: Section[];
    toc?: TocItem[] | null;
    /** What the book's list names. More may be added. */
    resources: { manifest: { href: string; mediaType: string }[] };
    /** Which way the pages lie. */
    dir?: string | null;
    isExternal(href: string): boolean;
    rendition?: { layout?: string; spread?: string };
    resolveHref(href: string): Target | null;
  }
}
declare module "foliate-js/paginator.js";
declare module "foliate-js/fixed-layout.js";
