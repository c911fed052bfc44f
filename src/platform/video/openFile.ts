/** A connection that has brought nothing for so long has broken off without a word, as in a tunnel. */
export const SILENCE_MS = 12_000;

/** Gives the element a whole file. Answers the function that takes it away again. */
export const openFile = (video: HTMLVideoElement, url: string) => {
  let silence: ReturnType<typeof setTimeout> | undefined;
  let patienceMs = SILENCE_MS;

  const rest = () => {
    clearTimeout(silence);
    silence = undefined;
  };
  const wait = () => {
    rest();
    silence = setTimeout(() => {
      // A server that is merely slow gets longer the next time.
      patienceMs += SILENCE_MS;
      video.src = url;
      wait();
    }, patienceMs);
  };
  const listeners = { waiting: wait, progress: () => silence && wait(), canplay: rest, error: rest };

  for (const [event, hear] of Object.entries(listeners)) video.addEventListener(event, hear);
  video.src = url;
  return () => {
    rest();
    for (const [event, hear] of Object.entries(listeners)) video.removeEventListener(event, hear);
    // An element that merely leaves the page goes on loading, and holds one of the few connections to the server.
    video.removeAttribute("src");
    video.load();
  };
};
