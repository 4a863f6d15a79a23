using vrk.core.account;
using vrk.engine.drawing;

namespace vantrel.ui.values;

/// <summary>The time of day, in the form that the player has chosen in the options.</summary>
public sealed class UIClock : Component
{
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

        if (account.Initialized && (minute != shownMinute || cachedClockPrefVersion != PlayersClock.Version))
        {
            shownMinute = minute;
            cachedClockPrefVersion = PlayersClock.Version;
            text.Value = PlayersClock.Write(now.DateTime);
        }
    }
}
