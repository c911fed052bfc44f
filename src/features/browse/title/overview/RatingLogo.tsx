import { useState } from "react";
import { Art } from "../../../../ui/art/Art";
import { asset } from "../../../../ui/assets/asset";
import { isWeb } from "../../../../ui/metrics/platform";

/** The small sign of a rating's source. Only pages have it at hand, and the name stands beside it. */
export const RatingLogo = ({ file }: { file: string }) => {
  const [failed, setFailed] = useState(false);
  if (failed || !isWeb) return null;
  return (
    <Art uri={asset(file)} width={18} height={18} fit="contain" placeholder={false} onError={() => setFailed(true)} />
  );
};
