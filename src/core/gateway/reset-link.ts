/** A member whose password has to be renewed is refused with the code and e-mail for it. */
export function parseResetLink(message: string | undefined): { code: string; email: string } | null {
  try {
    const { code, email } = JSON.parse(message ?? '') as { code?: string; email?: string };
    return code && email ? { code, email } : null;
  } catch {
    return null;
  }
}
