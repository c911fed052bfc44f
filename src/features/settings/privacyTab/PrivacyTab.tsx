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
import { APP_KEEPS, SERVER_KEEPS } from "./privacyTexts";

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
  const trailers = useTrailersAllowed();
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
