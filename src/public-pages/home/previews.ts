/** An event that visitors may see. */
export interface EventPreview {
  name: string;
  startDate: string;
  originalPhotoUrl?: string;
}

/** A job that visitors may see. */
export interface JobPreview {
  title: string;
  description: string;
  company?: { logoUrl?: string; name?: string; address?: string };
}
