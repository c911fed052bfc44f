import { useEffect } from "react";
import { QuickDetails } from "../browse/title/QuickDetails";
import { useRouter } from "../navigation/Router";
import { Boundary } from "../ui/boundary/Boundary";

type QuickLayerProps = { id: string };

const LeadToTitle = ({ id }: QuickLayerProps) => {
  const { navigate } = useRouter();
  useEffect(() => navigate({ name: "title", id }, { replace: true }), [navigate, id]);
  return null;
};

/** Quick details, or the title's own page where they can't be drawn. */
export const QuickLayer = ({ id }: QuickLayerProps) => (
  <Boundary key={id} fallback={() => <LeadToTitle id={id} />}>
    <QuickDetails id={id} />
  </Boundary>
);
