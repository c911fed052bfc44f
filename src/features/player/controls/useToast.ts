import { useEffect, useState } from "react";

/** A text that is shown for a moment. The same one again begins that moment anew. */
export const useToast = (ms: number) => {
  const [toast, setToast] = useState<{ text: string }>();
  useEffect(() => {
    if (!toast) return;
    const timer = setTimeout(() => setToast(undefined), ms);
    return () => clearTimeout(timer);
  }, [toast, ms]);
  return [toast?.text, (text: string) => setToast({ text })] as const;
};
