// One line, and one order, of guests who order by themselves.
export const ONLINE_MAX_LINE_QTY = 99;
export const ONLINE_MAX_LINES = 50;
