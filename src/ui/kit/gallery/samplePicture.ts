/** A picture that needs no server: two hues over a horizon. */
export const samplePicture = (hue: number, width = 320, height = 180) => {
  // The shapes are placed by fractions of the size, so they follow other proportions: at 320 by
  // 180 the circle is centred at 224, 68.4 with a radius of 30.6. Hues past 360 wrap around, so a
  // sky of hue 300 ends at 370, which is 10.
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
    <defs><linearGradient id="sky" x2="0.4" y2="1">
      <stop stop-color="hsl(${hue} 85% 62%)"/><stop offset="1" stop-color="hsl(${hue + 70} 70% 20%)"/>
    </linearGradient></defs>
    <rect width="100%" height="100%" fill="url(#sky)"/>
    <circle cx="${width * 0.7}" cy="${height * 0.38}" r="${height * 0.17}" fill="hsl(${hue + 25} 95% 82%)"/>
    <path d="M0 ${height * 0.72}L${width * 0.3} ${height * 0.5}L${width * 0.55} ${height * 0.74}L${width * 0.8} ${height * 0.56}L${width} ${height * 0.7}V${height}H0z" fill="hsl(${hue + 80} 60% 10%)"/>
  </svg>`;
  // Unencoded, the # in url(#sky) would start the URI's fragment and cut the drawing short.
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`;
};

/** White lettering, as a title's logo. */
export const sampleLogo = (text: string) => {
  // The lettering keeps its size whatever the text's length.
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="420" height="90" viewBox="0 0 420 90">
    <text x="0" y="68" font-family="Georgia, serif" font-size="64" font-style="italic" fill="#fff">${text}</text></svg>`;
  return `data:image/svg+xml,${encodeURIComponent(drawing)}`;
};
