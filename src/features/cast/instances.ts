/** The one cast state of the running app. */
import { tabStorage } from "../../platform/storage/tabStorage";
import { createCastStore } from "./createCastStore";

export const cast = createCastStore(tabStorage());
export const { useCast, openPicker, closePicker, closeNotice } = cast;
