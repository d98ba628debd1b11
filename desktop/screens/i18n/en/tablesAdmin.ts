/*
 * English texts for laying out areas and tables, in an editable sheet or on a floor plan image.
 * Both ways share this object, with `sheet` and `plan` holding their own wording.
 */
import type { tablesAdmin as turkish } from '../tr/tablesAdmin';

/**
 * Deleting is worded as irreversible for printed codes: removing a table stops its QR code, and
 * removing an area does so for all its tables. `plan.unplace` only takes a table off the plan. The
 * limits of 25 MB and 40 characters are fixed in the text and must follow the real ones. Keys in
 * `boardViews` and `shapes` are upper-case codes, so only their values are translated.
 */
export const tablesAdmin: typeof turkish = {
  activeFor: 'Table {{name}} in service',
  title: 'Table Layout',
  unavailable: 'Table layout could not load — check the server connection',
  areas: {
    delete: 'Delete area',
    deleteConfirm:
      'Delete area "{{name}}" and all of its tables? Printed QR codes for these tables stop working too.',
    edit: 'Edit Area',
    empty: 'No areas defined yet',
    new: 'New Area',
    title: 'Areas',
  },
  form: {
    name: 'Name',
    sortOrder: 'Sort order',
  },
  plan: {
    allPlaced: 'Every table is on the plan',
    canvasFor: '{{area}} floor plan',
    image: 'Plan image',
    imageFailed: 'Image could not be read',
    imageTooBig: 'Image too large (25 MB max)',
    none: 'Tap a table on the plan',
    place: 'Place',
    remove: 'Remove plan',
    replace: 'Replace plan',
    selected: 'Selected table',
    shape: 'Shape',
    unplace: 'Remove from plan',
    unplaced: 'Not placed',
    upload: 'Upload plan',
    view: 'Floor plan',
    viewLabel: 'View',
    boardViews: {
      GRID: 'Sheet',
      PLAN: 'Floor plan',
    },
    shapes: {
      ROUND: 'Round',
      SQUARE: 'Square',
    },
  },
  sheet: {
    area: 'Area',
    drag: '{{name}} — drag to reorder',
    name: 'Table name',
    nameInvalid: 'A table name is empty or longer than 40 characters',
    newRow: 'New · unsaved',
    open: '#{{number}} · {{minutes}} min',
    saved: '{{count}} changes saved',
    service: 'In service',
    status: 'Status',
    total: 'Total',
    unsaved: '{{count}} unsaved changes',
  },
  tables: {
    deleteConfirm:
      'Delete table "{{name}}"? Its printed QR code stops working too; guests who scan it see "invalid QR code".',
    new: 'New Table',
    title: 'Tables',
  },
};
