/*
 * Texts for setting up the AI assistant: provider, model, key and instructions. The key has
 * several wordings because removal is only marked at first and takes effect on save, as
 * `keyWillClear` tells the user.
 */
import type { ai as turkish } from '../../tr/whatsapp/ai';

/**
 * `instructionsTemplate` is a form to fill in, not a label: its `\n` breaks separate the headings
 * and questions, so it needs a field that keeps line breaks. `connected` has a single form for any
 * `count`: 12 reads "✓ Connected · 12 models".
 */
export const ai: typeof turkish = {
  apiKey: 'API key',
  clearKey: 'Remove key',
  connected: '✓ Connected · {{count}} models',
  enabled: 'AI enabled',
  getKey: 'Get a key ↗',
  hint: 'When the bot has nothing to say, the AI answers from the live menu only (no invented items).',
  instructions: 'Assistant training',
  instructionsPlaceholder: 'e.g. Answer briefly and formally; hand off when unsure.',
  instructionsSample: 'Insert a sample',
  instructionsTemplate:
    'Products:\n- What the size names on the menu mean (e.g. single, one and a half):\n- How the breads differ (e.g. lavash, bun):\n- Products that can be made spicy or mild:\n- Short names that customers use for products:\n\nIngredients and allergens:\n- Meat and oil used:\n- Gluten-free and vegetarian options:\n\nOperations:\n- Waiting time at busy hours:\n- Campaigns:\n\nTone:\n- How to address customers (e.g. the formal “siz”):',
  keyOnFile: '● Key on file',
  keyStored: 'A key is stored — paste a new one to replace it',
  keyWillClear: 'The key will be removed on save',
  loadModels: 'Load models',
  manualModel: 'Type it in…',
  model: 'Model',
  modelsFailed: 'Could not load the model list — check the provider/key.',
  modelsHint: 'Pick from the list or type your own.',
  needsKey: 'AI is on but has no key — it cannot answer.',
  pickModel: 'Pick a model',
  provider: 'Provider',
  title: 'AI assistant',
};
