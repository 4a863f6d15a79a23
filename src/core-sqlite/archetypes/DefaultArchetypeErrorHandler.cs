/*
 * Adds to DefaultErrorHandler a static translation of SQLite results, made by ResultErrorCodes.
 */
using vrk.core.errors;

namespace vrk.core.sqlite.archetypes;

public sealed class DefaultArchetypeErrorHandler(ArchetypeDB db) : DefaultErrorHandler(db)
{
    public static ErrorInfo GetErrorInfo(SQLite3.Result result) => ResultErrorCodes.GetErrorInfo(result);
}
