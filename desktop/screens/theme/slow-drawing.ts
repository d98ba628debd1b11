const LOOKS_AFTER_MS = 2000;
const PROCESSOR = /SwiftShader|llvmpipe|Basic Render/;

// Many a till has no graphics card. There a blur behind a dialog would be drawn anew with each letter typed into it, which
// takes several times as long as all the rest: the style sheet leaves it out. Asking takes a moment, so it waits for a quiet one.
export function noticeSlowDrawing() {
  setTimeout(() => requestIdleCallback(lookWhoDraws), LOOKS_AFTER_MS);
}

function lookWhoDraws() {
  const pen = document.createElement('canvas').getContext('webgl');
  const info = pen?.getExtension('WEBGL_debug_renderer_info');
  const drawnBy = info && pen?.getParameter(info.UNMASKED_RENDERER_WEBGL);
  pen?.getExtension('WEBGL_lose_context')?.loseContext();
  document.documentElement.toggleAttribute('data-slow-drawing', !pen || PROCESSOR.test(`${drawnBy}`));
}
