using System.Globalization;
using vantrel.preferences;
using vrk.core.account;
using vrk.engine.drawing;

namespace vantrel.ui.values;

/// <summary>The time of day, in the form that the player has chosen in the options.</summary>
public sealed class UIClock : Component
{
    [Authored]
    private string timeFormatTwelveHourClock = "h:mm tt";

    [Authored]
    private string timeFormatTwentyFourHourClock = "HH:mm";

    private Text text = null!;
    private AccountProvider account = null!;
    private int shownMinute = -1;
    private ulong cachedClockPrefVersion;

    protected override void OnStarted()
    {
        text = this.GetComponentOrThrow<Text>();
        account = AccountProvider.Find();
    }

    /// <summary>Until somebody is signed in, there is nobody's choice to follow.</summary>
    protected override void OnFrame()
    {
        // The machine may have slept since, so the next minute isn't waited for.
        var now = Engine.Current.Host.Now;
        var minute = (now.Hour * 60) + now.Minute;

        if (account.Initialized && (minute != shownMinute || cachedClockPrefVersion != Prefs.Instance.ShouldUse24HourClock.Version))
        {
            shownMinute = minute;
            draw(now);
        }
    }

    private void draw(DateTimeOffset now)
    {
        var isLong = Prefs.Instance.ShouldUse24HourClock;
        cachedClockPrefVersion = isLong.Version;
        text.Value = now.ToString(isLong ? timeFormatTwentyFourHourClock : L.LocalizeIfNeeded(timeFormatTwelveHourClock), CultureInfo.CurrentCulture);
    }
}
