/*
 * Asks a server for its texts as clients do and checks the translations, then looks into the
 * server's content for rules that texts have to keep. A client names its language and the
 * checksums of the releases that it has, and gets those that differ. topic names no checksums, so
 * it gets the whole and picks one release as a dictionary; cards does the same for the release of
 * that name. The last three tests need no client and compare texts with figures, tournaments and
 * cards directly.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using vantrel.server.campaigns.road;
using vantrel.server.cards;
using vantrel.server.texts;
using vantrel.server.tournaments;

namespace vantrel.server.tests.texts;

public sealed partial class TextsTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    /// <summary>
    /// xUnit makes a new instance for each case, so each has a server and an ann of its own.
    /// </summary>
    public TextsTests() => server.MakeAccount("ann", "secret", "returning-player");

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task Client_GetsWhatItLacks_InItsLanguage()
    {
        using var client = await RawClient.SignIn(server, "ann");
        // Plays the part of the client's memory: ask sends it with each question, and the test
        // changes it between them. Empty means that the client has nothing yet.
        var known = new JsonObject();

        var german = await ask("de_DE");
        Assert.Equal("Sammlung", textOf(german, "home", "home.tab.collection"));
        Assert.Equal("Brennofenhund", textOf(german, "cards", "card.1.10.name"));

        foreach (var (name, release) in german)
        {
            known.Add(name, (string)release!["Md5"]!);
        }

        // With the checksums of the whole answer in hand, the same language has nothing more to
        // send.
        Assert.Empty(await ask("de_DE"));
        // No release has this as its checksum, so home alone counts as out of date.
        known["home"] = "old";
        Assert.Equal(["home"], (await ask("de_DE")).Select(release => release.Key));
        Assert.Equal("Collezione", textOf(await ask("it_IT"), "home", "home.tab.collection"));
        // For this language the server has nothing. It answers with an empty list, and neither
        // fails nor falls back on English.
        Assert.Empty(await ask("ja_JP"));

        async Task<JsonObject> ask(string locale)
        {
            // A JsonNode can have one parent only. Without the clone, known would belong to the
            // first message, and the second question would throw.
            await client.Send("GetAllLocalizationReleases", new JsonObject { ["Locale"] = locale, ["KeyedChecksums"] = known.DeepClone() });
            return (await client.Expect("AllLocalizationReleases"))["Releases"]!.AsObject();
        }

        // Gives null for a key that the release lacks, but throws if the release itself is
        // missing.
        static string? textOf(JsonObject releases, string release, string key) =>
            (string?)releases[release]!["LocalizationList"]!.AsArray().FirstOrDefault(text => (string)text!["Key"]! == key)?["Value"];
    }

    /// <summary>What a card does is put together from sentences, with the numbers that it has at the moment.</summary>
    [Theory]
    [InlineData(
        "card.1.16.rules1", "<b>When it attacks:</b> Deal [var: 400702, 1] damage to each enemy unit.",
        "<b>Wenn sie angreift:</b> Füge jeder gegnerischen Einheit [var: 400702, 1] Schaden zu.")]
    [InlineData("card.2.13.rules1", "Give each unit of yours +1/+1 and <b>Endurance</b>.", "Gib jeder deiner Einheiten +1/+1 und <b>Ausdauer</b>.")]
    [InlineData(
        "card.2.4.rules3", "<b>Then Eruption:</b> Deal [var: 400702, 3] damage to each enemy.",
        "<b>Dann Ausbruch:</b> Füge jedem gegnerischen Ziel [var: 400702, 3] Schaden zu.")]
    [InlineData(
        "card.1.27.rules1", "Draw a card for each unit of yours. [if: 400723, (Now: [var,NoFmt: 400723, 0])]",
        "Ziehe eine Karte für jede deiner Einheiten. [if: 400723, (Jetzt: [var,NoFmt: 400723, 0])]")]
    [InlineData("card.1.1.text", "Gain 1 power and <img=fire-pip/> influence.", "Erhalte 1 Macht und <img=fire-pip/> Einfluss.")]
    [InlineData("card.3.1.text", "Gain 1 power and <img=fire-pip/><img=time-pip/> influence.", "Erhalte 1 Macht und <img=fire-pip/><img=time-pip/> Einfluss.")]
    [InlineData(
        "puzzle.6ed016fc85f48f7f83b4008ae0bacce0.facts",
        "<img=heart/>  They have 3 health.\n<img=stone-shield/>  They have 2 units.\n"
            + "<img=sword/>  You have 2 units.\n<img=deck/>  You have 2 cards and 2 power.",
        "<img=heart/>  Dein Gegner hat 3 Leben.\n<img=stone-shield/>  Dein Gegner hat 2 Einheiten.\n"
            + "<img=sword/>  Du hast 2 Einheiten.\n<img=deck/>  Du hast 2 Karten und 2 Macht.")]
    public async Task Rules_AreTranslatedSentenceBySentence(string key, string english, string german)
    {
        using var client = await RawClient.SignIn(server, "ann");
        Assert.Equal(english, (await cards(client, "en_US"))[key]);
        // The same client asks in two languages one after the other, so the server can't have tied
        // it to the first one.
        Assert.Equal(german, (await cards(client, "de_DE"))[key]);
    }

    /// <summary>Beside the number 1 many languages have other words, also while the number can change.</summary>
    [Theory]
    [InlineData("card.1.1.text", "Получите 1 энергию и влияние <img=fire-pip/>.")]
    [InlineData("card.1.16.rules1", "<b>Когда атакует:</b> Нанесите [var: 400702, 1] урон каждому вражескому существу.")]
    public async Task One_HasWordsOfItsOwn(string key, string russian)
    {
        using var client = await RawClient.SignIn(server, "ann");
        Assert.Equal(russian, (await cards(client, "ru_RU"))[key]);
    }

    /// <summary>New cards may lack translations for a while, but not the set.</summary>
    [Fact]
    public async Task CardsSpeakEveryLanguage()
    {
        using var client = await RawClient.SignIn(server, "ann");
        var english = await cards(client, "en_US");

        foreach (var language in (string[])["fr_FR", "it_IT", "de_DE", "es_ES", "pt_BR", "zh_CN", "el_GR", "tr_TR", "ru_RU"])
        {
            var translated = await cards(client, language);
            // Up to a tenth may still be the same as in English: of 250 texts, 25. A key that is
            // missing altogether isn't tolerated, because the dictionary throws.
            Assert.InRange(english.Count(text => translated[text.Key] == text.Value), 0, english.Count / 10);
        }
    }

    /// <summary>Whoever guides new players speaks their language, and calls cards as they are called there.</summary>
    [Fact]
    public async Task GuideSpeaksEveryLanguage()
    {
        using var client = await RawClient.SignIn(server, "ann");
        var english = await topic(client, "en_US", "story");

        foreach (var language in (string[])["fr_FR", "it_IT", "de_DE", "es_ES", "pt_BR", "zh_CN", "el_GR", "tr_TR", "ru_RU"])
        {
            var translated = await topic(client, language, "story");
            // Stricter than for cards: a single text that equals the English one fails, and so
            // does a missing key.
            Assert.DoesNotContain(english, text => translated[text.Key] == text.Value);
        }

        Assert.StartsWith("Der <b>Äscherling</b> kostet", (await topic(client, "de_DE", "story"))["story.lamp-1.2.say"], StringComparison.Ordinal);
    }

    /// <summary>Otherwise players read the name of a figure in its place.</summary>
    [Fact]
    public void TournamentsHaveAllFiguresOfTheirTexts()
    {
        var texts = server.Content.Get<Texts>().In(Texts.English).Values.SelectMany(static topic => topic).ToArray();
        // Takes the texts whose keys begin with the tournament's own and a dot, and strikes out
        // its figures one by one. For a figure "wins" both "[wins]" and the beginning "[wins:"
        // vanish, the latter leaving its words and the closing bracket. An opening bracket that
        // remains belongs to a figure that the tournament doesn't have.
        Assert.All(server.Content.Get<TournamentTable>().All, tournament => Assert.All(
            texts.Where(text => text.Key.StartsWith($"{tournament.TextKey}.", StringComparison.Ordinal)),
            text => Assert.DoesNotContain('[', tournament.Figures().Aggregate(
                text.Value, static (words, figure) => words.Replace($"[{figure.Key}]", "").Replace($"[{figure.Key}:", "")))));
    }

    /// <summary>Whoever makes a limit, or takes one out of a text that has no room, notices that nobody can know it.</summary>
    [Fact]
    public void PlayersReadEveryFigure()
    {
        // Texts of a tournament call "weekend-league wins" only "[wins]".
        var read = server.Content.Get<TextFiles>().All[Texts.English].Values.SelectMany(static topic => topic).SelectMany(static text =>
            figure().Matches(text.Value.Text).SelectMany(found => (string[])[found.Value, $"{text.Key.Split('.').ElementAtOrDefault(1)} {found.Value}"]));
        // read holds each figure as it stands in a text, and once more behind the second part of
        // the text's key. So "[wins]" under a key like "a.weekend-league.b" also counts as
        // "weekend-league wins". What is left here is named in no English text.
        var silent = server.Content.Get<Figures>().Names.Except(read).ToArray();

        // When a cup begins, and whom one plays, its screen shows before anybody enters.
        Assert.All(silent, static name => Assert.True(
            name.Split(' ') is [_, "minutes" or "others" or "rounds" or "opponents"],
            $"No text says {{{name}}}. Have players read it before it costs them something."));
    }

    /// <summary>What lies on an opponent's side from the start is told in words of its own.</summary>
    [Fact]
    public void RulesOfOpponents_HaveTheNumbersOfTheirCards()
    {
        // Goes through the opponents' rules that are relics, in each language, and compares the
        // numbers in the last of the match's own texts with those in the card's abilities. If the
        // card says 2 and the text 3, that is a fault; a text that leaves the 2 out is none.
        // Faults are collected, so that one failure shows the whole list.
        string[] wrong =
        [
            .. from match in server.Content.Get<RoadMatches>().All
               let card = match.Rule
               where card is { Kind: CardKind.Relic }
               let numbers = numbersIn(string.Join(' ', card.Abilities.Select(static ability => ability.Text)))
               from language in server.Content.Get<TextFiles>().All
               let text = language.Value["campaigns"][match.OwnTexts.Last()].Text
               where !numbersIn(text).IsSubsetOf(numbers)
               select $"{language.Key}, {card.Name}: {text}",
        ];
        Assert.True(wrong.Length == 0, $"These rules have other numbers than their cards:\n{string.Join('\n', wrong)}");

        // Numbers are compared as runs of digits, so "12" is one number and doesn't count as "1"
        // or "2".
        static HashSet<string> numbersIn(string text) => [.. number().Matches(text).Select(static found => found.Value)];
    }

    private static Task<Dictionary<string, string>> cards(RawClient client, string language) => topic(client, language, "cards");

    /// <summary>
    /// The empty KeyedChecksums make the server send each release. ToDictionary throws if a key
    /// comes twice, so that is checked along the way.
    /// </summary>
    private static async Task<Dictionary<string, string>> topic(RawClient client, string language, string name)
    {
        await client.Send("GetAllLocalizationReleases", new JsonObject { ["Locale"] = language, ["KeyedChecksums"] = new JsonObject() });
        return (await client.Expect("AllLocalizationReleases"))["Releases"]![name]!["LocalizationList"]!.AsArray()
            .ToDictionary(text => (string)text!["Key"]!, text => (string)text!["Value"]!);
    }

    /// <summary>
    /// Begins right behind a brace or bracket, with a letter, and ends before a colon or a closing
    /// one. "[wins: few]" gives "wins", "{weekend-league wins}" gives both words, and "[1]" gives
    /// nothing.
    /// </summary>
    [GeneratedRegex(@"(?<=[{[])[a-zA-Z][^:}\]]*")]
    private static partial Regex figure();

    [GeneratedRegex(@"\d+")]
    private static partial Regex number();
}
