import { type CSSProperties, useImperativeHandle, useRef } from "react";
import { staticFile } from "../../lib/staticFile";
import type { HostedPageProps } from "./types";

type PageWindow = Window & {
  [name: string]: unknown;
  /** Of `public/frame.html`. */
  writePage(html: string, toApp: (text: unknown) => void): void;
};

/**
 * A page that the app writes itself. The app's own policy allows no scripts within a page, so the text goes into an
 * empty page that has no policy.
 */
export const HostedPage = ({ html, ...props }: HostedPageProps) => <Frame key={html} html={html} {...props} />;

const Frame = ({ html, title, background = "#000", onMessage, onLoad, ref }: HostedPageProps) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const written = useRef(false);
  const hear = useRef(onMessage);
  hear.current = onMessage;

  const pageWindow = () => frame.current?.contentWindow as PageWindow | null | undefined;

  useImperativeHandle(ref, () => ({
    call(name, json) {
      const called = pageWindow()?.[name];
      if (typeof called === "function") called(JSON.parse(json));
    },
    focus: () => pageWindow()?.focus(),
  }));

  const write = () => {
    written.current = true;
    // Only scripts of this very window reach what it is handed: what is framed within comes from elsewhere.
    pageWindow()?.writePage(html, (text: unknown) => hear.current(String(text)));
  };

  return (
    <iframe
      ref={frame}
      src={staticFile("frame.html")}
      title={title}
      // Neither the page nor what it frames leads the app elsewhere or opens windows.
      sandbox="allow-scripts allow-same-origin allow-forms allow-pointer-lock allow-downloads allow-orientation-lock"
      allow="fullscreen; gamepad; autoplay; clipboard-write"
      onLoad={() => (written.current ? onLoad?.() : write())}
      style={{ ...fill, background }}
    />
  );
};

const fill: CSSProperties = {
  position: "absolute",
  top: 0,
  left: 0,
  width: "100%",
  height: "100%",
  border: 0,
};
