import { useFeatures } from "../../../source/hooks/useFeatures";
import { Card } from "../../../ui/forms/Card";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { colors } from "../../../ui/theme/tokens";
import { GamesCredits } from "./GamesCredits";
import { LicenseList } from "./LicenseList";
import { useLicenses } from "./useLicenses";

/** What others have written that the app is built on. */
export const LicensesSection = () => {
  const { games } = useFeatures();
  const licenses = useLicenses();
  const isList = typeof licenses !== "string";
  return (
    <>
      <Card title="Open-source licenses" eyebrow={isList ? `${licenses.length} LIBRARIES` : undefined}>
        <T size={15} color={colors.textSoft}>
          Velmoria is built with these open-source libraries. Open one to read its license.
        </T>
        {isList ? (
          <LicenseList entries={licenses} />
        ) : (
          <ReadingStop>
            <T role="status" size={15} color={colors.muted}>
              {licenses === "loading" ? "Loading…" : "Couldn't load the license list."}
            </T>
          </ReadingStop>
        )}
      </Card>
      {games && <GamesCredits />}
    </>
  );
};
