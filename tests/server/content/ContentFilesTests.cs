/*
 * Checks how content files are read: which faults keep a server from starting, how they are
 * worded, and what connected clients hear when the files change. Each test works on a ContentCopy,
 * edits it by replacing text and starts a server with its settings. Tests of faults expect a
 * ContentFilesException and compare its message. Tests of changes edit the copy while the server
 * runs, call ReadContent and then follow the messages to the client in their order.
 */
using vantrel.server.content;
using vantrel.server.texts;
using vrk.testing;

namespace vantrel.server.tests.content;

/// <summary>
/// Faulty content throws while the server starts or reads again, so the tests provoke it by a
/// single replaced piece of text and look at the exception's message, in which faults stand one to
/// a line.
/// </summary>
public sealed class ContentFilesTests
{
    [Theory]
    [InlineData("Flying\n", "Flyng\n", "cards/sets/test.txt:5: \"Flyng\" is no keyword. Did you mean \"Flying\"?")]
    [InlineData("(2 F)", "(2 G)", "cards/sets/test.txt:3: \"G\" is no colour; these are F for Fire, T for Time, J for Justice, P for Primal, S for Shadow.")]
    [InlineData("common unit", "comon unit", "cards/sets/test.txt:4: \"comon\" is no rarity. Did you mean \"common\"?")]
    [InlineData("2/1, Bird", "2/1, Brid", "cards/sets/test.txt:4: \"Brid\" is no subtype. Did you mean \"Bird\"?")]
    [InlineData("unit 2/1", "unit", "cards/sets/test.txt:4: After \"common unit\" comes strength and health, like \"2/3\", not the end.")]
    [InlineData("\"Tied to nothing.\"", "", "cards/sets/test.txt:3: Red Kite has no flavour text: a line in quotation marks.")]
    [InlineData("Deal 2 damage to any target.\n", "", "cards/sets/test.txt:9: Spark has no rules text.")]
    [InlineData("damage to any", "damage at any", "cards/sets/test.txt:11: After \"Deal 2\" comes \"damage to\", not \"damage\".")]
    [InlineData("When it dies", "When it lies", "cards/sets/test.txt:6: \"When it lies\" is nothing that sets off an ability. Did you mean \"When it dies\"?")]
    [InlineData("a 1/1 Egg", "a 2/2 Egg", "cards/sets/test.txt:6: Egg is 1/1, not 2/2.")]
    [InlineData(
        "Flying\n", "Every third spell you play: Draw a card.\nEvery third turn of yours: Draw a card.\n",
        "cards/sets/test.txt:3: Red Kite counts two things, and players see only one number.")]
    [InlineData("3 Spark", "2 Spark", "cards/sets/test.txt:9: The set has a card 2 already.")]
    [InlineData(
        "Red Kite (2 F)", "Red Kit (2 F)",
        "cards/decks/test.txt:2: There is no card \"Red Kite\". Did you mean \"Red Kit\"?\ncards/decks/test.txt:4: There is no card \"Red Kite\". Did you mean \"Red Kit\"?")]
    public void EachFault_IsNamedWithItsLine(string right, string wrong, string message)
    {
        using var content = new ContentCopy();
        content.Replace(ContentCopy.Cards, right, wrong);

        // The whole message has to match, so a second fault that followed from the first would
        // fail the test. Line numbers can be written out because the test set is short and its
        // own.
        Assert.Equal(message, Assert.Throws<ContentFilesException>(() => LocalServer.Start(content.Settings)).Message);
    }

