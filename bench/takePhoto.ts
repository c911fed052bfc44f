import type { Browser } from "@playwright/test";

const SIZE = { width: 320, height: 480 };

/** Colours that change all over, as in a poster. */
const PICTURE = `<body style="margin: 0; height: 100vh; background:
  repeating-radial-gradient(circle at 30% 20%, #0008, #fff4 13px, #0006 29px),
  repeating-linear-gradient(37deg, #e63, #36c 61px, #2a7 97px)">`;

/** The sample server draws its pictures, which costs a page far more than the photographs that real servers send. */
export const takePhoto = async (browser: Browser) => {
  const page = await browser.newPage({ viewport: SIZE });
  try {
    await page.setContent(PICTURE);
    return await page.screenshot({ type: "jpeg", quality: 80 });
  } finally {
    await page.close();
  }
};
