/**
 * A path or query whose inserted values can't change its shape:
 * `BASE_URL_qe5 + urlPath`/gr/${code}/current``
 */
export const urlPath = (texts: TemplateStringsArray, ...values: (string | number)[]): string =>
  String.raw({ raw: texts }, ...values.map(encodeURIComponent))
