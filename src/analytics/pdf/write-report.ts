import { jsPDF } from 'jspdf';
import { createContext, domToCanvas } from 'modern-screenshot';
import { saveFile } from '../../core/files/file-saver';

export interface ReportFile {
  /** What is directly in it stays whole where a page can hold it. */
  sections: HTMLElement;
  title: string;
  /** What it is about, such as its period. */
  scope: readonly string[];
  fileName: string;
}

/** In millimetres. */
const MARGIN = 10;
const GAP = 4;
const LINE = 6;
/** Dots of the picture for one of the screen, and how many a browser draws: in a column, and on a phone in all. */
const SHARPNESS = 2;
const MOST_IN_COLUMN = 16_000;
const MOST_DOTS = 16_000_000;
/** What a slow computer may need for the picture, in milliseconds. */
const MOST_TIME = 5 * 60_000;

const NOT_PRINTED = 'zn-csv-download, button:not([role=combobox]), [data-not-printed]';

/** What no page cuts in two. */
const ROWS = 'tr, .bar, .chart, .field, .key, p, h2, h3';

/** Draws a report on A4 pages, as it looks on the screen, and saves the file. */
export async function writeReport(report: ReportFile): Promise<void> {
  const sections = layOut(report.sections);
  try {
    await writePages({ ...report, sections });
  } finally {
    sections.parentElement!.remove();
  }
}

/** A copy out of sight without what the file leaves out. It stays until the file is written, also if the page goes. */
function layOut(sections: HTMLElement): HTMLElement {
  // The drawing copies marks, not choices.
  sections.querySelectorAll('option').forEach((option) => (option.defaultSelected = option.selected));
  const copy = sections.cloneNode(true) as HTMLElement;
  copy.querySelectorAll(NOT_PRINTED).forEach((element) => element.remove());
  // With the same name it would take the choice from the one on the page.
  copy.querySelectorAll('input').forEach((input) => input.removeAttribute('name'));
  // Pictures further down load once somebody scrolls there, and are waited for.
  copy.querySelectorAll('img').forEach((image) => (image.loading = 'eager'));
  // What surrounds the sections has a say in their styles. Paper cannot be moved sideways: a table has room for all columns.
  const frame = sections.parentElement!.cloneNode() as HTMLElement;
  frame.inert = true;
  frame.style.cssText = `position: fixed; inset: 0 auto auto 0; inline-size: max(${sections.offsetWidth}px, 960px); block-size: 0; overflow: hidden`;
  frame.append(copy);
  document.body.append(frame);
  return copy;
}

async function draw(sections: HTMLElement, scale: number): Promise<HTMLCanvasElement> {
  // One picture of it all: each one has to carry the fonts. It brings its white with it.
  const context = await createContext(sections, {
    scale,
    style: { backgroundColor: 'white' },
    onCloneEachNode: keepInLine,
    autoDestruct: true,
  });
  context.sandbox = await openPlainPage();
  context.timeout = MOST_TIME;
  const picture = await domToCanvas(context);
  const [, , , opacity] = picture.getContext('2d')!.getImageData(picture.width / 2, picture.height / 2, 1, 1).data;
  if (!opacity) {
    throw new Error('The picture of the report did not load.');
  }
  return picture;
}

/** Widths are rounded in the drawing: without a little room the last thing of a full line would go to the next. */
function keepInLine(drawn: Node): void {
  if (drawn instanceof HTMLElement && drawn.style.flexWrap === 'wrap') {
    drawn.style.width = `calc(${drawn.style.width} + 1px)`;
    drawn.style.marginInlineEnd = `calc(${drawn.style.marginInlineEnd || '0px'} - 1px)`;
  }
}

