// A small editor for the designs of e-mails and surveys. It runs in the browser, as one script without imports.
{
  type Style = Record<string, string>;
  /** A piece of a design: its format has no fixed fields. */
  type Part = Record<string, any>;

  // Module types carry this prefix, and what remains is the key into html:
  // "mailup-bee-newsletter-modules-button" becomes "button".
  const KIND = /^mailup-bee-newsletter-modules-/;
  // Skips empty values and anything that is not text, so { color: '#555555', padding: '', margin:
  // 0 } gives "color:#555555". The result is placed inside a style attribute in double quotes,
  // which a double quote in a font name would end early; hence the single ones.
  const css = (style: Style = {}): string =>
    Object.entries(style)
      .filter(([, value]) => typeof value === 'string' && value)
      .map(([name, value]) => `${name}:${value.replaceAll('"', "'")}`)
      .join(';');
  // Writes the four characters as numeric references, such as &#34; for a double quote, so that a
  // value cannot end its attribute or open a tag. Null and undefined become an empty text.
  const escape = (text?: string | number): string =>
    String(text ?? '').replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);
  // The layout gives the order of the fields, and its nested rows are flattened. Names without a
  // field and fields marked as removed are left out, so the editor and the finished page agree on
  // which questions exist.
  const fieldsOf = (structure: Part): [name: string, field: Part][] =>
    (structure['layout'] as string[][])
      .flat()
      .map((name) => [name, structure['fields'][name]] as [string, Part])
      .filter(([, field]) => field && !field['removeFromLayout']);

  /** How each kind of module looks in an e-mail or on the page of a survey. */
  const html: Record<string, (descriptor: Part) => string> = {
    // The text goes in as markup, without escape, because the editor stores the innerHTML of the
    // box here. Headings and button labels are treated alike.
    text: ({ text }) => `<div style="${css(text.style)}">${text.html}</div>`,
    heading: ({ heading }) => `<h1 style="margin:0;${css(heading.style)}">${heading.text}</h1>`,
    // Without a computed width the picture fills its column.
    image: ({ image, computedStyle }) =>
      `<img src="${escape(image.src)}" alt="${escape(image.alt)}" style="display:block;margin:auto;max-width:100%;width:${computedStyle?.width ?? '100%'}">`,
    button: ({ button }) =>
      `<a href="${escape(button.href)}" style="display:inline-block;text-decoration:none;${css(button.style)}">${button.label}</a>`,
    divider: ({ divider }) => `<div style="${css(divider.style)}"></div>`,
    social: ({ iconsList }) =>
      (iconsList.icons as Part[])
        .map(
          ({ image }) =>
            `<a href="${escape(image.href)}"><img width="32" src="${escape(image.src)}" alt="${escape(image.alt)}"></a>`,
        )
        .join(' '),
    form: ({ form }) =>
      `<form>${fieldsOf(form.structure)
        .map(([name, field]) => fieldHtml(name, field, form.style ?? {}))
        .join('')}</form>`,
  };

  // Gives the markup of one form field. A submit field returns early, since it has no label above
  // it and takes the style for buttons instead of the one for fields.
  function fieldHtml(name: string, field: Part, style: Part): string {
    const look = css(style['fields']);
    if (field['type'] === 'submit') {
      return `<button type="submit" style="${css(style['buttons'])}">${escape(field['attributes']?.value)}</button>`;
    }
    const options = (field['options'] ?? []) as Part[];
    const value = (option: Part) => `value="${escape(option['value'])}"`;
    // Functions, so that just the control that is asked for gets built. A type without an entry,
    // such as "text", falls through to the plain input below.
    const control: Record<string, () => string> = {
      select: () =>
        `<select name="${name}" style="${look}">${options.map((option) => `<option ${value(option)}>${escape(option['label'])}</option>`).join('')}</select>`,
      radio: () =>
        options
          .map(
            (option) =>
              `<label><input type="radio" name="${name}" ${value(option)}> ${escape(option['label'])}</label>`,
          )
          .join(' '),
      textarea: () =>
        `<textarea name="${name}" rows="${field['attributes']?.rows ?? 5}" style="width:100%;box-sizing:border-box;${look}"></textarea>`,
    };
    const input =
      control[field['type']]?.() ?? `<input name="${name}" style="width:100%;box-sizing:border-box;${look}">`;
    return `<div style="text-align:left;margin-bottom:12px"><div style="${css(style['labels'])}">${escape(field['label'])}</div>${input}</div>`;
  }

  // Builds the complete page as nested tables, one for each row of the design. Column widths are
  // twelfths turned into rounded percentages: 6 gives 50%, 4 gives 33%. The row's own width
  // becomes its max-width, with 500px as a fallback, while width is set to 100%, so the row can
  // shrink on a narrow screen.
  const pageHtml = ({ page }: Part): string =>
    `<!doctype html><html><head><meta charset="utf-8"><title>${escape(page.title)}</title></head><body style="margin:0;${css({ ...page.body.container.style, ...page.body.content.style })}">${(
      page.rows as Part[]
    )
      .map(
        ({ columns, content }) =>
          `<table role="presentation" align="center" width="100%" style="${css({ ...content.style, width: '100%', 'max-width': content.style.width ?? '500px' })}"><tr>${(
            columns as Part[]
          )
            .map(
              (column) =>
                `<td valign="top" width="${Math.round((column['grid-columns'] / 12) * 100)}%" style="${css(column['style'])}">${(column['modules'] as Part[]).map(moduleHtml).join('')}</td>`,
            )
            .join('')}</tr></table>`,
      )
      .join('')}</body></html>`;

  // A kind that html does not know leaves an empty box instead of stopping the whole page.
  const moduleHtml = ({ type, descriptor }: Part): string =>
    `<div style="${css(descriptor['style'])}">${html[type.replace(KIND, '')]?.(descriptor) ?? ''}</div>`;

  // The keys also name the buttons for adding. The values are functions because modules are edited
  // in place: a shared object would make two added headings change together.
  const newModules: Record<string, () => Part> = {
    heading: () => ({
      heading: { title: 'h1', text: 'A heading', style: { 'font-size': '26px', 'text-align': 'center' } },
    }),
    text: () => ({
      text: { html: '<p>Write your text here.</p>', style: { color: '#555555', 'line-height': '120%' } },
    }),
    image: () => ({ image: { src: '', alt: '', href: '' }, computedStyle: { width: '500px' } }),
    button: () => ({
      button: {
        label: 'Read more',
        href: '',
        style: { 'background-color': '#e03a7c', color: '#ffffff', padding: '5px 20px', 'border-radius': '4px' },
      },
    }),
    divider: () => ({ divider: { style: { 'border-top': '1px solid #D3D3D3' } } }),
  };

  // The start for a design without a page. Its single column of 12 matters, since add() looks for
  // a row with exactly one column.
  const emptyPage = (): Part => ({
    title: '',
    body: { type: 'mailup-bee-page-properties', container: { style: {} }, content: { style: {} }, webFonts: [] },
    rows: [
      {
        type: 'one-column-empty',
        columns: [{ 'grid-columns': 12, modules: [], style: {} }],
        container: { style: {} },
        content: { style: {}, computedStyle: {} },
      },
    ],
  });

  // Properties are assigned to the created node, so handlers such as onclick and names such as
  // className work as in the DOM, not as HTML attributes.
  function element<K extends keyof HTMLElementTagNameMap>(
    name: K,
    properties: Partial<HTMLElementTagNameMap[K]> = {},
    ...children: (Node | string)[]
  ): HTMLElementTagNameMap[K] {
    const created = Object.assign(document.createElement(name), properties);
    created.append(...children);
    return created;
  }

  // These rules are placed in the shadow root, where :host means the element around the editor.
  const look = `
    :host { display: grid; grid-template-rows: auto 1fr; font: 15px/1.5 sans-serif; background: #f3f3f3; color: #222; }
    .bar { display: flex; flex-wrap: wrap; gap: 8px; padding: 10px; background: #fff; border-bottom: 1px solid #ccc; }
    .bar button, .tools button { min-height: 36px; padding: 4px 12px; border: 1px solid #767676; border-radius: 6px; background: #fff; color: #222; font: inherit; cursor: pointer; }
    .bar .save { margin-inline-start: auto; border-color: #175a3c; background: #175a3c; color: #fff; }
    .canvas { overflow: auto; padding: 16px; }
    .row { display: flex; max-width: 640px; margin: 0 auto; background: #fff; }
    .column { flex: 1; min-width: 0; }
    .module { position: relative; padding: 8px; border: 1px dashed transparent; }
    .module:hover, .module:focus-within { border-color: #6a6a6a; }
    .tools { display: none; gap: 4px; }
    .module:hover > .tools, .module:focus-within > .tools { display: flex; }
    .tools button { min-height: 28px; padding: 0 8px; }
    [contenteditable] { min-height: 1em; }
    img { max-width: 100%; }
    label { display: grid; text-align: start; font-size: 13px; }
    input, select { min-height: 32px; box-sizing: border-box; width: 100%; font: inherit; }
    .question { display: grid; grid-template-columns: 1fr 130px auto; gap: 6px; align-items: end; margin-bottom: 8px; }`;

  class LocalDesigner {
    /**
     * The working copy. The fields and buttons on the screen hold references to its inner objects
     * and change them directly, so saving needs no collecting of values.
     */
    private design: Part = {};
    /**
     * Comes from the page that embeds the editor: the id of the container and the optional
     * callbacks onLoad, onChange and onSave.
     */
    private configuration!: Part;
    private root!: ShadowRoot;

    /**
     * Has to run before load() is called from outside, because drawing needs the shadow root that
     * is made here.
     */
    start(configuration: Part, design: Part): void {
      this.configuration = configuration;
      const container = document.getElementById(configuration['container'])!;
      const host = element('div');
      host.style.height = '100%';
      container.replaceChildren(host);
      this.root = host.attachShadow({ mode: 'open' });
      this.load(design);
      // Listens on the root, which outlives each redraw, and not on the fields, which do not.
      // Input events bubble, so a field's own oninput has already stored the new value when
      // onChange runs.
      this.root.addEventListener('input', () => configuration['onChange']?.());
      // Deferred until start() has returned, so the caller can already hold a ready designer when
      // onLoad runs.
      setTimeout(() => configuration['onLoad']?.());
    }

    load(design: Part): void {
      // Editing happens in place, and the clone keeps it away from the caller's object.
      this.design = structuredClone(design);
      this.design['page'] ??= emptyPage();
      this.draw();
    }

    /**
     * Rebuilds the whole editor from the design. That discards the focus and the cursor, so it
     * runs after loading and after changes of structure, not while somebody types.
     */
    private draw(): void {
      const adders = Object.keys(newModules).map((kind) =>
        element('button', { type: 'button', onclick: () => this.add(kind) }, `+ ${kind}`),
      );
      const save = element('button', { type: 'button', className: 'save', onclick: () => this.save() }, 'Save');
      const rows = (this.design['page'].rows as Part[]).map((row) =>
        element(
          'div',
          { className: 'row' },
          ...(row['columns'] as Part[]).map((column) => {
            // The array of the design itself, not a copy: the tools of a module splice it to move
            // or remove that module.
            const modules = column['modules'] as Part[];
            const drawn = element(
              'div',
              { className: 'column' },
              ...modules.map((module) => this.drawModule(modules, module)),
            );
            // Shares the row in proportion, so a column of 8 becomes twice as wide as one of 4
            // beside it.
            drawn.style.flexGrow = String(column['grid-columns']);
            return drawn;
          }),
        ),
      );
      this.root.replaceChildren(
        element('style', { textContent: look }),
        element('div', { className: 'bar' }, ...adders, save),
        element('div', { className: 'canvas' }, ...rows),
      );
    }

    private drawModule(modules: Part[], module: Part): HTMLElement {
      const { descriptor } = module;
      // Takes the module out and, unless by is 0, puts it back one place away. From index 2,
      // moving up inserts it at 1. The index is looked up at the click because earlier moves may
      // have changed it.
      const move = (by: number) => {
        const index = modules.indexOf(module);
        modules.splice(index, 1);
        if (by) {
          // For the first module, index + by is -1, which splice would count from the end;
          // Math.max keeps it at 0. Past the end, splice appends by itself.
          modules.splice(Math.max(0, index + by), 0, module);
        }
        this.redraw();
      };
      const tool = (ariaLabel: string, sign: string, by: number) =>
        element('button', { type: 'button', ariaLabel, onclick: () => move(by) }, sign);
      // writable() gives undefined for a missing record, so the first of text, heading and button
      // that exists becomes the editable body. Other kinds show their finished markup, except a
      // form, whose questions are drawn below instead.
      const body =
        this.writable(descriptor.text, 'html') ??
        this.writable(descriptor.heading, 'text') ??
        this.writable(descriptor.button, 'label') ??
        element('div', { innerHTML: descriptor.form ? '' : moduleHtml(module) });
      // Puts the module's own style on the editable box, so it looks much as it will in the
      // result. A preview has none of the three records and gets nothing added.
      body.style.cssText += css((descriptor.text ?? descriptor.heading ?? descriptor.button)?.style);
      const details = descriptor.image
        ? [
            this.labelled('Picture address', descriptor.image, 'src'),
            this.labelled('Description', descriptor.image, 'alt'),
          ]
        : descriptor.button
          ? [this.labelled('Link', descriptor.button, 'href')]
          : descriptor.form
            ? this.drawQuestions(descriptor.form.structure)
            : [];
      return element(
        'div',
        { className: 'module' },
        body,
        ...details,
        element(
          'div',
          { className: 'tools' },
          tool('Move up', '↑', -1),
          tool('Move down', '↓', 1),
          tool('Remove', '×', 0),
        ),
      );
    }

    /**
     * Questions are not created or deleted here. The structure brings a fixed stock of fields, and
     * a mark on each decides whether it is shown, so their number cannot exceed that stock.
     */
    private drawQuestions(structure: Part): HTMLElement[] {
      // The submit button is also a field but not a question, so it gets no row and cannot be
      // removed.
      const questions = fieldsOf(structure).filter(([name]) => name !== 'submit');
      // The first hidden field is the one that the button for a new question brings back, with its
      // former label and type.
      const spare = Object.values(structure['fields'] as Record<string, Part>).find(
        (field) => field['removeFromLayout'],
      );
      // Changes the mark alone. The field keeps its place in the layout and returns there, not at
      // the end.
      const show = (field: Part, isShown: boolean) => {
        field['removeFromLayout'] = !isShown;
        this.redraw();
      };
      return [
        ...questions.map(([, field]) => {
          // The handler refers to the constant it is being assigned to, which works because it
          // runs later, on a change. No redraw is needed, as the list already shows the choice.
          const type = element(
            'select',
            { ariaLabel: 'Kind of answer', onchange: () => (field['type'] = type.value) },
            ...['text', 'textarea', 'select', 'radio'].map((value) =>
              element('option', { value, selected: value === field['type'] }, value),
            ),
          );
          const remove = element(
            'button',
            { type: 'button', ariaLabel: 'Remove question', onclick: () => show(field, false) },
            '×',
          );
          return element('div', { className: 'question' }, this.labelled('Question', field, 'label'), type, remove);
        }),
        element(
          'button',
          { type: 'button', disabled: !spare, onclick: () => spare && show(spare, true) },
          '+ question',
        ),
      ];
    }

    /** A text that is changed where it stands. */
    private writable(record: Part | undefined, field: string): HTMLElement | undefined {
      if (!record) {
        return undefined;
      }
      const box = element('div', {
        contentEditable: 'true',
        innerHTML: record[field],
        role: 'textbox',
        ariaLabel: field,
      });
      // Writes straight into the design at each keystroke. Since the box holds markup, formatting
      // made inside it is stored too.
      box.oninput = () => (record[field] = box.innerHTML);
      return box;
    }

    /**
     * Ties an input to one field of a record. Typing changes the record without a redraw, so a new
     * picture address shows in the preview at the next redraw.
     */
    private labelled(label: string, record: Part, field: string): HTMLElement {
      const input = element('input', { value: record[field] ?? '' });
      input.oninput = () => (record[field] = input.value);
      return element('label', {}, label, input);
    }

    private add(kind: string): void {
      const rows = this.design['page'].rows as Part[];
      // Picks the lowest row with a single column, so new modules do not land in a side column. If
      // there is no such row, nothing is added.
      const column = rows.findLast((row) => row['columns'].length === 1)?.['columns'][0];
      column?.modules.push({
        type: `mailup-bee-newsletter-modules-${kind}`,
        uuid: crypto.randomUUID?.(),
        descriptor: newModules[kind]!(),
      });
      this.redraw();
    }

    /** After a change without a field. */
    private redraw(): void {
      this.draw();
      // Buttons cause no input event, so the listener in start() would miss these changes.
      this.configuration['onChange']?.();
    }

    private save(): void {
      // Hands over both forms of the design: the JSON that load() can take again after parsing,
      // and the finished page. Removed questions stay in the JSON and can be brought back later,
      // but are absent from the page.
      this.configuration['onSave']?.(JSON.stringify(this.design), pageHtml(this.design));
    }
  }

  // The local platform makes the pages of its first surveys with the second one.
  Object.assign(globalThis, { createDesigner: () => new LocalDesigner(), designHtml: pageHtml });
}
