using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.content;
using vantrel.server.economy;
using vantrel.server.points;

namespace vantrel.server.rewards;

/// <summary>Reads what players win, as content files name it. They read of it beforehand, so it is the same for all: what is shown is what is given.</summary>
internal static class Prize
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

    /// <summary>
    /// Reads "gold 500", "draft tickets 1", "thanks 40" for points of the community, "chest golden", "packs 2" of the newest set, "packs 1 of First
    /// Light", "points 5" for cups, "card The Spare Sun", "premium card The Spare Sun" or "portrait The Hermit".
    /// </summary>
    public static Reward Read(Phrase words, ContentSource source)
    {
        if (words.AcceptOneOf(currencies.Keys) is { } currency)
        {
            return new VantrelCurrencyReward(currencies[currency], words.ExpectNumber(least: 1));
        }

        if (words.Accept("chest"))
        {
            var chests = source.Get<Economy>().Chests.Values;
            var metal = words.AcceptOneOf(chests.Select(static one => one.Name.Split(' ')[0])) ?? throw words.Wrong("a metal, such as silver");
            return new VantrelChestReward(source.Get<Economy>().ChestOf(metal).ID);
        }

        if (words.Accept("packs"))
        {
            var (amount, set) = (words.ExpectNumber(least: 1), source.Get<CardSet>());
            var name = words.Accept("of") ? words.ExpectRest("a card set") : set.Sets[set.Packs[^1].Set];
            var pack = set.Packs.FirstOrDefault(one => set.Sets[one.Set] == name)
                ?? throw new WordingException($"There are no packs of \"{name}\".{Nearest.Hint(name, set.Sets.Values)}");
            return ArchetypeReward.Several(pack.ID, amount);
        }

        if (words.Accept("points"))
        {
            return new VantrelQCPReward(words.ExpectNumber(least: 1), Points.Category);
        }

        if (words.Accept("portrait"))
        {
            return new ArchetypeReward(source.Get<CardSet>().AvatarNamed(words.ExpectRest("whose")).ID);
        }

        var isPremium = words.Accept("premium");
        words.Expect("card");
        var card = source.Get<CardSet>().Named[words.ExpectRest("a card")];
        return new ArchetypeReward(isPremium ? CardDefinition.PremiumIDOf(card) : card.ID) { IsTradable = true };
    }
}
