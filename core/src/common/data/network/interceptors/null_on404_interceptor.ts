import type { HttpAnswer, HttpFailure, Interceptor } from '~/platform/http/client';

/** Takes 404 for an empty answer where a request says so with `extra: { nullOn404: true }`. */
export class NullOn404Interceptor implements Interceptor {
  onError({ request, answer }: HttpFailure): HttpAnswer | undefined {
    const isEmpty = request.extra.nullOn404 === true && answer?.status === 404;
    return isEmpty ? { ...answer, data: null } : undefined;
  }
}