    /// <summary>What could be read and then not be played, or not even read, is a fault of its line, too.</summary>
    [Theory]
    [InlineData("tournaments/live.txt", "live bracket 8", "live bracket 6", "In a bracket of 6 somebody would have nobody to play: 4, 8 or 16 work.")]
    [InlineData("tournaments/live.txt", "held every 10", "held every 0", "After \"held every\" comes a number from 1, not \"0\".")]
    [InlineData("tournaments/weekly.txt", "deck league\npacks 6\npacks 2\npacks 2\npacks 2", "deck league", "A line with \"packs\" is missing.")]
    [InlineData("cards/belongings.txt", "Loud Neighbors (F)", "Loud Neighbors", "Loud Neighbors grows with a colour: \"(F)\" for one comes after its name.")]
    [InlineData(
        "leagues.txt", "prize premium card uncommon", "prize premium card common",
        "After \"prize premium card\" comes \"uncommon\", \"rare\" or \"legendary\", not \"common\".")]
    [InlineData("economy.txt", "chest Golden Chest", "chest Silver Chest", "There is no golden chest, and players win such ones.")]
    [InlineData(
        "runs/runs.txt", "opponent Wick Ardle", "opponent Wick Barrow",
        "Players read the text \"runs.opponent.wick-barrow\", which texts/en_US/runs.txt doesn't have.")]
    [InlineData(
        "runs/runs.txt", "wins 7 bring diamond golden pack", "wins 7 bring pack", "After \"wins 7 bring\" comes a metal, such as silver, not \"pack\".")]
    [InlineData(
        "cards/words.txt", "Dormant: Gives", "Bark: Takes less damage.\nDormant: Gives",
        "Matches don't know the keyword \"Bark\" yet: it has to stand in server/cards/rules/Keywords.cs, too.")]
    [InlineData("quests.txt", "quest kills", "quest more-kills", "Players read the text \"quest.more-kills\", which texts/en_US/quests.txt doesn't have.")]
    [InlineData(
        "texts/en_US/campaigns.txt", "road.road-8.rule =", "road.road-8.rules =",
        "Players read the text \"road.road-8.rule\", which texts/en_US/campaigns.txt doesn't have.")]
    [InlineData(
        "texts/de_DE/news.txt", "{weekend-league wins:", "{weekend-league win:",
        "There is no figure \"weekend-league win\". Did you mean \"weekend-league wins\"?")]
    [InlineData("story/road.txt", "against The Tinker", "against The Thinker", "No avatar of cards/belongings.txt is called \"The Thinker\". Did you mean \"The Tinker\"?")]
    [InlineData("tournaments/older.txt", "entry gold 500\nentry gems 50\n", "entry gems 50\n", "Whoever can pay with gems can pay with gold, too.")]
    public void WhatCannotWork_IsAFaultOfItsLine(string file, string right, string wrong, string message)
    {
        // These rows change files of the game's own content, each in a copy that is disposed of
        // afterwards.
        using var content = new ContentCopy();
        content.Replace(file, right, wrong);

        // One replacement can cause several faults, one to a line, and the expected one only has
        // to be among them.
        var lines = Assert.Throws<ContentFilesException>(() => LocalServer.Start(content.Settings)).Message.Split('\n');
        // The start and the end of the line are compared and the line number between them is left
        // open, because it shifts whenever somebody edits the shipped file.
        Assert.Contains(lines, line => line.StartsWith($"{file}:", StringComparison.Ordinal) && line.EndsWith($": {message}", StringComparison.Ordinal));
    }

    /// <summary>
    /// Four edits in three files give five faults in one message, ordered by file and then by line.
    /// If reading stopped at the first fault, only the first line would be there.
    /// </summary>
    [Fact]
    public void FaultsOfAllFiles_AreToldTogether()
    {
        using var content = new ContentCopy();
        content.Replace("tips.txt", "weight 3\n\ntip influence", "weight much\n\ntip influence");
        content.Replace("tips.txt", "card Gate Warden", "cart Gate Warden");
        content.Replace("texts/en_US/home.txt", "home.tab.collection =", "home.tab.collection:");
        content.Replace(ContentCopy.Cards, "common unit", "comon unit");

        // Read from the repository and not from the spoiled copy, in order to work out the
        // expected line numbers. This works because the replacements above keep the number of
        // lines.
        var tips = File.ReadAllLines(Path.Combine(Repository.Content, "tips.txt"));
        var texts = File.ReadAllLines(Path.Combine(Repository.Content, "texts/en_US/home.txt"));
        Assert.Equal(
            $"""
            cards/sets/test.txt:4: "comon" is no rarity. Did you mean "common"?
            texts/en_US/home.txt:{Array.FindIndex(texts, line => line.StartsWith("home.tab.collection =", StringComparison.Ordinal)) + 1}: A text is written as "key = text".
            tips.txt:{Array.IndexOf(tips, "tip power") + 3}: After "weight" comes a number, not "much".
            tips.txt:{Array.IndexOf(tips, "tip block") + 1}: A line with "card" is missing.
            tips.txt:{Array.IndexOf(tips, "tip block") + 2}: "cart" means nothing here. Did you mean "card"?
            """,
            Assert.Throws<ContentFilesException>(() => LocalServer.Start(content.Settings)).Message);

        // The faults in the cards and in the home texts are still there, so the message is
        // searched for this line and not compared as a whole.
        content.Delete("tips.txt");
        Assert.Contains(
            "tips.txt: This file is missing.", Assert.Throws<ContentFilesException>(() => LocalServer.Start(content.Settings)).Message,
            StringComparison.Ordinal);
    }

