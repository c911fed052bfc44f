/**
 * Holds the privacy statements as two plain lists of paragraphs, one for the app on the device and
 * one for the server. The second entry here speaks of a trailer switch below it and gives its
 * label, so it belongs above a switch of that name.
 */
export const APP_KEEPS = [
  "On this device: your server address, your sign-in and a device ID, cached pages and artwork, and anything you download. Signing out or clearing the app's data removes them.",
  "No ads, no analytics, no tracking. The app doesn't send anything about you to Velmoria's developers. Trailers play through YouTube's privacy-enhanced mode, only after you agree (Trailers from YouTube, below). On an Android phone with Google Play services, Google's Cast software starts with the app to find Cast devices, and sends Google anonymous information about casting.",
];

/**
 * Worded to hold for any server: what depends on its setup or plugins is put with an if.
 */
export const SERVER_KEEPS = [
  "Jellyfin, on the server you sign into, keeps your watch history, progress, favourites and settings.",
  "Your own TMDB and OMDb keys, if you add them, are kept in your server preferences and used only for you. Otherwise your server may use a key its admin set; you can't see it.",
  "Like any Jellyfin server, its admins can see who is watching what, on which app and device, and past plays if the server runs the Playback Reporting plugin.",
  "If your server takes requests, its admins see what you asked for.",
  "If your server limits downloads, it keeps which files you downloaded today until the day ends.",
  "Searching for titles that aren't on your server sends your search words to TMDB from the server, not from your device.",
];
