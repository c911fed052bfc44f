const TOKEN_KEYS = ["api_key", "apikey", "x-emby-token", "token"];

/** Whether a query key of a media address holds an access token. */
export const isSensitiveMediaQueryKey = (name: string): boolean => TOKEN_KEYS.includes(name.trim().toLowerCase());
