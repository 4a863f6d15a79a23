using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.economy;
using vantrel.server.economy.packs;
using vantrel.server.points;

namespace vantrel.server.rewards;

/// <summary>What players win, as content files name it. A card is drawn anew for each of them.</summary>
/// <param name="draw">Is told which pack this player needs; null for what everybody reads.</param>
internal sealed class Prize(Func<Func<Belonging>?, Reward> draw)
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
    /// Reads "gold 500", "draft tickets 1", "thanks 40" for points of the community, "chest golden", "packs 2" of the set that the player
    /// needs most, "packs 1 of First Light", "card The Spare Sun" or "portrait The Hermit".
    /// </summary>
    /// <param name="words">What stands in the file.</param>
    /// <param name="source">The file.</param>
    /// <param name="isSurprise">
    /// Whether players see only what they get. Then it can also be "card rare" or "premium card rare", which brings each of them another one.
    /// </param>
    public static Prize Read(Phrase words, ContentSource source, bool isSurprise = false)
    {
        if (words.AcceptOneOf(currencies.Keys) is { } currency)
        {
            var amount = words.ExpectNumber();
            return new Prize(_ => new VantrelCurrencyReward(currencies[currency], amount));
        }

        if (words.Accept("chest"))
        {
            var chests = source.Get<Economy>().Chests.Values;
            var metal = words.AcceptOneOf(chests.Select(static one => one.Name.Split(' ')[0])) ?? throw words.Wrong("a metal, such as silver");
            var chest = source.Get<Economy>().ChestOf(metal).ID;
            return new Prize(_ => new VantrelChestReward(chest));
        }

        if (words.Accept("packs"))
        {
            var (amount, set) = (words.ExpectNumber(), source.Get<CardSet>());
            var name = words.Accept("of") ? words.ExpectRest("a card set") : null as string;
            var named = name is null ? null : set.Packs.FirstOrDefault(one => set.Sets[one.Set] == name)
                ?? throw new WordingException($"There are no packs of \"{name}\".{Nearest.Hint(name, set.Sets.Values)}");
            return new Prize(fitting => new ArchetypeReward([.. Enumerable.Repeat((named ?? fitting?.Invoke() ?? set.Packs[^1]).ID, amount)]));
        }

        if (words.Accept("points"))
        {
            var amount = words.ExpectNumber();
            return new Prize(_ => new VantrelQCPReward(amount, Points.Category));
        }

        if (words.Accept("portrait"))
        {
            var portrait = source.Get<CardSet>().AvatarNamed(words.ExpectRest("whose")).ID;
            return new Prize(_ => new ArchetypeReward(portrait));
        }

        var isPremium = words.Accept("premium");
        words.Expect("card");
        Card[] cards = isSurprise && words.AcceptOneOf(Rarities.Named.Keys) is { } rarity
            ? [.. source.Get<CardSet>().Cards.Where(card => card.Rarity == Rarities.Named[rarity])]
            : [source.Get<CardSet>().Named[words.ExpectRest("a card or a rarity")]];
        return new Prize(_ =>
        {
            var card = Random.Shared.GetItems(cards, 1)[0];
            return new ArchetypeReward(isPremium ? CardDefinition.PremiumIDOf(card) : card.ID) { IsTradable = true };
        });
    }

    /// <summary>What this player gets.</summary>
    public Reward Draw(Account account, Edition cards) => draw(() => PackRules.MostWanted(cards.Set, Ownership.Of(account, cards)));

    /// <summary>What everybody reads beforehand. A pack is of the newest set there: of that most players lack most.</summary>
    public Reward Describe() => draw(null);
}
