// Records written field by field: a misspelt field doesn't compile.

/** Writes into a record. A field that it doesn't have is an error, also when it comes with a spread. */
export const patch = <Target extends object, Change extends Partial<Target>>(
  target: Target,
  change: Change & { [Field in Exclude<keyof Change, keyof Target>]: `There is no field ${Field & string}` },
  // oxlint-disable-next-line eslint/no-restricted-properties
): Target => Object.assign(target, change)

export const fieldsOf = <Fields extends object>(record: Fields) => Object.keys(record) as (keyof Fields & string)[]

export const eachField = <Field extends string, Value>(fields: readonly Field[], valueOf: (field: Field) => Value): Record<Field, Value> =>
  Object.fromEntries(fields.map((field) => [field, valueOf(field)])) as Record<Field, Value>

/** A record's texts as a form holds them: what is missing is empty. */
export const textsOf = <Stored extends { readonly [Key in Field]?: string | null }, Field extends keyof Stored & string>(
  fields: readonly Field[],
  record: Stored,
): Record<Field, string> => eachField(fields, (field) => record[field] ?? '')
