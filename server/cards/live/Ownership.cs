using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.decks;
using vantrel.server.economy.ledger;
using vantrel.server.wire;

namespace vantrel.server.cards.live;

/// <summary>What an account owns: what it began with, and what it has gained and lost since.</summary>
internal static class Ownership
{
    /// <summary>Of a card, as many as a deck can hold.</summary>
    public static int FullNumber => DeckFormat.Constructed.MostCopies;

    private const string everything = "ownsEverything";

    /// <summary>From now on the account owns whatever there is, also cards that are added later.</summary>
    public static void GiveEverything(Account account) => account.SetNote(everything, true);

    /// <summary>By what it is, without what the account has none of.</summary>
    public static Dictionary<Guid, OwnedCopies> Of(Account account, Edition cards)
    {
        var owned = account.Note<bool>(everything) ? all(cards) : new(cards.Starters);

        foreach (var (id, amount, isTradable) in Ledger.CopiesOf(account))
        {
            var before = owned.GetValueOrDefault(id);
            owned[id] = isTradable ? before with { Tradable = before.Tradable + amount } : before with { Nontradable = before.Nontradable + amount };
        }

        return owned.Where(copies => copies.Value != default).ToDictionary();
    }

    /// <summary>What is everybody's from the first minute.</summary>
    public static Dictionary<Guid, OwnedCopies> StartersOf(CardSet set)
    {
        // What several starter decks hold need not be owned several times.
        var owned = set.Decks.Where(deck => deck.IsStarter).SelectMany(deck => deck.Cards)
            .Where(pile => pile.Card.Rarity != Rarity.Basic)
            .GroupBy(pile => pile.Card.ID, pile => pile.Count)
            .ToDictionary(card => card.Key, counts => new OwnedCopies(0, counts.Max()));

        // Without these nobody could have a market.
        foreach (var card in set.Cards.Where(static card => card is { FetchesFromMarket: true, Rarity: Rarity.Common }))
        {
            owned[card.ID] = new OwnedCopies(0, FullNumber);
        }

        foreach (var belonging in set.Belongings.Where(
            belonging => belonging is { Price: null, Tier: null, Kind: not (BelongingKind.Chest or BelongingKind.Totem) }))
        {
            owned.Add(belonging.ID, new OwnedCopies(0, 1));
        }

        return owned;
    }

    private static Dictionary<Guid, OwnedCopies> all(Edition cards) => cards.Archetypes
        .Select(archetype => (archetype.ID, Copies: copiesOf(archetype)))
        .Where(owned => owned.Copies > 0)
        .ToDictionary(owned => owned.ID, owned => new OwnedCopies(owned.Copies, 0));

    private static int copiesOf(Archetype archetype) => archetype.Attributes.FirstOrDefault(attribute => attribute.Name == CardAttributes.Rarity)?.Value switch
    {
        // Avatars, card backs, packs. Chests have to be won, gems go into the purse, and campaigns are nobody's.
        null => archetype.Attributes.Any(attribute =>
            attribute is { Name: CardAttributes.ProductType, Value: "Trophy" or "ExternalProduct" } or { Name: CampaignAttributes.Campaign }) ? 0 : 1,
        Rarity => FullNumber,
        _ => 0,
    };
}

/// <param name="Tradable">Those that the player may sell.</param>
internal readonly record struct OwnedCopies(int Tradable, int Nontradable)
{
    public int Total => Tradable + Nontradable;
}
