// The first match counts: a TV also says "android", an iPad "mac os x".
const KINDS: [pattern: RegExp, kind: string][] = [
  [/smart-?tv|tizen|webos|android tv|aft[a-z]|bravia|crkey/, "TV"],
  [/ipad/, "iPad"],
  [/iphone|ipod/, "iPhone"],
  [/android/, "Android"],
  [/windows/, "Windows"],
  [/mac os x|macintosh/, "Mac"],
  [/cros/, "ChromeOS"],
  [/linux/, "Linux"],
];

export const describeWebDevice = (userAgent: string) => {
  const agent = userAgent.toLowerCase();
  const kind = KINDS.find(([pattern]) => pattern.test(agent))?.[1];
  return kind ? `Velmoria Web (${kind})` : "Velmoria Web";
};
