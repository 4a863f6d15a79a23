/*
 * Reads the shipped cards, texts, decks and collections through a client's messages and checks
 * that they fit together. The tests look for broken references, such as a text key without a text
 * or a deck with an unknown card, and for numbers outside sensible bounds. Bounds are ranges, so
 * that the set can grow without a change here.
 */
using System.Text.Json.Nodes;
using vantrel.server.cards;
using vantrel.server.cards.definitions;

namespace vantrel.server.tests.cards;

/// <summary>The cards that the game ships with, as its clients are sent them.</summary>
public sealed class CardSetTests : IDisposable
{
    /// <summary>
    /// Numbers under which an archetype carries its attributes. The tests take an empty string to
    /// mean that a card doesn't have the attribute.
    /// </summary>
    private const int cardNumber = 10030;
    private const int name = 10140;
    private const int setNumber = 10190;
    private const int cardType = 400060;
    private const int subtypes = 400240;
    private const int abilities = 400110;
    private const int rarity = 400250;
    private const int isPremium = 400990;

    private readonly LocalServer server = LocalServer.Start();

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task EveryText_IsThere()
    {
        var archetypes = (await AllArchetypes.Of(server)).All;
        using var client = await signIn("returning-player");
        await client.Send("GetAllLocalizationReleases", new JsonObject { ["Locale"] = "en_US", ["KeyedChecksums"] = new JsonObject() });
        var texts = (await client.Expect("AllLocalizationReleases"))["Releases"]!["cards"]!["LocalizationList"]!.AsArray()
            .ToDictionary(text => (string)text!["Key"]!, text => (string)text!["Value"]!);
        var rules = await abilityTexts(client);

        // The "or" belongs to the pattern and ends before "&&", so premium cards are left out for
        // all five types and not just for the last.
        Assert.InRange(archetypes.Count(card => card[cardType] is "Power" or "Unit" or "Spell" or "Item" or "CardTypeA" && card[isPremium] == ""), 120, 200);
        Assert.Equal(archetypes.Count, archetypes.Select(card => card.ID.ToString()).Distinct().Count());
        // A key that is missing altogether throws in the indexer, so this finds missing texts as
        // well as empty ones.
        Assert.All(archetypes, card => Assert.NotEmpty(texts[card[name]]));
        Assert.All(rules.Values, key => Assert.NotEmpty(texts[key]));
        // The attribute lists ability IDs with commas between them. For a card without abilities
        // it is empty, and RemoveEmptyEntries keeps that from counting as an ID.
        Assert.All(archetypes.SelectMany(card => card[abilities].Split(',', StringSplitOptions.RemoveEmptyEntries)), id => Assert.Contains(id, rules));
        // Follows one card all the way: its name finds the archetype, its ability finds the key,
        // and the key finds the text. The whole attribute serves as the ID, which works only while
        // this card has a single ability.
        Assert.Equal("Deal [var: 400702, 2] damage to any target.", texts[rules[archetypes.First(card => texts[card[name]] == "Spit of Flame")[abilities]]]);
    }

    [Fact]
    public async Task ANumber_BelongsToOneCard()
    {
        // Numbers start again in another set, so set and number are compared as a pair.
        var numbered = (await AllArchetypes.Of(server)).All.Where(card => card[cardNumber] != "" && card[isPremium] == "").ToArray();

        Assert.InRange(numbered.Length, 120, 200);
        Assert.Equal(numbered.Length, numbered.Select(card => (card[setNumber], card[cardNumber])).Distinct().Count());
    }

    [Theory]
    [InlineData(1, "PowerTerm Influence")]
    [InlineData(17, "RelicWeaponTerm")]
    [InlineData(20, "Permanentpower")]
    [InlineData(13, "WeaponTerm")]
    [InlineData(48, "FastTerm ReturnTerm")]
    public void Card_ExplainsWhatItIs_AndWhatItSpeaksOf(int number, string words)
    {
        // The words are joined in the order in which they are found, so that order is part of what
        // is expected.
        var set = CardSet.Shipped;
        Assert.Equal(words, string.Join(' ', ExplainedWords.On(set[new CardNumber(1, number)], set.Words)));
    }