    /// <summary>Nobody has to look for it in ten languages.</summary>
    [Fact]
    public void WhoeverChangesAFigure_ChangesWhatPlayersReadOfIt()
    {
        // Only the rule is edited, from 7 wins to 8, and no text. The German note has to begin
        // with the new number, so the text must take it from the rules.
        using var content = new ContentCopy();
        content.Replace("tournaments/weekly.txt", "wins 7", "wins 8");
        using var server = LocalServer.Start(content.Settings);

        Assert.StartsWith("8 Siege", server.Content.Get<Texts>().In("de_DE")["news"]["news.weekend-league.note"], StringComparison.Ordinal);
    }

    /// <summary>Otherwise players would be shown one card and get another.</summary>
    [Fact]
    public void WhatAQuestBrings_IsNotLeftToChance()
    {
        using var content = new ContentCopy();
        // After "reward card" comes the name of a card, so "rare" is looked up as a name and not
        // taken as a rarity to draw from.
        content.Replace("quests.txt", "reward gold 500\nbeginner 1", "reward card rare\nbeginner 1");

        Assert.Contains(
            "There is no card \"rare\".", Assert.Throws<ContentFilesException>(() => LocalServer.Start(content.Settings)).Message, StringComparison.Ordinal);
    }

    /// <summary>
    /// The content is read three times: as it is, with a remark and an empty line added, and with
    /// one more health for a unit. The first edit must leave the checksum alone and the second must
    /// change it, since clients use it to tell whether their list is still good.
    /// </summary>
    [Fact]
    public async Task TheChecksum_FollowsTheContentAlone()
    {
        using var content = new ContentCopy();
        var first = await read();

        content.Replace(ContentCopy.Cards, "2 Red Kite", "# The first of many.\n\n2 Red Kite");
        var same = await read();
        content.Replace(ContentCopy.Cards, "unit 2/1", "unit 2/2");
        var changed = await read();

        Assert.Equal(first.Checksum, same.Checksum);
        Assert.NotEqual(first.Checksum, changed.Checksum);
        // IDs stay the same, and in the same order, when a card's numbers change. Otherwise
        // whatever refers to a card by its ID would lose it with each adjustment.
        Assert.Equal(first.All.Select(card => card.ID.ToString()), changed.All.Select(card => card.ID.ToString()));

        // A client that has the list is not sent it again.
        using var server = LocalServer.Start(content.Settings);
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");
        // The checksum comes from another server that read the same files, so it must depend on
        // nothing that differs from one start to the next.
        await client.Send("GetProtobufAllArchetypesList", new System.Text.Json.Nodes.JsonObject { ["checksum"] = changed.Checksum });
        await client.Expect("AllArchetypesChecksumMatch");

        // Starts a new server for each reading, so that the files are read afresh, and disposes of
        // it before the next edit.
        async Task<AllArchetypes> read()
        {
            using var server = LocalServer.Start(content.Settings);
            return await AllArchetypes.Of(server);
        }
    }

