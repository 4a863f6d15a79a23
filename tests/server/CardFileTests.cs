/*
 * Checks how the text files of cards are read, and what clients are told when these change. Most
 * tests edit a folder of card files by replacing a piece of text, then either start a server on it
 * or have a running one read it again. One reads the shipped cards directly, without a server.
 * Where a client takes part, the order of its expectations matters: besides news of tournaments
 * and achievements, which is passed over, each message must be the very next one.
 */
namespace vantrel.server.tests;

public sealed class CardFileTests
{
    [Theory]
    [InlineData("Flying\n", "Flyng\n", "sets/one.txt:9: \"Flyng\" is no keyword. Did you mean \"Flying\"?")]
    [InlineData("(2 F)", "(2 G)", "sets/one.txt:7: \"G\" is no colour; these are F for Fire, T for Time, J for Justice, P for Primal, S for Shadow.")]
    [InlineData("common unit", "comon unit", "sets/one.txt:8: \"comon\" is no rarity. Did you mean \"common\"?")]
    [InlineData("2/1, Bird", "2/1, Brid", "sets/one.txt:8: \"Brid\" is no subtype. Did you mean \"Bird\"?")]
    [InlineData("unit 2/1", "unit", "sets/one.txt:8: After \"common unit\" comes strength and health, like \"2/3\", not the end.")]
    [InlineData("\"Tied to nothing.\"", "", "sets/one.txt:7: Red Kite has no flavour text: a line in quotation marks.")]
    [InlineData("Deal 2 damage to any target.\n", "", "sets/one.txt:13: Spark has no rules text.")]
    [InlineData("damage to any", "damage at any", "sets/one.txt:15: After \"Deal 2\" comes \"damage to\", not \"damage\".")]
    [InlineData("When it dies", "When it lies", "sets/one.txt:10: \"When it lies\" is nothing that sets off an ability. Did you mean \"When it dies\"?")]
    [InlineData("a 1/1 Egg", "a 2/2 Egg", "sets/one.txt:10: Egg is 1/1, not 2/2.")]
    [InlineData("Flying\n", "Every third spell you play: Draw a card.\nEvery third turn of yours: Draw a card.\n", "sets/one.txt:7: Red Kite counts two things, and players see only one number.")]
    [InlineData("3 Spark", "2 Spark", "sets/one.txt:13: The set has a card 2 already.")]
    [InlineData("Red Kite (2 F)", "Red Kit (2 F)", "decks/one.txt:3: There is no card \"Red Kite\". Did you mean \"Red Kit\"?\ndecks/one.txt:5: There is no card \"Red Kite\". Did you mean \"Red Kit\"?")]
    public void EachFault_IsNamedWithItsLine(string right, string wrong, string message)
    {
        using var cards = new CardFolder();
        cards.Replace("sets/one.txt", right, wrong);

        Assert.Equal(message, Assert.Throws<cards.CardFilesException>(() => LocalServer.Start(cards.Settings)).Message);
    }

    /// <summary>
    /// The numbers are those of shipped cards in set 1, so a change to these cards can change what
    /// is expected here. The words are joined before they are compared, so their order counts, and
    /// one too many fails as well.
    /// </summary>
    [Theory]
    [InlineData(1, "PowerTerm Influence")]
    [InlineData(17, "RelicWeaponTerm")]
    [InlineData(20, "Permanentpower")]
    [InlineData(13, "WeaponTerm")]
    [InlineData(48, "FastTerm")]
    public void Card_ExplainsWhatItIs_AndWhatItSpeaksOf(int number, string words)
    {
        var set = cards.files.CardFiles.Read(cards.files.CardFiles.Shipped());
        Assert.Equal(words, string.Join(' ', cards.definitions.ExplainedWords.On(set[new cards.CardNumber(1, number)], set.Words)));
    }

    [Fact]
    public async Task TheChecksum_FollowsTheContentAlone()
    {
        using var cards = new CardFolder();
        var first = await read();

        // A remark and an empty line move everything below them down by two lines, but say nothing
        // about a card.
        cards.Replace("sets/one.txt", "2 Red Kite", "# The first of many.\n\n2 Red Kite");
        var same = await read();
        cards.Replace("sets/one.txt", "unit 2/1", "unit 2/2");
        var changed = await read();

        Assert.Equal(first.Checksum, same.Checksum);
        Assert.NotEqual(first.Checksum, changed.Checksum);
        // A card with other values keeps its ID and its place in the list.
        Assert.Equal(first.All.Select(card => card.ID.ToString()), changed.All.Select(card => card.ID.ToString()));

        // A client that has the list is not sent it again.
        using var server = LocalServer.Start(cards.Settings);
        // The password has to be "secret", which is what the client signs in with.
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");
        // The checksum was computed by a server that is gone by now. It matches only if another
        // server derives the same one from the same files.
        await client.Send("GetProtobufAllArchetypesList", new System.Text.Json.Nodes.JsonObject { ["checksum"] = changed.Checksum });
        await client.Expect("AllArchetypesChecksumMatch");

        // Waits for the list before it returns, because the server is disposed on the way out.
        // Each call starts a new server, which thus sees the edits made up to then.
        async Task<AllArchetypes> read()
        {
            using var server = LocalServer.Start(cards.Settings);
            return await CardSetTests.ReadAll(server);
        }
    }

