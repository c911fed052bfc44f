import { hostOf } from "./runtimeConfig";

const PRIVATE_V4 = /^(10|127|169\.254|192\.168|172\.(1[6-9]|2\d|3[01]))\.[\d.]+$/;
const PRIVATE_V6 = /^\[(::1\]|f[cd][\da-f]{2}:|fe[89ab][\da-f]:)/;
const HOME_NAME = /^[^.[]+$|\.(local|lan|home\.arpa)$/;

export const isHomeHost = (host: string) => [PRIVATE_V4, PRIVATE_V6, HOME_NAME].some((form) => form.test(host));

/** Browsers let secure pages reach the very device that they are shown on, also without encryption. */
export const isThisDevice = (address: string) => /^(127\.[\d.]+|\[::1\]|(.+\.)?localhost)$/.test(hostOf(address));
