using System.Globalization;

namespace vrk.core.errors;

/// <summary>
/// The outcome of something that can fail without a mistake in the program: a code and perhaps the exception behind it.
/// Make one from its members, <c>new ErrorInfo { Code = …, Exception = … }</c>, or from a code alone.
/// </summary>
public readonly record struct ErrorInfo
{
    /// <summary>Success.</summary>
    public static readonly ErrorInfo NONE;

    /// <summary>0 for success, one of <see cref="CoreErrors"/>, or the code of an area, which is positive.</summary>
    public int Code { get; init; }

    public Exception? Exception { get; init; }

    public bool Succeeded => this == NONE;

    public bool Failed => !Succeeded;

    public static implicit operator ErrorInfo(int code) => new() { Code = code };

    /// <summary>Logs a warning each time: code that means to report an exception says so.</summary>
    public static implicit operator ErrorInfo(Exception exception)
    {
        Log.Warning($"Implicit ErrorInfo casting used. Consider an explicit construction. - {exception}");
        return new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = exception };
    }

    public override string ToString() =>
        Exception is null
            ? string.Create(CultureInfo.InvariantCulture, $"[ErrorInfo: Code={Code}]")
            : string.Create(CultureInfo.InvariantCulture, $"[ErrorInfo: Code={Code}, Exception={Exception}]");
}
