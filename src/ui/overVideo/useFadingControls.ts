import { useCallback, useEffect, useRef, useState } from "react";
import { useScreenReader, usesKeys } from "./needsTime";

export const CONTROLS_HIDE_MS = 3500;
const KEYBOARD_HIDE_MS = 15_000;

type FadingControls = {
  /** Something holds the controls up. */
  kept: boolean;
  onHide?: () => void;
};

/** Controls over a picture, which go after a while in which nobody did anything. */
export const useFadingControls = ({ kept, onHide }: FadingControls) => {
  const [visible, drawVisible] = useState(true);
  const isVisible = useRef(true);
  const hiding = useRef<ReturnType<typeof setTimeout>>(undefined);
  const held = useScreenReader() || kept;

  /** Every key and move of the mouse comes here, and mustn't draw the player anew for nothing. */
  const setVisible = useCallback((next: boolean) => {
    if (next === isVisible.current) return;
    isVisible.current = next;
    drawVisible(next);
  }, []);

  const hide = useCallback(() => {
    setVisible(false);
    onHide?.();
  }, [setVisible, onHide]);

  const reveal = useCallback(() => {
    setVisible(true);
    clearTimeout(hiding.current);
    hiding.current = setTimeout(() => {
      if (usesKeys()) hiding.current = setTimeout(hide, KEYBOARD_HIDE_MS - CONTROLS_HIDE_MS);
      else hide();
    }, CONTROLS_HIDE_MS);
  }, [setVisible, hide]);

  // At the start, and again once nothing holds the controls any more.
  useEffect(() => {
    if (!held) reveal();
    return () => clearTimeout(hiding.current);
  }, [held, reveal]);

  return { shown: visible || held, reveal, hide };
};