    [Fact]
    public async Task ThemeDecks_AreLegal()
    {
        var cards = (await AllArchetypes.Of(server)).All.ToDictionary(card => card.ID.ToString());
        using var client = await signIn("returning-player");
        await client.Send("GetDisplayDecks", new JsonObject());
        var decks = (await client.Expect("ChecksumDiff"))["ckSumDiff"]![0]!["newData"]!["value"]!["decks"]!.AsArray();

        Assert.InRange(decks.Count, 5, 20);
        Assert.All(decks, deck =>
        {
            // The pile names an archetype once for each copy. An ID that isn't among the shipped
            // cards throws here.
            var pile = deck!["piles"]!["GeneralPile"]!.AsArray().Select(card => cards[(string)card!]).ToArray();
            var power = pile.Count(card => card[cardType] == "Power");
            Assert.InRange(pile.Length, 75, 150);
            // The cast matters: dividing integers would give 0. A deck of 75 may have 25 to 50
            // power cards.
            Assert.InRange(power / (float)pile.Length, 1 / 3f, 2 / 3f);
            // Stones may be in a deck any number of times. Other cards are grouped by their entry
            // in the dictionary, which is the same for all copies.
            Assert.All(pile.Where(card => card[subtypes] != "Stone").CountBy(card => card), copies => Assert.InRange(copies.Value, 1, 4));
        });
    }

    [Fact]
    public async Task Collections_SuitTheirSituations()
    {
        var cards = (await AllArchetypes.Of(server)).All.ToDictionary(card => card.ID.ToString());
        var starter = await owned("new-player");
        var full = await owned("full-collection");

        Assert.InRange(starter.Count, 50, 150);
        Assert.All(starter, card => Assert.InRange(card.Value, 1, 4));
        // Compares both ways, sorted so that order doesn't matter: a card of these rarities with 3
        // copies fails, and so does one of another rarity with 4.
        Assert.Equal(
            cards.Values.Where(card => card[rarity] is "Common" or "Uncommon" or "Rare" or "Legendary").Select(card => card.ID.ToString()).Order(),
            full.Where(card => card.Value == 4).Select(card => card.Key).Order());
        Assert.All(starter, card => Assert.True(full.ContainsKey(card.Key)));

        async Task<Dictionary<string, int>> owned(string situation)
        {
            using var client = await signIn(situation);
            await client.Send("GetCollectionCount");
            // Copies that can be traded and those that can't come as two numbers, and only their
            // sum says how many a player has.
            return (await client.Expect("CollectionCountFound"))["collectionCountList"]!.AsArray()
                .ToDictionary(count => (string)count!["archetypeID"]!, count => (int)count!["tradable"]! + (int)count["nontradable"]!);
        }
    }

    [Fact]
    public async Task TheSet_CanBeMultiplied()
    {
        // Needs a server of its own, since the number of definitions is set when it starts.
        using var large = LocalServer.Start(new() { Definitions = 2000 });
        var cards = (await AllArchetypes.Of(large)).All;

        Assert.Equal(2000, cards.Count);
        Assert.Equal(2000, cards.Select(card => card.ID.ToString()).Distinct().Count());
    }

    private async Task<RawClient> signIn(string situation)
    {
        // The situation is the account's name as well, so that one test can sign in players in two
        // situations. The same situation twice in a test would ask for the same account twice.
        server.MakeAccount(situation, "secret", situation);
        return await RawClient.SignIn(server, situation);
    }

    /// <summary>The keys of what stands on cards, by ability.</summary>
    private static async Task<Dictionary<string, string>> abilityTexts(RawClient client)
    {
        var found = new Dictionary<string, string>();
        await client.Send("GetAllAbilitiesList", new JsonObject());
        int last;

        // One request brings the list in several messages, each marked "x of y". The difference
        // says how many are to come: 2 of 3 leaves 1 and the loop goes on, 3 of 3 leaves 0 and
        // ends it. Add throws if an ability comes twice.
        do
        {
            var part = await client.Expect("ChecksumDiff");

            foreach (var ability in part["ckSumDiff"]![0]!["newData"]!["value"]!["abilities"]!.AsArray())
            {
                found.Add((string)ability![0]!, (string)ability[1]![0]!["value"]!["id"]!);
            }

            last = (int)part["xOfY"]![1]! - (int)part["xOfY"]![0]!;
        }
        while (last > 0);

        return found;
    }
}
