namespace vantrel.input;

/// <summary>What players call the keys of a keyboard.</summary>
public static class KeyCodeExtenstions
{
    private const string prefix = "keycode.keyname.";

    /// <summary>Letters and the like are called what is printed on them.</summary>
    public static LocalizableText GetLocalizedName(this Key key)
    {
        var name = key.ToString();
        var text = key switch
        {
            (>= Key.A and <= Key.Z) or (>= Key.F1 and <= Key.F12) or (>= Key.F13 and <= Key.CapsLock) => null,
            (>= Key.LeftShift and <= Key.RightControl) or Key.LeftBracket or Key.RightBracket =>
                sided(name, name.StartsWith("Left", StringComparison.Ordinal) ? 4 : 5),
            >= Key.LeftArrow and <= Key.DownArrow => $"arrow.{name[..^"Arrow".Length]}",
            (>= Key.PadDivide and <= Key.PadPeriod) or Key.PadEquals => $"pad.{name["Pad".Length..]}",
            _ => name,
        };

        return new LocalizableText(text is null ? name : prefix + text.ToLowerInvariant());
    }

    /// <summary>"LeftShift" becomes "Shift.Left".</summary>
    private static string sided(string name, int length) => $"{name[length..]}.{name[..length]}";
}
