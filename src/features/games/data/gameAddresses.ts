const IGDB_IMAGE = /\/games\/igdb\/image\/[a-z\d_]+\/([A-Za-z\d]+)\.jpg$/;

type ImageSize = "cover_big" | "720p" | "1080p" | "screenshot_big";

/** The picture's id in an address of the plugin's picture service. */
export const igdbImageId = (url: string | undefined) => IGDB_IMAGE.exec(url ?? "")?.[1];

/** The emulator's page answers only the origin that its address names. */
export const withAppOrigin = (url: string | undefined, origin: string) =>
  !url || /[?&]appOrigin=/.test(url)
    ? url
    : `${url}${url.includes("?") ? "&" : "?"}appOrigin=${encodeURIComponent(origin)}`;

/** `base` is the plugin's address; `appOrigin` that of the app's page, where it is one. */
export const createGameAddresses = (base: string, appOrigin: string | undefined) => {
  const absolute = <Url extends string | undefined>(url: Url) => (url?.startsWith("/") ? base + url : url) as Url;
  return {
    absolute,
    igdbImage: (size: ImageSize, id: string | undefined) =>
      id ? `${base}/games/igdb/image/${size}/${id}.jpg` : undefined,
    romPlayUrl: (url: string | undefined) =>
      appOrigin === undefined ? absolute(url) : withAppOrigin(absolute(url), appOrigin),
  };
};

export type GameAddresses = ReturnType<typeof createGameAddresses>;
