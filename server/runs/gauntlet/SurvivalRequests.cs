using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.conversations;
using vantrel.server.decks;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.sessions;

namespace vantrel.server.runs.gauntlet;

/// <summary>What clients want of a gauntlet. What can't be had they hear by an error.</summary>
internal abstract class SurvivalRequest : Request
{
    public sealed override object Refuse(string reason) => new SurvivalModeError(reason);

    protected static Run RunOf(Session session, Account account) => session.Server.Runs.Of(account, Gauntlet.Mode) ?? throw new RefusedException("runs.none");

    /// <summary>The deck as it is now, since players may change it between two matches.</summary>
    protected static SerializableDeck DeckOf(Session session, Account account, Guid id)
    {
        var cards = session.Server.Cards;

        if (PlayerDecks.Of(account, cards).Find(deck => deck.DeckID == id) is not { } deck
            || !DeckFormat.All.Any(format => deck.IsFor(format) && DeckRules.Check(deck, format, account, cards).Valid))
        {
            throw new RefusedException("runs.deck");
        }

        return deck;
    }
}

/// <summary>Asks how the player's gauntlet stands. Whoever has none hears an error, which clients take for just that.</summary>
internal sealed class SurvivalModeGetStatus : SurvivalRequest
{
    protected override void Answer(Session session, Account account) => session.Send(new SurvivalModeStatus(SurvivalStatus.Of(RunOf(session, account))));
}

internal sealed class SurvivalModeGetRewards : Request
{
    protected override void Answer(Session session, Account account) =>
        session.Send(new SurvivalModeRewards(RunPrizes.Of(account, Gauntlet.Mode, session.Server.Runs.RulesOf(Gauntlet.Mode))));
}

/// <param name="Rewards">The chests, by how many opponents were beaten.</param>
internal sealed record SurvivalModeRewards([property: JsonPropertyName("Rewards")] Dictionary<int, string[]> Rewards);

internal sealed class SurvivalModeStart : SurvivalRequest
{
    public required Guid Deck { get; init; }

    protected override void Answer(Session session, Account account) => account.Database.Together(() =>
    {
        var runs = session.Server.Runs;
        DeckOf(session, account, Deck);
        var run = runs.Begin(account, Gauntlet.Mode, () => Runs.Make(account, Gauntlet.Mode, runs.Book, session.Server.Cards.Set) with { DeckID = Deck });
        session.SendOnceStored(new SurvivalModeStatus(SurvivalStatus.Of(run)));
    });
}

/// <summary>The player wants to meet the next opponent.</summary>
internal sealed class SurvivalModePlayGame : SurvivalRequest
{
    protected override void Answer(Session session, Account account)
    {
        var run = RunOf(session, account);
        var deck = DeckOf(session, account, run.DeckID);
        session.Server.Runs.Play(session, Gauntlet.Mode, run, PlayerSetup.Of(deck, session.Server.Cards.Set), deck);
    }
}

internal sealed class SurvivalModeClaimRewards : SurvivalRequest
{
    protected override void Answer(Session session, Account account)
    {
        if (!RunOf(session, account).IsOver)
        {
            throw new RefusedException("runs.goeson");
        }

        session.Server.Runs.End(session, account, Gauntlet.Mode, rewards => new SurvivalModeOver(rewards));
    }
}

/// <summary>The player gives up.</summary>
internal sealed class SurvivalModeReset : SurvivalRequest
{
    protected override void Answer(Session session, Account account) =>
        session.Server.Runs.End(session, account, Gauntlet.Mode, rewards => new SurvivalModeOver(rewards));
}
