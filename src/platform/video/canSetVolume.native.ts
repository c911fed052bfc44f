/**
 * Says yes without trying it out on an element first.
 */
export const canSetVolume = () => true;
