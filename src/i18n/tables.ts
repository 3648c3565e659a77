import { en } from './en/tables';
import { es } from './es/tables';
import { ja } from './ja/tables';
import type { Tables } from './translator';
import { zh } from './zh/tables';

/** Getters, so that a language's tables are evaluated only when they are used. */
export const tables: Tables = {
  en,
  get zh() {
    return zh;
  },
  get es() {
    return es;
  },
  get ja() {
    return ja;
  },
};
