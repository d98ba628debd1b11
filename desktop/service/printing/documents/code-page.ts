// Code page 857 holds the Turkish letters. This is its number on the commonest cheap printers; the code-page test
// print shows where another printer keeps it.
export const CODEPAGE_CP857_SLOT = 61;
