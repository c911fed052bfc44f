/** The one cast state of the running app. */
import { createCastStore } from "./createCastStore";

export const cast = createCastStore();
export const { useCast, openPicker, closePicker, closeNotice } = cast;
