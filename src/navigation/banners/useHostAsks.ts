import { useEffect, useState } from "react";
import { asksToSignIn } from "../../lib/answerOf";
import { page } from "../../platform/page";

const askHost = async () => {
  if (!page.navigator?.serviceWorker?.controller) return false;
  // The one file that the worker never answers for.
  const reply = await fetch("./sw.js", { cache: "no-store", redirect: "manual" } as RequestInit);
  return reply.type === "opaqueredirect" || asksToSignIn(reply);
};

/** Whether a proxy before the page's host wants people to sign in there. The app opens from the device all the same. */
export const useHostAsks = (online: boolean) => {
  const [asks, setAsks] = useState(false);
  useEffect(() => {
    if (online) return setAsks(false);
    let current = true;
    askHost().then(
      (answer) => current && setAsks(answer),
      () => {},
    );
    return () => {
      current = false;
    };
  }, [online]);
  return asks;
};
