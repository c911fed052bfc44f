/*
 * Fetches the license list once on the web and returns "loading", then the entries or "failed";
 * elsewhere it returns "failed" from the start.
 */
import { useEffect, useState } from "react";
import { staticFile } from "../../../lib/staticFile";
import { isWeb } from "../../../ui/metrics/platform";
import type { LicenseEntry } from "./LicenseEntry";

type Licenses = "loading" | "failed" | readonly LicenseEntry[];

const readLicenses = async (): Promise<Licenses> => {
  const response = await fetch(staticFile("licenses.json"));
  const list = response.ok && (await response.json());
  // Valid JSON that isn't an array counts as a failure, as does a refused response.
  return Array.isArray(list) ? list : "failed";
};

/** The libraries in a page's build. The apps for phones come without the list. */
export const useLicenses = () => {
  const [licenses, setLicenses] = useState<Licenses>(isWeb ? "loading" : "failed");
  useEffect(() => {
    if (!isWeb) return;
    let current = true;
    const show = (read: Licenses) => current && setLicenses(read);
    // Rejections end in "failed" as well, and `current` drops answers that come after the unmount.
    readLicenses().then(show, () => show("failed"));
    return () => {
      current = false;
    };
  }, []);
  return licenses;
};
