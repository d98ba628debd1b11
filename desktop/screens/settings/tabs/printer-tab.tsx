/*
 * Spreads every settings prop on to the printer cards, without picking.
 */
import { PrinterCards } from '../printer/printer-cards';
import type { SettingsTabProps } from './tab-props';

export const PrinterTab = (props: SettingsTabProps) => <PrinterCards {...props} />;
