/** Back ends answer some lists bare, others with the length of the whole. */
export type ListAnswer<T> = T[] | { data?: T[] | null; totalCount?: number } | null;

export const listIn = <T>(answer: ListAnswer<T>): T[] => (Array.isArray(answer) ? answer : (answer?.data ?? []));
