import { en } from './en/tables';
import { es } from './es/tables';
import { ja } from './ja/tables';
import type { Tables } from './translator';
import { zh } from './zh/tables';

export const tables: Tables = { en, zh, es, ja };
