/** A connection that has brought nothing for so long has broken off without a word, as in a tunnel. */
export const SILENCE_MS = 12_000;

const JUMP_SEC = 1;

/** How far the film is loaded without a gap from where it stands, in seconds. */
const loadedTo = ({ buffered, currentTime }: HTMLVideoElement) => {
  for (let part = 0; part < buffered.length; part += 1) {
    if (buffered.start(part) <= currentTime && currentTime <= buffered.end(part)) return buffered.end(part);
  }
  return currentTime;
};

/** Gives the element a whole file. Answers the function that takes it away again. */
export const openFile = (video: HTMLVideoElement, url: string, onArrived?: (sec: number) => void) => {
  let reach = 0;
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
  const progress = () => {
    if (silence) wait();
    const before = reach;
    reach = loadedTo(video);
    // Where somebody has just gone, nobody knows since when it has been loaded.
    const hasJumped = video.currentTime > before + JUMP_SEC;
    if (reach > before && !hasJumped) onArrived?.(reach - before);
  };
  const listeners = { waiting: wait, progress, canplay: rest, error: rest };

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
