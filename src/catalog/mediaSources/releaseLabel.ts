const LONGEST = 40;

/** Where a release was taken from, the longer names before those that they begin with. */
const ORIGIN = /\b(REMUX|Blu-Ray|BluRay|BDRip|BRRip|WEB-DL|WEBDL|WEB-Rip|WEBRip|HDTV|DVDRip|HDRip|WEB)\b/i;

const PICTURE = /\b(\d{3,4}p|4K|UHD|[HX]\.?26[45]|HEVC|AV1|XviD)\b/i;

/** What a version was made from, and by whom: "WEBDL · GRP". */
export const releaseOf = (name: string) => [originIn(name), groupIn(name)].filter(Boolean).join(" · ");

/** Condenses a version's name to what tells releases apart: "WEBDL · GRP · 8.0 MBPS", "DIRECTOR'S CUT · 8.0 MBPS". */
export const releaseLabel = (name: string, bitrate: number, streamHost: string, isOneOfSeveral = false) => {
  const given = releaseOf(name) || (isOneOfSeveral && givenName(name));
  const label = [given, rateOf(name, bitrate)].filter(Boolean).join(" · ");
  if (given && label.length > LONGEST) return given;
  return (label || (bracketed(name) || hostName(streamHost) || name).toUpperCase()).slice(0, LONGEST);
};

const originIn = (name: string) =>
  (/〈([^〉]*)〉/.exec(name)?.[1]?.trim() || ORIGIN.exec(name)?.[1] || "").replaceAll("-", "").toUpperCase();

/** The "-GRP" behind what a release is made of. "Spider-Man", "WEB-DL" and "DTS-HD" only look the same. */
const groupIn = (name: string) => {
  const starts = [ORIGIN, PICTURE].map((word) => name.search(word)).filter((start) => start >= 0);
  if (starts.length === 0) return undefined;
  const make = name.slice(Math.min(...starts)).replace(/\b(WEB-DL|WEB-Rip|Blu-Ray|DTS-HD)\b/gi, "");
  return /-([a-z\d]{2,12})(?:\.[a-z\d]{2,4})?(?=\s|\]|$)/i.exec(make)?.[1]?.toUpperCase();
};

/** What is told of the picture beside the label. */
const TOLD = new RegExp(`${PICTURE.source}|\\b(DV|HDR(10)?)\\b\\+?`, "gi");

/** What people have called a version. Longer names are most often those of files. */
const givenName = (name: string) => {
  const given = name.replace(TOLD, "").replace(/\s+/g, " ").trim();
  return given.length <= LONGEST ? given.toUpperCase() : undefined;
};

const rateOf = (name: string, bitrate: number) => {
  const rate = bitrate > 0 ? (bitrate / 1_000_000).toFixed(1) : /([\d.]+)\s*[Mᴹ][bᵇ][pᵖ][sˢ]/.exec(name)?.[1];
  return rate && `${rate} MBPS`;
};

const bracketed = (name: string) => /\[([^\]\r\n]{1,12})\]/.exec(name)?.[1]?.trim();

const hostName = (host: string) => (isNamedHost(host) ? host : "");

/** Tells "media.example.org" from addresses and from machines of the home. */
const isNamedHost = (host: string) =>
  host.includes(".") && !host.includes(":") && !host.startsWith("[") && !/^\d{1,3}(\.\d{1,3}){3}$/.test(host);
