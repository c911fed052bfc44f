/** iPhones and iPads leave the volume to the keys at their side: a page's video stays as loud as it is. */
export const canSetVolume = (): boolean => {
  const probe = document.createElement("video");
  probe.volume = 0.5;
  return probe.volume === 0.5;
};
