using System.Text;
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.campaigns.nights;
using vantrel.server.conversations.matchmaking;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vantrel.server.sessions;
using vantrel.server.situations;
using vantrel.server.wire;

namespace vantrel.server.conversations.campaigns.nights;

internal sealed record CurrentChapterBattleStatus(
    ChapterBattleNode Node, ChapterBattleChapter[] Chapters, bool ShouldPresentOnLogin, bool AllNodesAvailableNow,
    IReadOnlyDictionary<string, GameAttribute[]> PremiumDiscountPriceMap);

internal sealed record ChapterBattleChapter(GameAttribute[] Attributes, ChapterBattleNode[] Nodes);

internal sealed record ChapterBattleNode(GameAttribute[] Attributes);

/// <summary>Asks for all chapters of nights, and how the player stands with them.</summary>
internal sealed class GetChapterBattleStatus : Request
{
    protected override void Answer(Session session, Account account) => session.Send(Nights.TellOf(account, session.Server));
}

/// <summary>The player wants to play the night that they were asked about.</summary>
internal sealed class StartChapterBattleMode : Request
{
    protected override void Answer(Session session, Account account) => session.Send(new ConfirmChapterBattleModeStart());
}

internal sealed record ConfirmChapterBattleModeStart;

/// <summary>The player wants to be asked again when the next night opens.</summary>
internal sealed class ShowChapterBattleLater : Request
{
    protected override void Answer(Session session, Account account) => Nights.Postpone(account, session.Server);
}

/// <summary>The player has seen how a night ended.</summary>
internal sealed class EndChapterBattleMode : Request
{
    protected override void Answer(Session session, Account account)
    {
        // What follows from the match has followed already.
    }
}

/// <summary>The player wants the match of a night.</summary>
internal sealed class ChapterBattlePlayGame : Request
{
    [JsonPropertyName("campaignID")]
    public Guid? Chapter { get; init; }

    [JsonPropertyName("gameToPlay")]
    public required Guid Night { get; init; }

    protected override void Answer(Session session, Account account)
    {
        var (server, cards) = (session.Server, session.Server.Cards);

        if (server.Content.Get<Chapters>().Find(Night) is not var (chapter, night) || !Nights.IsOpen(account, server, chapter, night))
        {
            session.Send(new MatchQueueJoinFailed("matchmaking.error.LockedQueue"));
            return;
        }

        var solitaire = night.Match.Solitaire(cards.Set);
        var setup = Situation.Of(account).Shorten(night.Match.SetupAgainstLent(cards.Set, server.Chance), cards.Set);
        var purpose = new Purpose("ChapterBattle")
        {
            Options = new Dictionary<string, string>(solitaire.Purpose.Options)
            {
                ["ChapterBattle"] = "true",
                ["ChapterBattleNodeID"] = $"{night.ID}",
                ["RetryCommand"] = Encoding.UTF8.GetString(Json.Write(Envelope.Of(this))),
            },
        };

        if (server.Matches.Begin(session, setup, purpose, Game.Casual, solitaire.Opponent) is { } reason)
        {
            session.Send(new MatchQueueJoinFailed(reason));
        }
    }
}
