/*
 * Shows the loading indicators with fixed samples, SearchingKeys in both its forms. Nothing is
 * being loaded, so they stay as long as the section does.
 */
import { ScanLine } from "../ScanLine";
import { SearchingKeys } from "../SearchingKeys";
import { Skeleton } from "../Skeleton";
import { Line, Section } from "./Section";

export const Loading = () => (
  <Section title="Loading">
    <Line>
      <Skeleton width={120} height={180} />
      <Skeleton width={220} height={124} />
      <ScanLine label="Checking your server" />
    </Line>
    <SearchingKeys query="the dark knight" />
    <SearchingKeys query="" compact label="SEARCHING" />
  </Section>
);
