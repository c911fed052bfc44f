import { Platform } from "react-native";
import { page } from "../../platform/page";

/** The browser and Tizen builds. */
export const isWeb = Platform.OS === "web";

export const isTizenBuild = () => typeof __VELMORIA_TIZEN__ !== "undefined" && __VELMORIA_TIZEN__ === true;

export const nativeTV = () => !isWeb && Platform.isTV === true;

export const onTV = () => nativeTV() || isTizenBuild();

/** Whether the keyboard covers nothing of the page, unlike where people touch the screen. A computer may lack a mouse. */
const atDesk = () => isWeb && page.matchMedia?.("(pointer: coarse)").matches === false;

/** Whether an app that nobody looks at may end without a word. A computer's browser tells each page that it closes. */
export const mayEndUnseen = () => isTizenBuild() || !atDesk();

/**
 * What Enter does in a field of one line. On phones it takes away the keyboard that covers the page; elsewhere the user
 * may type on, and a remote would lose its place.
 */
export const enterBehavior = () => (isTizenBuild() || atDesk() ? "submit" : "blurAndSubmit");
