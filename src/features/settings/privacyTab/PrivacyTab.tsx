/*
 * Tells the user what the device and the server keep, and lets them allow or refuse trailers from
 * YouTube. The statements are fixed lists that Texts draws, one paragraph to an entry. The trailer
 * consent is the one thing that can be changed here; it is read and set through trailerConsent, so
 * the tab takes no settings or save props.
 */
import { setTrailersAllowed, useTrailersAllowed } from "../../../cards/preview/trailerConsent";
import { DISCORD_URL, PRIVACY_URL } from "../../../lib/outsideLinks";
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { ToggleRow } from "../../../ui/forms/ToggleRow";
import { OutsideButton } from "../../../ui/kit/OutsideButton";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { colors } from "../../../ui/theme/tokens";
import { QuietButtons } from "../QuietButtons";

/**
 * These statements describe how the app behaves, so a change to storage, trailers or casting may
 * call for new words here. The second entry names the trailer switch by its label and says it is
 * below, so the label and the order of the cards have to agree with it.
 */
const APP_KEEPS = [
  "On this device: your server address, your sign-in and a device ID, cached pages and artwork, and anything you download. Signing out or clearing the app's data removes them.",
  "No ads, no analytics, no tracking. The app doesn't send anything about you to Velmoria's developers. Trailers play through YouTube's privacy-enhanced mode, only after you agree (Trailers from YouTube, below). On an Android phone with Google Play services, Google's Cast software starts with the app to find Cast devices, and sends Google anonymous information about casting.",
];

/**
 * The same list is shown for every server, which is why whatever depends on a server's setup is
 * worded with an if.
 */
const SERVER_KEEPS = [
  "Jellyfin, on the server you sign into, keeps your watch history, progress, favourites and settings.",
  "Your own TMDB and OMDb keys, if you add them, are kept in your server preferences and used only for you. Otherwise your server may use a key its admin set; you can't see it.",
  "Like any Jellyfin server, its admins can see who is watching what, on which app and device, and past plays if the server runs the Playback Reporting plugin.",
  "If your server takes requests, its admins see what you asked for.",
  "If your server limits downloads, it keeps which files you downloaded today until the day ends.",
  "Searching for titles that aren't on your server sends your search words to TMDB from the server, not from your device.",
];

/**
 * The text itself serves as the React key, so no two entries in one list may be the same.
 */
const Texts = ({ texts }: { texts: readonly string[] }) =>
  texts.map((text) => (
    <ReadingStop key={text}>
      <T size={15} color={colors.textSoft}>
        {text}
      </T>
    </ReadingStop>
  ));

/** What is kept of the user, and where. */
export const PrivacyTab = () => {
  // The switch shows this value and hands its new one straight to setTrailersAllowed, with no save
  // step in between.
  const trailers = useTrailersAllowed();
  // The text under Questions mentions Discord only where DISCORD_URL is set, so the words don't
  // send the user to a place without an address.
  return (
    <>
      <Card title="What this app keeps">
        <Texts texts={APP_KEEPS} />
      </Card>
      <Card title="Trailers">
        <KeyRow>
          <ToggleRow
            label="Trailers from YouTube"
            help="YouTube's player may store data on this device. Off: each trailer asks first, and previews show artwork."
            value={trailers}
            onChange={setTrailersAllowed}
          />
        </KeyRow>
      </Card>
      <Card title="What your server keeps">
        <Texts texts={SERVER_KEEPS} />
      </Card>
      <Card title="Questions">
        <Texts
          texts={[
            DISCORD_URL
              ? "Ask your server's admin about their server, or ask Velmoria in our Discord."
              : "Ask your server's admin about their server.",
          ]}
        />
        <QuietButtons>
          <OutsideButton url={PRIVACY_URL} icon="shield" label="Privacy Policy" />
          <OutsideButton url={DISCORD_URL} icon="quote" label="Discord" />
        </QuietButtons>
      </Card>
    </>
  );
};
