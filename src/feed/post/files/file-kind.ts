import { FileHelper } from '../../../core/files/file-helper';

const icons: Record<string, string> = {
  doc: 'description',
  docx: 'description',
  csv: 'grid_on',
  xls: 'table_chart',
  xlsx: 'table_chart',
  ppt: 'slideshow',
  pptx: 'slideshow',
  pdf: 'picture_as_pdf',
};

export function fileIcon(name: string): string {
  return icons[FileHelper.getFileExtension(name)] ?? 'insert_drive_file';
}

/** Such as "PDF Document"; a kind that the platform does not know is just a document. */
export function describeFile(name: string, document: string): string {
  const extension = FileHelper.getFileExtension(name);
  return extension in icons ? `${extension.toUpperCase()} ${document}` : document;
}
