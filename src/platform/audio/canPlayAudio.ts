/** Whether the page's player takes this media type. */
export const canPlayAudio = (): ((type: string) => boolean) => {
  if (typeof document === "undefined") return () => false;
  const element = document.createElement("audio");
  return (type) => element.canPlayType(type) !== "";
};
