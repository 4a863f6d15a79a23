namespace vrk.core.sqlite;

/// <summary>The SQLite library.</summary>
public static partial class SQLite3
{
    /// <summary>What the library answers. A code without a name here reads as its number.</summary>
    public enum Result
    {
        OK = 0,
        Error = 1,
        Internal = 2,
        Perm = 3,
        Abort = 4,
        Busy = 5,
        Locked = 6,
        NoMem = 7,
        ReadOnly = 8,
        Interrupt = 9,
        IOError = 10,
        Corrupt = 11,
        NotFound = 12,
        CantOpen = 14,
        TooBig = 18,
        Constraint = 19,
        DataMismatch = 20,
        Misuse = 21,
        NoLFS = 22,
        Auth = 23,
        Format = 24,
        Range = 25,
        InvalidDBFile = 26,
        Notice = 27,
        Warning = 28,
        Row = 100,
        Done = 101,
    }

    public static bool IsSuccess(Result result) => result is Result.OK or Result.Row or Result.Done;

    /// <summary>Whether somebody else is at work in the database, which says nothing about its state.</summary>
    public static bool IsBusy(Result result) => result is Result.Busy or Result.Locked;
}
