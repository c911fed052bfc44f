import { isSensitiveMediaQueryKey } from "../../../lib/isSensitiveMediaQueryKey";

/** Whether whoever gets this address gets an access token with it. One that can't be read may hold anything. */
const carriesToken = (url: string) => {
  try {
    return [...new URL(url).searchParams.keys()].some(isSensitiveMediaQueryKey);
  } catch {
    return true;
  }
};

const PDF_OPENS_ELSEWHERE = "PDFs open in another app on this device.";
const NO_PDF_APP = "No app on this device can open PDFs. You can read this book in the web app.";
const PDF_ON_THE_WEB = "You can read this PDF in the web app.";
const ANDROID_READER_COMING_SOON = "Reading books in the Android app is coming soon.";
const PDF_OPENS_IN_TAB = "This PDF opens in a tab of its own.";
const PDF_FAILED = "The PDF couldn't be opened. Check that your browser allows new tabs, and try again.";
const UNREADABLE = "Velmoria can't show this kind of book yet.";

type BookFile = { url: string; isPdf: boolean; failed: boolean; place: "browser" | "samsung" | "android" | "ios" };

/** What is said of a file that the app itself doesn't show, and whether something else can. */
export const fileAnswer = ({ url, isPdf, failed, place }: BookFile): { message: string; opens: boolean } => {
  if (!isPdf) return { message: place === "android" ? ANDROID_READER_COMING_SOON : UNREADABLE, opens: false };
  if (place === "browser") return { message: failed ? PDF_FAILED : PDF_OPENS_IN_TAB, opens: true };
  // A television has no other apps for it.
  if (place === "samsung" || carriesToken(url)) return { message: PDF_ON_THE_WEB, opens: false };
  return { message: failed ? NO_PDF_APP : PDF_OPENS_ELSEWHERE, opens: true };
};
