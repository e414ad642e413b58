import type { ModelBase } from './ModelBase';
import * as allModels from './modules';

export { allModels };

/** A protocol module without its own types: its tables, by message id and by request number. */
export interface AnyModel {
  readonly modelName: string;
  readonly number: number;
  readonly in: { readonly [id: number]: unknown };
  readonly out: { readonly [request: number]: unknown };
  ins(): ModelBase;
}

const byNumber = new Map<number, AnyModel[]>();
for (const model of Object.values<AnyModel>(allModels)) byNumber.set(model.number, [...(byNumber.get(model.number) ?? []), model]);

/** The modules that carry a number; one number has two. */
export const modulesOf = (number: number): readonly AnyModel[] => byNumber.get(number) ?? [];
