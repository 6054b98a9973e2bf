import { jsPDF } from 'jspdf';
import { createContext, domToCanvas } from 'modern-screenshot';
import { saveFile } from '../../core/files/file-saver';

export interface ReportFile {
  /** What is directly in it stays whole where a page can hold it. */
  sections: HTMLElement;
  title: string;
  fileName: string;
}

/** In millimetres. */
const MARGIN = 10;
const GAP = 4;
const HEAD = 16;
/** Dots of the picture for one of the screen, and how many a browser draws: in a column, and on a phone in all. */
const SHARPNESS = 2;
const MOST_IN_COLUMN = 16_000;
const MOST_DOTS = 16_000_000;

const isPrinted = (node: Node): boolean =>
  !(node instanceof HTMLElement) || !node.matches('zn-csv-download, button, [data-not-printed]');

/** Draws a report on A4 pages, as it looks on the screen, and saves the file. */
export async function writeReport({ sections, title, fileName }: ReportFile): Promise<void> {
  const { offsetWidth, offsetHeight } = sections;
  const scale = Math.min(SHARPNESS, MOST_IN_COLUMN / offsetHeight, Math.sqrt(MOST_DOTS / (offsetWidth * offsetHeight)));
  // Pictures further down load once somebody scrolls there, and are waited for.
  sections.querySelectorAll('img').forEach((image) => (image.loading = 'eager'));
  // One picture of it all: each one has to carry the fonts.
  const context = await createContext(sections, {
    scale,
    filter: isPrinted,
    backgroundColor: 'white',
    autoDestruct: true,
  });
  context.sandbox = await openPlainPage();
  const picture = await domToCanvas(context);
  const pdf = new jsPDF({ compress: true });
  const width = pdf.internal.pageSize.getWidth() - 2 * MARGIN;
  const end = pdf.internal.pageSize.getHeight() - MARGIN;
  const toPaper = width / picture.width;
  pdf.addImage(headOf(title, width), 'PNG', MARGIN, MARGIN, width, HEAD);
  let place = MARGIN + HEAD + GAP;
  const turnPage = (): void => {
    pdf.addPage();
    place = MARGIN;
  };
  const start = sections.getBoundingClientRect().top;
  for (const section of sections.children) {
    const { top, height } = section.getBoundingClientRect();
    // A heading goes with what it heads.
    const last = (section.matches('h2, .page-head') && section.nextElementSibling) || section;
    const whole = (last.getBoundingClientRect().bottom - top) * scale;
    let rest = Math.round(height * scale);
    if (place + whole * toPaper > end && place > MARGIN) {
      turnPage();
    }
    // What is longer than a page goes on on the next one.
    for (let from = Math.round((top - start) * scale); rest > 0;) {
      const part = Math.min(rest, Math.floor((end - place) / toPaper));
      pdf.addImage(cut(picture, from, part), 'JPEG', MARGIN, place, width, part * toPaper, undefined, 'FAST');
      place += part * toPaper + GAP;
      [from, rest] = [from + part, rest - part];
      if (rest > 0) {
        turnPage();
      }
    }
  }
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

/** The writer's own letters are Latin only: the browser draws the title. */
function headOf(title: string, width: number): HTMLCanvasElement {
  const dots = 12;
  const [canvas, pen] = sheet(width * dots, HEAD * dots);
  pen.textAlign = 'center';
  pen.fillStyle = '#555555';
  pen.font = `600 ${5.5 * dots}px Roboto, sans-serif`;
  pen.fillText(title, canvas.width / 2, 7 * dots, canvas.width);
  const today = new Date();
  const day = [today.getFullYear(), today.getMonth() + 1, today.getDate()].map((part) => String(part).padStart(2, '0'));
  pen.fillStyle = '#767676';
  pen.font = `${4 * dots}px Roboto, sans-serif`;
  pen.fillText(day.join('-'), canvas.width / 2, 13 * dots);
  return canvas;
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
