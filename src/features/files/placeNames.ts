// What the `place` of the route "files" can be, beside the id of a picked folder, which begins with "f".

/** The platform's own index of videos. */
export const DEVICE_PLACE = "device";

export const SHARE_FORM_PLACE = "share-form";

/** The id of a network share. */
export const isSharePlace = (place: string) => /^s[a-z\d]+$/.test(place);
