// How fast the production build is on a mid phone: node scripts/measure.mjs [--runs 5] [--dist dist] [--feed 100] [--plain] [--path]
// Starts the built client and a local platform of its own, and opens the pages in a browser whose line and processor are
// held back as a phone's. Times depend on the machine and on what else it does, so compare two builds on a quiet one;
// requests and bytes are the same everywhere.
import { chromium } from '@playwright/test';
import { spawn } from 'node:child_process';
import { createServer, request as forward } from 'node:http';
import { parseArgs } from 'node:util';
import { ensureBrowser, environment, root } from './environment.mjs';
import { localSettings, platformCommand } from './local-settings.mjs';

const { values: options } = parseArgs({
  options: {
    runs: { type: 'string', default: '5' },
    dist: { type: 'string', default: 'dist' },
    /** Also scrolls through so many pages of the feed. */
    feed: { type: 'string', default: '0' },
    port: { type: 'string', default: '4700' },
    /** Without the service worker, which fetches out of sight what comes after it. */
    plain: { type: 'boolean', default: false },
    /** With the platform on a path of the client's own address, behind a proxy. */
    path: { type: 'boolean', default: false },
  },
});
const port = Number(options.port);
const address = `http://localhost:${port}`;
const phone = { viewport: { width: 390, height: 844 }, deviceScaleFactor: 2, hasTouch: true, isMobile: true };
const line = { offline: false, latency: 150, downloadThroughput: 1.6e6 / 8, uploadThroughput: 0.75e6 / 8 };
const member = { username: 'hannah.brightwater%40larkmoor.example', password: 'larkmoor', grant_type: 'password' };

const platform = `http://localhost:${port + 1}`;
const servers = startServers();
try {
  await Promise.all([waitFor(address), waitFor(`${platform}/seo`)]);
  const browser = await chromium.launch({ executablePath: ensureBrowser() });
  const token = await signIn();
  const visits = {
    'home page': { path: '/', ready: 'home-cover h1' },
    'feed, signed in': { path: '/feed', ready: 'feed-item-post', token },
  };
  for (const [name, visit] of Object.entries(visits)) {
    for (const processor of [1, 4]) {
      const runs = [];
      for (let run = 0; run < Number(options.runs); run++) {
        runs.push(await measureVisit(browser, visit, processor));
      }
      console.log(`\n${name}, processor ${processor} times slower`);
      console.table(medians(runs));
    }
  }
  if (Number(options.feed) > 0) {
    console.log(`\nmain thread per page of the feed, in milliseconds`);
    console.table(await measureFeed(browser, token, Number(options.feed)));
  }
  await browser.close();
} finally {
  servers.forEach((server) => server.kill());
}
process.exit();

function startServers() {
  const env = { ...environment, ...localSettings(port, port + 1), PLATFORM_SCALE: options.feed === '0' ? '1' : '10' };
  if (options.path) {
    Object.assign(env, { API_URL: '/platform', BACKGROUND_URL: '/platform', PLATFORM_URL: platform, PORT: port + 2 });
    startProxy();
  }
  const start = (command, args) => spawn(command, args, { cwd: root, env, stdio: ['ignore', 'ignore', 'inherit'] });
  return [start(...platformCommand), start('node', [`${options.dist}/client/server/server.mjs`])];
}

/** As an operator's, in front of the client and the platform. */
function startProxy() {
  createServer((request, response) => {
    const isForPlatform = request.url.startsWith('/platform/');
    const target = isForPlatform
      ? platform + request.url.slice('/platform'.length)
      : `http://localhost:${port + 2}${request.url}`;
    const { method, headers } = request;
    const passed = forward(target, { method, headers }, (answer) => {
      response.writeHead(answer.statusCode, answer.headers);
      answer.pipe(response);
    });
    passed.on('error', () => response.destroy());
    response.on('close', () => passed.destroy());
    request.pipe(passed);
  }).listen(port);
}

async function waitFor(url) {
  while (!(await fetch(url).catch(() => null))) {
    await new Promise((resolve) => setTimeout(resolve, 200));
  }
}

async function signIn() {
  const answer = await fetch(`${platform}/token`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    body: new URLSearchParams(member).toString(),
  });
  return (await answer.json()).access_token;
}

