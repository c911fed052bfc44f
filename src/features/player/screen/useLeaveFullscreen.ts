import { useEffect } from "react";
import { pageScreen } from "../../../platform/screenModes/pageScreen";

let screens = 0;

/** Ends fullscreen with the last player screen, but not between one episode and the next. */
export const useLeaveFullscreen = () => {
  useEffect(() => {
    screens += 1;
    return () => {
      screens -= 1;
      setTimeout(() => screens === 0 && pageScreen?.leaveFullscreen());
    };
  }, []);
};
