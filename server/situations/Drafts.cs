using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.matches.state;
using vantrel.server.runs;
using vantrel.server.runs.draft;
using vantrel.server.runs.forge;
using vantrel.server.runs.table;

namespace vantrel.server.situations;

/// <summary>The player has picked some cards of a run. They are what somebody would pick who knows a little.</summary>
internal abstract class PickSituation(PickMode mode, int picks) : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        var (book, cards) = (ContentSet.Shipped.Get<RunBook>(), ContentSet.Shipped.Get<Edition>());
        var (random, taste, all) = (new Random(1), new Taste(1), Printings.Of(cards.Set));
        var run = mode.Begin(account, book, cards, ContentSet.Shipped.Get<Economy>().Packs, random);

        while (run.Picks.Count < picks)
        {
            var card = taste.Pick([.. run.Offer.Select(id => all.Find(id)!)], [.. run.Picks.Select(id => all.Find(id)!)]).Card.ID;
            Guid[] deck = [.. run.Piles.GetValueOrDefault(DeckPiles.General, []), card];
            run = mode.Pick(run with { Piles = new Dictionary<string, Guid[]>(run.Piles) { [DeckPiles.General] = deck } }, card, book, cards, random);
        }

        Runs.Keep(account, mode, With(run));
    }

    /// <summary>What else has happened.</summary>
    protected virtual Run With(Run run) => run with { Prepared = MatchSituation.OneAttackFromWinning };
}

/// <summary>Before the 17th card, the fifth of the second pack.</summary>
internal sealed class DraftMidway() : PickSituation(Draft.Mode, picks: 16);

/// <summary>One more card, and the deck is to be built of 48.</summary>
internal sealed class DraftLastPick() : PickSituation(Draft.Mode, picks: 47);

/// <summary>Six of seven are beaten, and the match against the last one is as good as won.</summary>
internal sealed class DraftSixWins() : PickSituation(Draft.Mode, picks: 48)
{
    protected override Run With(Run run)
    {
        var all = Printings.Of(ContentSet.Shipped.Get<Edition>().Set);
        Guid[] deck = [.. Pool.BestDeck([.. run.Picks.Select(id => all.Find(id)!)]).Deck.Select(static card => card.Card.ID)];
        return base.With(run).WithDeck(new SerializableDeck(run.ID, run.DeckName, [], new() { [DeckPiles.General] = deck })) with { Wins = 6 };
    }
}

/// <summary>The last cards of a forge are still to be picked.</summary>
internal sealed class ForgeMidway() : PickSituation(Forge.Mode, picks: 28);

/// <summary>A forge is over after five wins, and its chests have yet to be opened.</summary>
internal sealed class ForgeClaim() : PickSituation(Forge.Mode, picks: 30)
{
    protected override Run With(Run run) => run with { Wins = 5, LostTo = [3, 5] };
}
