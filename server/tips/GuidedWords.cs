/*
 * Dismisses the tips for keywords that a guided match has explained, once that match has been
 * played. Follow passes over other matches, has Learn store the dismissals, and then queues an
 * answer with them for the player.
 */
using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.campaigns.guided;
using vantrel.server.cards;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;

namespace vantrel.server.tips;

/// <summary>Keywords that somebody has explained in a match need no tip in the next one.</summary>
internal sealed class GuidedWords : Aftermath
{
    /// <summary>The player has been through these matches.</summary>
    public static void Learn(Account account, CardSet cards, params IReadOnlyList<GuidedMatch> matches)
    {
        var known = cards.Words.Keywords.Values.Where(keyword => matches.Any(match => match.Explains(keyword)));
        // The union keeps what was dismissed before. KeywordTip derives its ID from the keyword
        // alone, so this one equals that of the tip itself.
        RequestHelpTips.Dismiss(account, RequestHelpTips.DismissedBy(account).Union(known.Select(static keyword => new KeywordTip(keyword.ID).ID)));
    }

    public override bool IsForEveryMatch => true;

    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (played.Server.Content.Get<OwnMatches>().Of(played.Game) is GuidedMatch match)
        {
            Learn(played.Account, played.Server.Cards.Set, match);
            // The answer is built only when this runs, after Learn; a player who isn't in the
            // registry gets none.
            played.Afterwards.Add(() => played.Server.Registry.Of(played.Account)?.SendOnceStored(RequestHelpTips.AnswerTo(played.Account, played.Server)));
        }
    }
}
