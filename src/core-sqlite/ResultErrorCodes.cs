/*
 * Translates SQLite results into error codes made of 2700000 plus the library's own number: Locked
 * is 6 and becomes 2700006.
 */
using vrk.core.errors;

namespace vrk.core.sqlite;

/// <summary>What the library answers, in the codes that the rest of the program reports.</summary>
public static class ResultErrorCodes
{
    public const int RESULT_ERROR = 2700001;
    public const int RESULT_INTERNAL = 2700002;
    public const int RESULT_LOCKED = 2700006;
    public const int RESULT_NOMEM = 2700007;
    public const int RESULT_READONLY = 2700008;
    public const int RESULT_INTERRUPT = 2700009;
    public const int RESULT_IOERROR = 2700010;
    public const int RESULT_CORRUPT = 2700011;
    public const int RESULT_TOOBIG = 2700018;

    /// <summary>
    /// Results without an arm of their own, such as Busy or Constraint, become RESULT_ERROR. So
    /// does Row, although IsSuccess accepts it; only OK and Done give NONE.
    /// </summary>
    public static ErrorInfo GetErrorInfo(SQLite3.Result result) => result switch
    {
        SQLite3.Result.OK or SQLite3.Result.Done => ErrorInfo.NONE,
        SQLite3.Result.Internal => RESULT_INTERNAL,
        SQLite3.Result.Locked => RESULT_LOCKED,
        SQLite3.Result.NoMem => RESULT_NOMEM,
        SQLite3.Result.ReadOnly => RESULT_READONLY,
        SQLite3.Result.Interrupt => RESULT_INTERRUPT,
        SQLite3.Result.IOError => RESULT_IOERROR,
        SQLite3.Result.Corrupt => RESULT_CORRUPT,
        SQLite3.Result.TooBig => RESULT_TOOBIG,
        _ => RESULT_ERROR,
    };
}
