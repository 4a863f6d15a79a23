using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.content;
using vantrel.server.economy;
using vantrel.server.points;

namespace vantrel.server.rewards;

/// <summary>What players win, as content files name it. A card is drawn anew for each of them.</summary>
internal sealed class Prize(Func<Reward> draw)
{
    private static readonly Dictionary<string, Currency> currencies = new()
    {
        ["gold"] = Currency.Gold,
        ["gems"] = Currency.Gems,
        ["shards"] = Currency.Shards,
        ["forge tickets"] = Currency.ForgeTicket,
        ["draft tickets"] = Currency.DraftTicket,
        ["thanks"] = Currency.ExperiencePoints,
    };

    private static readonly Dictionary<string, Rarity> rarities =
        new[] { Rarity.Common, Rarity.Uncommon, Rarity.Rare, Rarity.Legendary }.ToDictionary(rarity => $"{rarity}".ToLowerInvariant());

    /// <summary>Reads "gold 500", "draft tickets 1", "thanks 40" for points of the community, "chest golden", "packs 2", "packs 1 of First Light", "card The Spare Sun" or "portrait The Hermit".</summary>
    /// <param name="isSurprise">Whether players see only what they get. Then it can also be "card rare" or "premium card rare", which brings each of them another one.</param>
    public static Prize Read(Phrase words, ContentSource source, bool isSurprise = false)
    {
        if (words.AcceptOneOf(currencies.Keys) is { } currency)
        {
            var amount = words.ExpectNumber();
            return new Prize(() => new VantrelCurrencyReward(currencies[currency], amount));
        }

        if (words.Accept("chest"))
        {
            var chests = source.Get<Economy>().Chests.Values;
            var metal = words.AcceptOneOf(chests.Select(static one => one.Name.Split(' ')[0])) ?? throw words.Wrong("a metal, such as silver");
            var chest = source.Get<Economy>().ChestOf(metal).ID;
            return new Prize(() => new VantrelChestReward(chest));
        }

        if (words.Accept("packs"))
        {
            var (amount, set) = (words.ExpectNumber(), source.Get<CardSet>());
            var name = words.Accept("of") ? words.ExpectRest("a card set") : set.Sets.MinBy(static one => one.Key).Value;
            var pack = set.Belongings.FirstOrDefault(one => one.Kind == BelongingKind.Pack && set.Sets[one.Set] == name)
                ?? throw new WordingException($"There are no packs of \"{name}\".{Nearest.Hint(name, set.Sets.Values)}");
            return new Prize(() => new ArchetypeReward([.. Enumerable.Repeat(pack.ID, amount)]));
        }

        if (words.Accept("points"))
        {
            var amount = words.ExpectNumber();
            return new Prize(() => new VantrelQCPReward(amount, Points.Category));
        }

        if (words.Accept("portrait"))
        {
            var portrait = source.Get<CardSet>().AvatarNamed(words.ExpectRest("whose")).ID;
            return new Prize(() => new ArchetypeReward(portrait));
        }

        var isPremium = words.Accept("premium");
        words.Expect("card");
        Card[] cards = isSurprise && words.AcceptOneOf(rarities.Keys) is { } rarity
            ? [.. source.Get<CardSet>().Cards.Where(card => card.Rarity == rarities[rarity])]
            : [source.Get<CardSet>().Named[words.ExpectRest("a card or a rarity")]];
        return new Prize(() =>
        {
            var card = Random.Shared.GetItems(cards, 1)[0];
            return new ArchetypeReward(isPremium ? CardDefinition.PremiumIDOf(card) : card.ID) { IsTradable = true };
        });
    }

    public Reward Draw() => draw();
}
