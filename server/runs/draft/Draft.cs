using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.decks;
using vantrel.server.economy.packs;
using vantrel.server.matches.state;
using vantrel.server.rewards;
using vantrel.server.runs.table;

namespace vantrel.server.runs.draft;

/// <summary>Eight share their packs, and then the player meets the other seven with the decks that they have made of them.</summary>
internal sealed class Draft : PickMode
{
    public static readonly Draft Mode = new();

    /// <summary>Clients show after matches against others how the league has changed, and take these for such.</summary>
    public override IEnumerable<KeyValuePair<string, string>> Options => [new("gameHandler", "VantrelVersus")];

    public override string DraftMode => "VantrelPvPDraft";

    public override string DeckTag => "LastDraftDeck";

    public override string StateName => "VantrelUserDraftState";

    public override int Picks => 4 * Table.PackSize;

    public override bool IsArranged => true;

    /// <summary>Which packs are opened. Those of the first set come twice: it has by far the most cards, so decks don't become like each other.</summary>
    public static int[] SetsOf(CardSet cards)
    {
        var (rounds, sets) = (Mode.Picks / Table.PackSize, cards.Packs.Select(static pack => pack.Set).Distinct().Order().ToArray());
        return [.. Enumerable.Range(0, rounds).Select(i => sets[Math.Max(0, i + sets.Length - rounds)])];
    }

    public override Run Begin(Account account, RunBook book, Edition cards, PackRules packs, Random random)
    {
        var sets = SetsOf(cards.Set);
        var table = Table.Begin(cards.Set, packs, sets, random);
        return Runs.Make(account, this, book, cards.Set) with
        {
            Table = table, Sets = sets, Offer = table.OfferTo(0), DeckName = "draft.defaultDeckName",
            Piles = new Dictionary<string, Guid[]> { [DeckPiles.General] = [], [DeckPiles.Sideboard] = [] },
        };
    }

    public override Run Pick(Run run, Guid card, RunBook book, Edition cards, Random random)
    {
        var all = Printings.Of(cards.Set);
        var table = run.Table!.Pick(0, card, all);
        run = run with { Picks = [.. run.Picks, card], Table = table, Offer = table.OfferTo(0) };
        return table.IsOver
            ? run with { Table = null, Rivals = MeetAll(run, table.Picks.Skip(1).Select(picks => Pool.BestDeck([.. picks.Select(id => all.Find(id)!)]))) }
            : run;
    }

    public override Reward[] Announce(RunRules rules, int wins, CardSet cards) =>
        [.. base.Announce(rules, wins, cards), .. wins == rules.Opponents ? [new BinReward(1, "rarest")] : Array.Empty<Reward>()];

    /// <summary>Whoever beats everybody keeps the rarest card of their deck.</summary>
    public override IEnumerable<Reward> MoreFor(LocalServer server, Account account, Run run)
    {
        var all = Printings.Of(server.Cards.Set);
        var rarest = !run.IsWon ? null : run.Piles[DeckPiles.General]
            .Select(all.Find)
            .OfType<Printed>()
            .Where(static card => card.Card.Rarity != Rarity.Basic)
            .MaxBy(static card => (card.Card.Rarity, card.Card.Cost));
        return [.. base.MoreFor(server, account, run), .. rarest is null ? Array.Empty<Reward>() : [new ArchetypeReward(rarest.Card.ID) { IsTradable = true }]];
    }
}
