const VIDEO_SERVICE = /(^|\.)(youtube\.com|youtu\.be|youtube-nocookie\.com|ytimg\.com)\.?$/i;

const isOfVideoService = (url: string) => {
  try {
    return VIDEO_SERVICE.test(new URL(url).hostname);
  } catch {
    return false; // an address within the app
  }
};

/** Until the user allows it, no picture is fetched from the video service: the title's own takes its place. */
export const trailerCardArt = (url: string, fallback: string, allowed: boolean) =>
  allowed || !isOfVideoService(url) ? url : fallback;