    [Fact]
    public async Task Clients_HearOfChangedCards()
    {
        // Disposal runs backwards: first the client, then the server, and the folder last, when
        // nobody reads it any more.
        using var cards = new CardFolder();
        using var server = LocalServer.Start(cards.Settings);
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetDynamicVersions");
        // Taken before the edits, as the revisions further down are counted from these.
        var before = (await client.Expect("DynamicVersions"))["versionData"]!;

        cards.Replace("sets/one.txt", "unit 2/1", "unit 2/2");
        cards.Replace("sets/one.txt", "Spark", "Big Spark");
        // Both edits are taken up by one reading, so each revision rises by 1 and not by 2.
        server.ReadCards();

        var changes = (await client.Expect("ContentDataNotify"))["contentUpdates"]!.AsArray();
        Assert.Equal(["localization", "archetypes"], changes.Select(change => (string)change!["content"]!));
        Assert.All(changes, change => Assert.Equal((int)before[(string)change!["content"]!]! + 1, (int)change["revision"]!));

        await client.Send("GetContentData", new System.Text.Json.Nodes.JsonObject { ["locale"] = "en_US" });
        var texts = await client.Expect("LocalizationContentData");
        // Compared as a whole: only the text that changed is sent. Its key holds the set and the
        // number, here card 3 of set 1.
        Assert.Equal("""{"card.1.3.name":"Big Spark"}""", texts["updated"]!.ToJsonString());
        var updated = (await client.Expect("ArchetypeContentData"))["updated"]!.AsArray();
        Assert.Equal(2, updated.Count(card => card!["attributes"]!.ToJsonString().Contains("""{"name":400020,"value":2}""", StringComparison.Ordinal)));

        // A new name can mean another picture.
        Assert.Equal(2, updated.Count(card => card!["attributes"]!.ToJsonString().Contains("/1-3/big-spark-", StringComparison.Ordinal)));
        // Each of the two changed cards comes as two entries, which makes four. Unchanged cards
        // would raise the count.
        Assert.Equal(4, updated.Count);
        await client.Expect("ContentCompleted");
        // The new versions come without being asked for again.
        Assert.Equal((int)before["archetypes"]! + 1, (int)(await client.Expect("DynamicVersions"))["versionData"]!["archetypes"]!);

        // A faulty file makes the reading throw, but the server goes on with the cards it read
        // last, so Red Kite still has its 2 from the edit before.
        cards.Replace("sets/one.txt", "common", "comon");
        Assert.Throws<cards.CardFilesException>(server.ReadCards);
        Assert.Equal(2, (await CardSetTests.ReadAll(server)).All.Count(card => card[10140] == "card.1.2.name" && card[400020] == "2"));
    }

    [Fact]
    public async Task Clients_HearOfWhatACardHasLost()
    {
        using var cards = new CardFolder();
        using var server = LocalServer.Start(cards.Settings);
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetDynamicVersions");
        await client.Expect("DynamicVersions");

        // Takes both abilities away at once. Red Kite may be left without rules text, whereas
        // Spark may not.
        cards.Replace("sets/one.txt", "Flying\nWhen it dies: Play a 1/1 Egg.\n", "");
        server.ReadCards();
        await client.Expect("ContentDataNotify");
        await client.Send("GetContentData", new System.Text.Json.Nodes.JsonObject { ["locale"] = "en_US" });
        await client.Expect("LocalizationContentData");
        // Comes between texts and cards because abilities changed; the test above, which leaves
        // them alone, gets no such message.
        await client.Expect("AbilityContentData");
        var updated = (await client.Expect("ArchetypeContentData"))["updated"]!.AsArray();
        Assert.Equal(2, updated.Count);
        // What the card has lost is named with null at the very end of its attributes, in this
        // order, rather than just left out.
        Assert.All(updated, card => Assert.EndsWith(
            """{"name":400010,"value":null},{"name":400110,"value":null},{"name":400500,"value":null}]""", card!["attributes"]!.ToJsonString(), StringComparison.Ordinal));
    }
}