/** A first visit, with nothing in the caches. */
async function openPage(browser, { token }, processor) {
  const context = await browser.newContext({
    ...phone,
    locale: 'en-GB',
    serviceWorkers: options.plain ? 'block' : 'allow',
  });
  await context.addInitScript((token) => {
    if (token) {
      localStorage.authToken = `bearer ${token}`;
    }
    window.figures = { paint: 0, shift: 0, ready: 0 };
    new PerformanceObserver((list) => (window.figures.paint = list.getEntries().at(-1).startTime)).observe({
      type: 'largest-contentful-paint',
      buffered: true,
    });
    new PerformanceObserver((list) =>
      list.getEntries().forEach(({ value, hadRecentInput }) => (window.figures.shift += hadRecentInput ? 0 : value)),
    ).observe({ type: 'layout-shift', buffered: true });
  }, token);
  const page = await context.newPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Network.enable');
  await devTools.send('Performance.enable');
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: processor });
  return { context, page, devTools };
}

async function measureVisit(browser, visit, processor) {
  const { context, page, devTools } = await openPage(browser, visit, processor);
  await devTools.send('Network.emulateNetworkConditions', line);
  const requests = new Map();
  devTools.on('Network.requestWillBeSent', ({ requestId, request, type }) =>
    requests.set(requestId, { type, url: request.url, method: request.method, bytes: 0 }),
  );
  devTools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (requests.has(requestId)) {
      requests.get(requestId).bytes = encodedDataLength;
    }
  });
  await page.addInitScript((ready) => {
    const look = () => {
      const isReady = document.querySelector(ready);
      window.figures.ready = isReady ? performance.now() : 0;
      return isReady || requestAnimationFrame(look);
    };
    look();
  }, visit.ready);
  await page.goto(address + visit.path);
  await page.waitForFunction(() => window.figures.ready > 0, null, { timeout: 120_000 });
  const sent = [...requests.values()];
  const { metrics } = await devTools.send('Performance.getMetrics');
  const secondsOf = (name) => metrics.find((metric) => metric.name === name).value;
  await page.waitForLoadState('networkidle');
  const figures = await page.evaluate(() => window.figures);
  await context.close();

  const all = [...requests.values()].filter(({ url }) => url.startsWith('http'));
  const kilobytes = (list) => Math.round(list.reduce((sum, { bytes }) => sum + bytes, 0) / 1000);
  const asked = all.filter(({ method }) => method !== 'OPTIONS').map(({ method, url }) => `${method} ${url}`);
  const twice = asked.filter((request, index) => asked.indexOf(request) !== index);
  if (twice.length && processor === 1) {
    console.log('asked for twice:', [...new Set(twice)].join(', '));
  }
  return {
    'largest paint, s': figures.paint / 1000,
    'ready, s': figures.ready / 1000,
    'layout shift': figures.shift,
    'main thread until ready, s': secondsOf('TaskDuration'),
    'scripts until ready, s': secondsOf('ScriptDuration'),
    'requests until ready': sent.filter(({ method }) => method !== 'OPTIONS').length,
    'preflights until ready': sent.filter(({ method }) => method === 'OPTIONS').length,
    'code until ready, kB': kilobytes(sent.filter(({ type }) => ['Script', 'Stylesheet'].includes(type))),
    'page, kB': kilobytes(all.filter(({ type }) => type === 'Document')),
    'fonts, kB': kilobytes(all.filter(({ type }) => type === 'Font')),
    'requests in all': asked.length,
    'asked for twice': twice.length,
    'everything, kB': kilobytes(all),
  };
}

/** Reads on, page after page: the last should cost no more than the second. */
async function measureFeed(browser, token, pages) {
  const { context, page, devTools } = await openPage(browser, { token }, 1);
  await page.goto(`${address}/feed`);
  await page.locator('feed-item-post').first().waitFor();
  const costs = [];
  let last = {};
  for (let index = 0; index < pages; index++) {
    const answer = page.waitForResponse((response) => /\/feed/i.test(response.url()) && response.ok());
    await page.evaluate(() => scrollTo({ top: document.documentElement.scrollHeight, behavior: 'instant' }));
    await answer;
    await page.waitForTimeout(600);
    const { metrics } = await devTools.send('Performance.getMetrics');
    const now = Object.fromEntries(metrics.map(({ name, value }) => [name, value]));
    const since = (name) => Math.round((now[name] - (last[name] ?? 0)) * 1000);
    costs.push({ all: since('TaskDuration'), layout: since('LayoutDuration'), styles: since('RecalcStyleDuration') });
    last = now;
  }
  await context.close();
  const mean = (list) =>
    Object.fromEntries(
      Object.keys(list[0]).map((key) => [
        key,
        Math.round(list.reduce((sum, cost) => sum + cost[key], 0) / list.length),
      ]),
    );
  return { 'pages 2 to 6': mean(costs.slice(1, 6)), 'last five pages': mean(costs.slice(-5)) };
}

function medians(runs) {
  const middle = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
  return Object.fromEntries(
    Object.keys(runs[0]).map((name) => [name, Number(middle(runs.map((run) => run[name])).toFixed(3))]),
  );
}
