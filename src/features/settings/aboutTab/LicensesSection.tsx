/*
 * Shows the licenses of the libraries and, where games are enabled, the credits of what plays
 * them. The hook reads the list once after mounting and hands out a single value, which is either
 * a word for the state or the list itself. The section chooses between the message and the
 * searchable list by that value's type.
 */
import { useEffect, useState } from "react";
import { staticFile } from "../../../lib/staticFile";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Card } from "../../../ui/forms/Card";
import { isWeb } from "../../../ui/metrics/platform";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { colors } from "../../../ui/theme/tokens";
import { GamesCredits } from "./GamesCredits";
import type { LicenseEntry } from "./LicenseEntry";
import { LicenseList } from "./LicenseList";

/**
 * The list is the only case that isn't a string, so a `typeof` check tells it from the others.
 */
type Licenses = "loading" | "failed" | readonly LicenseEntry[];

const readLicenses = async (): Promise<Licenses> => {
  const response = await fetch(staticFile("licenses.json"));
  // For a refused response this is `false` and the body isn't parsed; the array check below then
  // makes it "failed".
  const list = response.ok && (await response.json());
  return Array.isArray(list) ? list : "failed";
};

/** The libraries in a page's build. The apps for phones come without the list. */
const useLicenses = () => {
  // Where nothing is fetched the state starts as "failed", since "loading" would never end there.
  const [licenses, setLicenses] = useState<Licenses>(isWeb ? "loading" : "failed");
  useEffect(() => {
    if (!isWeb) return;
    // Belongs to this run of the effect. The cleanup clears it, so that an answer arriving after
    // the unmount sets no state.
    let current = true;
    const show = (read: Licenses) => current && setLicenses(read);
    // A broken connection or unreadable JSON rejects the promise, and the second function turns
    // that into "failed" too.
    readLicenses().then(show, () => show("failed"));
    return () => {
      current = false;
    };
  }, []);
  return licenses;
};

/** What others have written that the app is built on. */
export const LicensesSection = () => {
  // The games' credits don't need the list: they also show once it has failed, just not while it
  // loads.
  const { games } = useFeatures();
  const licenses = useLicenses();
  // TypeScript narrows `licenses` through this constant, which lets the markup read `length` and
  // pass on the entries without a cast.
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
      {/* The list above would push it down. */}
      {games && licenses !== "loading" && <GamesCredits />}
    </>
  );
};
