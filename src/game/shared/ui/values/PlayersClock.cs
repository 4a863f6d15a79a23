using System.Globalization;
using vantrel.preferences;

namespace vantrel.ui.values;

/// <summary>Writes times of day as the player has chosen to read them: 15:30 or 3:30 PM. The choice is their account's, so they have to be signed in.</summary>
public static class PlayersClock
{
    /// <summary>Languages put the parts in another order.</summary>
    private const string shortFormat = "h:mm tt";

    private const string longFormat = "HH:mm";

    /// <summary>Moves when the player chooses the other form.</summary>
    public static ulong Version => Prefs.Instance.ShouldUse24HourClock.Version;

    /// <param name="time">As the player's own clock has it.</param>
    public static string Write(DateTime time) =>
        time.ToString(Prefs.Instance.ShouldUse24HourClock ? longFormat : L.LocalizeIfNeeded(shortFormat), CultureInfo.CurrentCulture);

    /// <inheritdoc cref="Write"/>
    public static string WriteWithDate(DateTime time) => $"{time.ToString("d", CultureInfo.CurrentCulture)} {Write(time)}";
}
