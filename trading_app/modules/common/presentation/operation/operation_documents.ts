import { showHtmlDialog } from '~/core/src/common/presentation/sheets/html_dialog';
import { openOutside } from '~/platform/open_outside';
import type { ListedDocument } from '~/trading_app/core/widgets/document_list';
import type { OperationDocumentModel } from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';

function read({ url, body, title }: OperationDocumentModel): void {
  if (url) void openOutside(url);
  else if (body) void showHtmlDialog(body, { title: title ?? undefined });
}

/** The documents of an operation, as entries of a list that open them. */
export function listedDocuments(documents: readonly OperationDocumentModel[] | null | undefined): ListedDocument[] {
  return (documents ?? []).map((document) => ({ title: document.title, onOpened: () => read(document) }));
}
