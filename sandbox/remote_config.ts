import { type Backend, json } from './backend.ts';

const values: Readonly<Record<string, string>> = {
  defaultEnvironment: 'prod',
};

export const remoteConfig: Backend = {
  'GET /values': () => json(values),
};
