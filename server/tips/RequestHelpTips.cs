using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations;
using vantrel.server.sessions;

namespace vantrel.server.tips;

/// <summary>Asks for the tips, and for the words of the cards, which make the glossary.</summary>
internal sealed class RequestHelpTips : Request
{
    private const string dismissed = "dismissedTips";

    /// <summary>Of all that can be dismissed.</summary>
    public static Guid[] IDsOf(LocalServer server) =>
        [.. server.Content.Get<HelpTips>().All.Select(static tip => tip.ID), .. KeywordTip.AllOf(server).Select(static tip => tip.ID)];

    public static HashSet<Guid> DismissedBy(Account account) => account.Note<HashSet<Guid>>(dismissed) ?? [];

    public static void Dismiss(Account account, IEnumerable<Guid> tips) => account.SetNote(dismissed, tips);

    /// <summary>All tips, as they are for this player now.</summary>
    public static RequestedHelpTips AnswerTo(Account account, LocalServer server)
    {
        var (all, words) = (server.Content.Get<HelpTips>().All, server.Cards.Set.Words);

        // Whoever isn't new has read them all.
        var isNew = campaigns.Progress.IsNewcomer(account, server);
        return new RequestedHelpTips(
            [
                .. all.Select(static tip => tip.Write()),
                .. KeywordTip.AllOf(server).Select(tip => tip.Write(server)),
                .. words.ExplanationKeys.Select(static key => new Tip(StableID.Of($"word {key}"), key, new TipEvent("none"), new TipContent("", key, "Words"))),
            ],
            isNew ? [.. DismissedBy(account)] : IDsOf(server));
    }

    protected override void Answer(Session session, Account account) => session.Send(AnswerTo(account, session.Server));
}

/// <summary>The player doesn't want to see these tips again.</summary>
internal sealed class DismissHelpTips : Request
{
    public required Guid[] Ids { get; init; }

    protected override void Answer(Session session, Account account) => RequestHelpTips.Dismiss(
        account, RequestHelpTips.IDsOf(session.Server).Intersect(RequestHelpTips.DismissedBy(account).Union(Ids)));
}

/// <summary>The player wants to see all tips again.</summary>
internal sealed class ClearAllDismissedHelpTips : Request
{
    protected override void Answer(Session session, Account account) => RequestHelpTips.Dismiss(account, []);
}

internal sealed record RequestedHelpTips(Tip[] Tips, Guid[] DismissedTips);
