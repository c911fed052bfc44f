/** One page with a few lines of text. */
export const makePdf = (lines: readonly string[]): Buffer => {
  // Brackets delimit a PDF string, and a backslash escapes: (bells) becomes \(bells\).
  const escaped = (text: string) => text.replaceAll(/[\\()]/g, "\\$&");
  const text = lines.map((line) => `(${escaped(line)}) Tj T*`).join("\n");
  const stream = `BT /F1 18 Tf 28 TL 60 740 Td\n${text}\nET`;
  // An object's number is its place plus one, and references such as 3 0 R count on this order.
  const objects = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
    "<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>",
    `<< /Length ${stream.length} >>\nstream\n${stream}\nendstream`,
    "<< /Type /Font /Subtype /Type1 /BaseFont /Times-Roman >>",
  ];
  let file = "%PDF-1.4\n";
  const offsets = objects.map((object, index) => {
    // Taken before the object is added: the first starts at 9, after the header. Characters count
    // as bytes because Latin-1 writes one for each.
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return String(offset).padStart(10, "0");
  });
  const start = file.length;
  // The space before the line break fills each entry to the 20 bytes that the format demands.
  const entries = offsets.map((offset) => `${offset} 00000 n \n`).join("");
  const count = objects.length + 1;
  file += `xref\n0 ${count}\n0000000000 65535 f \n${entries}trailer\n<< /Size ${count} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`;
  return Buffer.from(file, "latin1");
};