async function writePages({ sections, title, scope, fileName }: ReportFile): Promise<void> {
  const { offsetWidth, offsetHeight } = sections;
  const scale = Math.min(SHARPNESS, MOST_IN_COLUMN / offsetHeight, Math.sqrt(MOST_DOTS / (offsetWidth * offsetHeight)));
  const picture = await draw(sections, scale);
  const pdf = new jsPDF({ compress: true });
  const width = pdf.internal.pageSize.getWidth() - 2 * MARGIN;
  const end = pdf.internal.pageSize.getHeight() - MARGIN;
  const toPaper = width / picture.width;
  const head = headOf(title, scope, width);
  const headHeight = (head.height / head.width) * width;
  pdf.addImage(head, 'PNG', MARGIN, MARGIN, width, headHeight);
  let pageStart = MARGIN + headHeight + GAP;
  let place = pageStart;
  const turnPage = (): void => {
    pdf.addPage();
    place = pageStart = MARGIN;
  };
  const start = sections.getBoundingClientRect().top;
  const dotsTo = (edge: number): number => Math.round((edge - start) * scale);
  for (const section of sections.children) {
    const { top, height } = section.getBoundingClientRect();
    const rows = [...section.querySelectorAll(ROWS)]
      .map((row) => row.getBoundingClientRect())
      .map((row) => ({ top: dotsTo(row.top), bottom: dotsTo(row.bottom) }));
    // A heading goes with what it heads.
    const last = (section.matches('h2, .page-head') && section.nextElementSibling) || section;
    const whole = (last.getBoundingClientRect().bottom - top) * scale;
    let rest = Math.round(height * scale);
    if (place + whole * toPaper > end && place > pageStart) {
      turnPage();
    }
    // What is longer than a page goes on on the next one.
    for (let from = dotsTo(top); rest > 0;) {
      const room = Math.floor((end - place) / toPaper);
      const part = rest <= room ? rest : wholeRows(rows, from, room);
      pdf.addImage(cut(picture, from, part), 'JPEG', MARGIN, place, width, part * toPaper, undefined, 'FAST');
      place += part * toPaper + GAP;
      [from, rest] = [from + part, rest - part];
      if (rest > 0) {
        turnPage();
      }
    }
  }
  writeFooters(pdf);
  saveFile(pdf.output('blob'), fileName);
}

/**
 * Where the styles of bare elements are read. A frame of the drawing's own would be read before it has loaded, when
 * Firefox gives headings and paragraphs no margins in it.
 */
async function openPlainPage(): Promise<HTMLIFrameElement> {
  const frame = document.createElement('iframe');
  frame.srcdoc = '<!doctype html>';
  frame.style.cssText = 'position: fixed; inline-size: 0; block-size: 0; visibility: hidden';
  document.body.append(frame);
  await new Promise((resolve) => frame.addEventListener('load', resolve));
  return frame;
}

/** Of the dots that a page has room for, those up to its last whole row. A row longer than the page is cut. */
function wholeRows(rows: readonly { top: number; bottom: number }[], from: number, room: number): number {
  let end = from + room;
  const cutRow = () => rows.find(({ top, bottom }) => top < end && bottom > end);
  for (let row = cutRow(); row; row = cutRow()) {
    end = row.top;
  }
  return end > from ? end - from : room;
}

/** The writer's own letters are Latin only: the browser draws the title. */
function headOf(title: string, scope: readonly string[], width: number): HTMLCanvasElement {
  const dots = 12;
  const today = new Date();
  const day = [today.getFullYear(), today.getMonth() + 1, today.getDate()].map((part) => String(part).padStart(2, '0'));
  const lines = [...scope, day.join('-')];
  const [canvas, pen] = sheet(width * dots, (10 + lines.length * LINE) * dots);
  pen.textAlign = 'center';
  pen.fillStyle = '#555555';
  pen.font = `600 ${5.5 * dots}px Roboto, sans-serif`;
  pen.fillText(title, canvas.width / 2, 7 * dots, canvas.width);
  pen.font = `${4 * dots}px Roboto, sans-serif`;
  lines.forEach((line, index) => {
    pen.fillStyle = index < scope.length ? '#555555' : '#767676';
    pen.fillText(line, canvas.width / 2, (13 + index * LINE) * dots, canvas.width);
  });
  return canvas;
}

function writeFooters(pdf: jsPDF): void {
  const right = pdf.internal.pageSize.getWidth() - MARGIN;
  const bottom = pdf.internal.pageSize.getHeight() - MARGIN / 2;
  pdf.setTextColor(153);
  for (let page = pdf.getNumberOfPages(); page > 0; page--) {
    pdf.setPage(page);
    pdf.setFontSize(6).text('Powered by', right - 13.5, bottom, { align: 'right' });
    pdf.setFontSize(8).text('Zenlora', right, bottom, { align: 'right' });
  }
}

function cut(picture: HTMLCanvasElement, top: number, height: number): HTMLCanvasElement {
  const [part, pen] = sheet(picture.width, height);
  // Firefox leaves the picture's edge open, which would come out black.
  pen.fillStyle = 'white';
  pen.fillRect(0, 0, part.width, height);
  pen.drawImage(picture, 0, -top);
  return part;
}

function sheet(width: number, height: number): [HTMLCanvasElement, CanvasRenderingContext2D] {
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [width, height];
  return [canvas, canvas.getContext('2d')!];
}