    /// <summary>
    /// Follows one change of content from the files to the client: a notice of what kinds have
    /// changed, the changes themselves on request, and new versions at the end. After that it shows
    /// that faulty content replaces nothing.
    /// </summary>
    [Fact]
    public async Task Clients_HearOfChangedCards()
    {
        using var content = new ContentCopy();
        using var server = LocalServer.Start(content.Settings);
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetDynamicVersions");
        // The revisions before the change, by kind; the checks below compare with them and not
        // with fixed numbers.
        var before = (await client.Expect("DynamicVersions"))["versionData"]!;

        content.Replace(ContentCopy.Cards, "unit 2/1", "unit 2/2");
        content.Replace(ContentCopy.Cards, "Spark", "Big Spark");
        content.Replace("tips.txt", "weight 2\n\ntip fast", "weight 5\n\ntip fast");
        // Reads all three edits at once, so a revision rises by one for each kind of content and
        // not for each edit.
        server.ReadContent();

        var changes = (await client.Expect("ContentDataNotify"))["contentUpdates"]!.AsArray();
        // The order counts here. Abilities aren't among the kinds, because no edit touched one.
        Assert.Equal(["localization", "archetype", "queueTips", "answers"], changes.Select(change => (string)change!["content"]!));
        Assert.All(changes, change => Assert.Equal((int)before[(string)change!["content"]!]! + 1, (int)change["revision"]!));

        // A single request brings everything that follows, one message for each kind in the order
        // of the notice and then ContentCompleted.
        await client.Send("GetContentData", new System.Text.Json.Nodes.JsonObject { ["locale"] = "en_US" });
        var texts = await client.Expect("LocalizationContentData");
        // Only the changed text is sent, under set 9 and card 3, and not the whole list of texts.
        Assert.Equal("""{"card.9.3.name":"Big Spark"}""", texts["updated"]!.ToJsonString());
        var updated = (await client.Expect("ArchetypeContentData"))["updated"]!.AsArray();
        // Two, because a card has a premium archetype beside its ordinary one, and both carry the
        // new value.
        Assert.Equal(2, updated.Count(card => card!["attributes"]!.ToJsonString().Contains("""{"name":400020,"value":2}""", StringComparison.Ordinal)));

        // A new name can mean another picture.
        Assert.Equal(2, updated.Count(card => card!["attributes"]!.ToJsonString().Contains("/9-3/big-spark-", StringComparison.Ordinal)));
        // Two archetypes of Red Kite and two of Spark. Any more would mean that unchanged cards
        // are sent, too.
        Assert.Equal(4, updated.Count);
        Assert.Equal("5", (string?)(await client.Expect("QueueTipsContentData"))["updated"]!.AsArray().Single()!["properties"]!["weight"]);
        await client.Expect("AnswersContentData");
        await client.Expect("ContentCompleted");
        // Nobody asks for the versions again; they follow by themselves, and the client then holds
        // the new revision.
        Assert.Equal((int)before["archetype"]! + 1, (int)(await client.Expect("DynamicVersions"))["versionData"]!["archetype"]!);

        content.Replace(ContentCopy.Cards, "common", "comon");
        // The fault is thrown at whoever asked for the reading, and the server goes on with what
        // it had.
        Assert.Throws<ContentFilesException>(server.ReadContent);
        // Both archetypes of card 2 still have the value from the last reading that worked.
        Assert.Equal(2, (await AllArchetypes.Of(server)).All.Count(card => card[10140] == "card.9.2.name" && card[400020] == "2"));
    }

    /// <summary>
    /// The server starts without the friend, who comes with a file written while it runs. Ann's
    /// account is made only after the reading, so her roster has to be built from the new content
    /// and not from that of the start.
    /// </summary>
    [Fact]
    public async Task FriendWhoComesWithTheContent_IsThereForWhoeverComesLater()
    {
        using var content = new ContentCopy();
        using var server = LocalServer.Start(content.Settings);
        content.Write("friends/late.txt", "friend Late Comer\ndeck Kites\nonline 100");
        server.ReadContent();

        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetFriendRoster");
        Assert.Contains("Late Comer", (await client.Expect("FriendRoster"))["roster"]!.AsArray().Select(friend => (string?)friend!["displayName"]));
    }

    /// <summary>
    /// A unit loses all its abilities, which is harder to tell than a changed value: the client has
    /// to learn that something it knows is gone.
    /// </summary>
    [Fact]
    public async Task Clients_HearOfWhatACardHasLost()
    {
        using var content = new ContentCopy();
        using var server = LocalServer.Start(content.Settings);
        server.MakeAccount("ann", "secret", "returning-player");
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetDynamicVersions");
        await client.Expect("DynamicVersions");

        // Takes out the keyword and the triggered ability and leaves the rest of the card as it
        // is.
        content.Replace(ContentCopy.Cards, "Flying\nWhen it dies: Play a 1/1 Egg.\n", "");
        server.ReadContent();
        await client.Expect("ContentDataNotify");
        await client.Send("GetContentData", new System.Text.Json.Nodes.JsonObject { ["locale"] = "en_US" });
        await client.Expect("LocalizationContentData");
        // Comes between texts and archetypes here, because abilities themselves have changed this
        // time.
        await client.Expect("AbilityContentData");
        var updated = (await client.Expect("ArchetypeContentData"))["updated"]!.AsArray();
        // The ordinary archetype and the premium one.
        Assert.Equal(2, updated.Count);
        // Lost attributes are sent as null, since a client couldn't tell one that is merely left
        // out from one that hasn't changed. They stand last, in the order of their numbers, and
        // EndsWith checks both.
        Assert.All(updated, card => Assert.EndsWith(
            """{"name":400010,"value":null},{"name":400110,"value":null},{"name":400490,"value":null},{"name":400500,"value":null}]""",
            card!["attributes"]!.ToJsonString(), StringComparison.Ordinal));
    }
}
