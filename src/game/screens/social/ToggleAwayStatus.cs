/*
 * Keeps a switch and its tooltip in step with the Away state in the chat data, in both directions.
 * A press goes through Toggle to the social provider, and the views are set again from the data
 * when that succeeds or when the data changes.
 */
using vantrel.preferences;
using vantrel.social.chat;
using vantrel.social.friends;
using vrk.core.matchmaking;
using vrk.core.ui.tooltips;
using vrk.engine.ui;

namespace vantrel.social;

/// <summary>The player says that they don't want to be disturbed.</summary>
public sealed class ToggleAwayStatus : VersionedSubscriber<ChatData>
{
    private const string online = "social.awaybutton.tooltip.online";
    private const string away = "social.awaybutton.tooltip.away";

    [Authored]
    private Toggle toggle = null!;

    [Authored]
    private StringTooltipSource? tooltip;

    private IVantrelSocialProvider friends = null!;

    /// <summary>For the switch, when the player changes it.</summary>
    public void Toggle(bool isAway)
    {
        // A value that the data has already isn't sent again, and nothing is sent while social
        // features are suppressed.
        if (!Prefs.Instance.SuppressSocialFeatures.Get().Get() && isAway != Model!.Away)
        {
            friends.SetSelfStatus(
                isAway ? Presence.Away
                : MatchmakingProvider.Find() is { Initialized: true, Current.IsActive: true } ? Presence.InGame
                : Presence.Online,
                refresh);
        }
    }

    protected override void start() => friends = Finder.FindOrThrow<IVantrelSocialProvider>();

    protected override void dirtyUpdate() => refresh();

    private void refresh()
    {
        toggle.SetQuietly(Model!.Away);

        // The tooltip is optional; the switch works without it.
        if (tooltip.Exists())
        {
            tooltip.TooltipString = Model.Away ? away : online;
        }
    }
}
