import { type ReactNode, useEffect, useState } from "react";
import { useRouter } from "../../../navigation/Router";
import type { Route } from "../../../navigation/routes/Route";
import type { QueryResult } from "../../../source/query/useQuery";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { useKept } from "../../../ui/visit/useKept";
import type { Listing } from "../folders/createListings";
import { BackButton } from "./BackButton";
import { FilesPage } from "./FilesPage";
import { RowList } from "./RowList";

/** A folder of the device opens sooner than this; one on the network may have to be woken. */
const SLOW_MS = 800;

const OpeningNote = () => {
  const [slow, setSlow] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), SLOW_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    slow && (
      <T role="status" color={colors.muted}>
        Opening…
      </T>
    )
  );
};

type ListingPageProps = {
  answer: QueryResult<Listing>;
  /** Where "Back" leads when the app opened here. */
  above: Route;
  routeOf: (path: string) => Route;
  /** In the place of a list that can't be read. */
  problem: (error: unknown) => ReactNode;
  testID: string;
};

/** One folder, wherever it lies. */
export const ListingPage = ({ answer, above, routeOf, problem, testID }: ListingPageProps) => {
  const { back } = useRouter();
  const { data, error } = answer;
  // Until it's read anew, a folder is shown as it was left: only then does it reach down to where the user was.
  const [left, setLeft] = useKept<Listing | undefined>("listing", undefined);
  useEffect(() => {
    if (data) setLeft(data);
  }, [data, setLeft]);
  const listing = data ?? (error === undefined ? left : undefined);
  const isEmpty = listing ? listing.rows.length === 0 : error !== undefined;
  return (
    <FilesPage name={listing?.name} testID={testID}>
      <BackButton onPress={() => back(above)} preferFocus={isEmpty} />
      {!listing && error === undefined && <OpeningNote />}
      {!listing && error !== undefined && problem(error)}
      {listing && (
        <>
          {listing.drive && <Eyebrow>{listing.drive.toUpperCase()}</Eyebrow>}
          <Heading level={1} size={30} lines={2}>
            {listing.name}
          </Heading>
          {listing.rows.length > 0 ? (
            <RowList rows={listing.rows} label={listing.name} routeOf={routeOf} />
          ) : (
            <T color={colors.muted}>No videos in this folder.</T>
          )}
        </>
      )}
    </FilesPage>
  );
};
