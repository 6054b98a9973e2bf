/** The answers in a form as JSON text, by the names of its fields. Several ticks of one question make one answer. */
export function surveyAnswers(form: HTMLFormElement): string {
  const answers = new Map<string, string>();
  for (const [name, value] of new FormData(form)) {
    const text = typeof value === 'string' ? value : value.name;
    answers.set(name, answers.has(name) ? `${answers.get(name)}, ${text}` : text);
  }
  return JSON.stringify(Object.fromEntries(answers));
}
