/*
 * Offers a button that reports the second player of the current match. OnEnabled decides whether
 * it shows and can be pressed, and Event_SendReport hands name, account and this component to the
 * command. ReportedUserThisSession keeps the button in step whenever it is set.
 */
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.engine.content;
using vrk.engine.ui;

namespace vantrel.social.reports;

/// <summary>Reports the opponent, once in a match. The computer has nothing to report.</summary>
public sealed class ReportMatchOpponentUsernameOnSelect : Component
{
    [Authored]
    private Selectable button = null!;

    public bool ReportedUserThisSession
    {
        get;
        set
        {
            field = value;
            button.Interactable = !value;
        }
    }

    public void Event_SendReport()
    {
        var match = Finder.FindOrThrow<CurrentMatch>();

        if (match.Player2AccountID is { } account)
        {
            // The name in the match settings comes first, then the one on the player's entity,
            // then an empty one.
            CommandUtil.Execute(new ReportUsernameCommand(
                match.Settings.OpponentName is { Length: > 0 } name ? name : match.AnimationEntities?.Player2.Player?.TryGetOne<NameLookup>()?.Name ?? "",
                account, this));
        }
    }

    protected override void OnEnabled()
    {
        var opponent = Finder.FindOrThrow<CurrentMatch>().AnimationEntities?.Player2.Player;
        // Hidden also while the match has no opponent entity yet.
        button.SetActive(opponent.Exists() && opponent.GetAttribute(VantrelAttributes.ScreenNameID).Value != VantrelEntities.OwnNames);
        button.Interactable = !ReportedUserThisSession;
    }
}
