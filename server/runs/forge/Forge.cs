/*
 * Runs a draft in which the player takes one card of three until thirty are picked. Begin makes
 * the first offer, and each Pick stores a card and either draws the next offer or completes the
 * deck with power. With the last pick the rivals' decks are built too, by forge, which draws from
 * the same offer method but lets a Taste choose.
 */
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.decks;
using vantrel.server.economy.packs;
using vantrel.server.matches.state;
using vantrel.server.runs.table;

namespace vantrel.server.runs.forge;

/// <summary>One card of three, thirty times, against seven who have done the same.</summary>
internal sealed class Forge : PickMode
{
    public const int Choices = 3;
    public const int Power = 15;

    /// <summary>From this pick on the cards mostly have the deck's colours.</summary>
    private const int firstOfColor = 6;

    public static readonly Forge Mode = new();

    /// <summary>How often the cards are of each rarity, of a hundred times.</summary>
    private static readonly (Rarity Rarity, int Share)[] rarities = [(Rarity.Common, 50), (Rarity.Uncommon, 32), (Rarity.Rare, 14), (Rarity.Legendary, 4)];

    public override int? Stars => 400682;

    public override string DraftMode => "VantrelPvEForge";

    public override string DeckTag => "LastForgeDeck";

    public override string StateName => "VantrelUserForgeState";

    public override int Picks => 30;

    public override Run Begin(Account account, RunBook book, Edition cards, PackRules packs, Random random) =>
        Runs.Make(account, this, book, cards.Set) with { Offer = offer([], Printings.Of(cards.Set), random), DeckName = "draft.forge.defaultDeckName" };

    public override Run Pick(Run run, Guid card, RunBook book, Edition cards, Random random)
    {
        var all = Printings.Of(cards.Set);
        run = run with { Picks = [.. run.Picks, card] };

        if (run.Picks.Count < Picks)
        {
            // The new offer is drawn from the picks with this card included, so it already counts
            // towards the colours.
            return run with { Offer = offer([.. run.Picks.Select(id => all.Find(id)!)], all, random) };
        }

        Printed[] picked = [.. run.Picks.Select(id => all.Find(id)!)];
        var stones = Pool.PowerFor(picked, Power).Select(static stone => stone.Card.ID);
        return run with
        {
            Offer = [],
            Piles = new Dictionary<string, Guid[]> { [DeckPiles.General] = [.. run.Picks, .. stones] },
            Rivals = MeetAll(run, run.Rivals.Select((_, i) => forge(all, new Random(random.Next()), (ulong)i))),
        };
    }

    private static Guid[] offer(Printed[] picks, Printings all, Random random)
    {
        var dice = random.Next(100);
        // The shares are taken off the roll until it falls below zero: 85 becomes 35, then 3, then
        // -11, which is Rare. They must add up to 100, or high rolls would find no rarity.
        var rarity = rarities.First(one => (dice -= one.Share) < 0).Rarity;
        Printed[] cards =
        [
            .. all.Set.Cards.Where(card => card.Rarity == rarity && card.Kind != CardKind.Power && !card.FetchesFromMarket).Select(card => all[card.Number]),
        ];
        random.Shuffle(cards);
        var colors = picks.Length + 1 >= firstOfColor ? Taste.ColorsOf(picks) : null;
        // With five cards picked, up to two places go to cards of the deck's two main colours. The
        // others fill what remains, so the third may fit as well.
        Printed[] fitting = colors is null ? [] : [.. cards.Where(card => Taste.Fits(card, colors)).Take(Choices - 1)];
        Guid[] offered = [.. fitting.Concat(cards.Except(fitting)).Take(Choices).Select(static card => card.Card.ID)];
        // Otherwise the fitting cards would come first in each offer.
        random.Shuffle(offered);
        return offered;
    }

    private (IReadOnlyList<Printed> Deck, double Worth) forge(Printings all, Random random, ulong taste)
    {
        // The rival's index and a random number make the seed, so rivals differ in what they like.
        var (own, picks) = (new Taste(taste ^ (ulong)random.NextInt64()), new List<Printed>());

        while (picks.Count < Picks)
        {
            picks.Add(own.Pick([.. offer([.. picks], all, random).Select(id => all.Find(id)!)], picks));
        }

        return ([.. picks, .. Pool.PowerFor(picks, Power)], picks.Sum(Taste.WorthOf));
    }
}
