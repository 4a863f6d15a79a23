/*
 * Keeps a note on the account for each guided match, set by a loss and cleared by a win, which Has
 * reads back.
 */
using vantrel.server.accounts;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.campaigns.guided;

/// <summary>Remembers who has lost a guided match, so that more is said the next time.</summary>
internal sealed class LossOf : Aftermath
{
    public static bool Has(Account player, GuidedMatch match) => player.Note<bool>(noteOf(match));

    public override bool IsForEveryMatch => true;

    public override void Follow(Played played, VantrelGameCompleted told)
    {
        // Writes only where the note changes: a win with the note set clears it, a loss without it
        // sets it.
        if (played.Server.Content.Get<OwnMatches>().Of(played.Game) is GuidedMatch match && Has(played.Account, match) == played.HasWon)
        {
            played.Account.SetNote(noteOf(match), !played.HasWon);
        }
    }

    private static string noteOf(GuidedMatch match) => $"lost {match.Name}";
}
