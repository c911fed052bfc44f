import { memo } from "react";
import type { Title } from "../../../../source/contract/titles";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { ShownWhole } from "../../../../ui/scroll/ShownWhole";
import { PhoneOverview } from "./PhoneOverview";
import type { RatingSource } from "./Ratings";
import { WideOverview } from "./WideOverview";

export type OverviewProps = { title: Title; onRatings: (source: RatingSource) => void };

/** The top of a title's page: what it is, and the buttons that play and keep it. */
export const Overview = memo((props: OverviewProps) =>
  useLayout().phone ? (
    <PhoneOverview {...props} />
  ) : (
    <ShownWhole>
      <WideOverview {...props} />
    </ShownWhole>
  ),
);
