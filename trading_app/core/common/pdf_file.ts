/** A document as it arrived, ready for the phone's viewer. */
export function pdfFile(bytes: Uint8Array<ArrayBuffer>): File {
  return new File([bytes], `${Date.now()}.pdf`, { type: 'application/pdf' });
}
