using System.Text.Json.Nodes;

namespace vantrel.server.tests.conversations;

public sealed class ConversationTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    public ConversationTests() => server.MakeAccount("ann", "secret", "returning-player");

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("GetAllAbilitiesList", "AbilityDefinitions", "AllAbilitiesFound")]
    [InlineData("GetDisplayDecks", "DisplayDecks", "DisplayDecks")]
    [InlineData("VantrelGetUpgrades", "VantrelUpgrades", "VantrelUpgrades")]
    [InlineData("GetArchetypeSets", "ArchetypeSets", "AllArchetypeSetsFound")]
    [InlineData("VantrelGetQueueTips", "VantrelQueueTips", "VantrelQueueTips")]
    [InlineData("VantrelGetProgressionRewards", "VantrelProgressionRewards", "VantrelProgressionRewards")]
    [InlineData("VantrelGetCrucibleHeroes", "AvailableCrucibleHeroes", "AvailableCrucibleHeroes")]
    [InlineData("MicroCampaignGetStaticData", "MicroCampaignStatus", "MicroCampaignStatus")]
    public async Task OnlyWhatChanged_IsSentAgain(string request, string type, string message)
    {
        using var client = await RawClient.SignIn(server, "ann");
        var checksums = new JsonObject();

        await client.Send(request, new JsonObject());
        foreach (var group in await changes())
        {
            Assert.Equal(message, (string)group["newData"]!["name"]!);
            checksums.Add((string)group["groupKey"]!, (string)group["ckSum"]!);
        }

        await client.Send(request, new JsonObject { ["optionalChecksums"] = checksums.DeepClone() });
        Assert.Equal(type, (string)(await client.Expect("ChecksumMatch"))["dataType"]!);

        var (name, _) = checksums.First();
        checksums[name] = "old";
        checksums.Add("gone", "0");
        await client.Send(request, new JsonObject { ["optionalChecksums"] = checksums });
        Assert.Equal(
            [name, "gone Deleted"], (await changes()).Select(change => $"{change["groupKey"]} {(change["newData"] is null ? change["ckSum"] : "")}".Trim()));

        Assert.Single(server.Sessions).Misbehaviour.Refusal = "busy";
        await client.Send(request, new JsonObject());
        Assert.Equal(type, (string)(await client.Expect("GetChecksummedDataError"))["dataType"]!);

        // A message for each change, which says how many there are.
        async Task<List<JsonNode>> changes()
        {
            var found = new List<JsonNode>();
            int last;

            do
            {
                var part = await client.Expect("ChecksumDiff");
                Assert.Equal(type, (string)part["dataType"]!);
                last = part["xOfY"] is { } place ? (int)place[1]! : 0;
                Assert.Equal(part["xOfY"] is null ? 0 : found.Count, part["xOfY"] is { } index ? (int)index[0]! : 0);
                found.Add(Assert.Single(part["ckSumDiff"]!.AsArray())!);
            }
            while (found.Count <= last);

            return found;
        }
    }

    [Fact]
    public async Task WhatTheClientKeeps_IsThereAtTheNextSignIn()
    {
        using (var client = await RawClient.SignIn(server, "ann"))
        {
            await client.Send("SetClientStorage", new JsonObject { ["data"] = new string('é', 474_999) });
            var attribute = (await client.Expect("AccountPropertiesUpdated"))["attributes"]![0]!;
            Assert.Equal("""{"name":10497,"value":2}""", attribute.ToJsonString());

            await client.Send("SetClientStorage", new JsonObject { ["data"] = new string('é', 475_000) });
            await client.Expect("ClientStorageError");

            await client.Send("SetAccountSettings", JsonNode.Parse("""{"settings":{"4":-1,"17":1056964608}}"""));
            attribute = (await client.Expect("AccountPropertiesUpdated"))["attributes"]![0]!;
            Assert.Equal("""{"name":10230,"value":{"4":-1,"17":1056964608}}""", attribute.ToJsonString());

            await client.Send("VantrelSetScreenName", new JsonObject { ["ScreenName"] = "Ann!" });
            await client.Expect("VantrelScreenNameError");
            await client.Send("VantrelSetScreenName", new JsonObject { ["ScreenName"] = "Annabel" });
            await client.Expect("AccountPropertiesUpdated");
        }

        using var later = await RawClient.SignIn(server, "ann");
        var attributes = later.Account["attributes"]!.ToJsonString();
        Assert.Contains("""{"name":10230,"value":{"4":-1,"17":1056964608}}""", attributes);
        Assert.Contains("""{"name":10360,"value":"Annabel"}""", attributes);
        Assert.Contains("""{"name":10497,"value":2}""", attributes);
        await later.Send("GetClientStorage");
        Assert.Equal(474_999, ((string)(await later.Expect("ClientStorageRetrieved"))["data"]!).Length);
    }

    [Fact]
    public async Task AcceptedTerms_AreNotAskedForAgain()
    {
        server.MakeAccount("bob", "secret", "new-player");

        using (var client = await RawClient.SignIn(server, "bob"))
        {
            await client.Send("SetAccountEulaVersion", new JsonObject { ["accountID"] = Guid.Empty.ToString() });
            await client.Expect("EulaSetForAccount");
            await client.Send("SetAccountPrivacyPolicyVersion", new JsonObject { ["accountID"] = Guid.Empty.ToString() });
            await client.Expect("PrivacyPolicySetForAccount");
        }

        using var later = await RawClient.SignIn(server, "bob");
        Assert.Contains("EulaSuccessful", later.Greetings);
        Assert.Contains("PrivacyPolicySuccessful", later.Greetings);
    }

    [Fact]
    public async Task ErrorsOfTheClient_AreComplaints()
    {
        using var client = await RawClient.SignIn(server, "ann");
        var id = Guid.NewGuid().ToString();

        await client.Send("LogClientError", JsonNode.Parse($$$"""
            {"name":"ClientError","reason":"Nothing there","userData":false,"debugInfo":{"Stack":"at Deck.Open"},"logID":"{{{id}}}"}
            """));

        Assert.Equal(id, (string)(await client.Expect("LoggedClientError"))["logID"]!);
        Assert.Equal("ann: ClientError: Nothing there\n  Stack: at Deck.Open", Assert.Single(server.Complaints));

        // They are kept, and a client could send a million letters in each.
        await client.Send("LogClientError", new JsonObject { ["name"] = "ClientError", ["reason"] = new string('a', 1 << 20), ["logID"] = id });
        await client.Expect("LoggedClientError");
        Assert.InRange(server.Complaints[1].Length, 1000, 20_000);
    }

    /// <summary>Others would have to read it.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void PlayersAreAskedToRateTheGame_UnlessTheServerIsTheirOwn(bool isPlayersOwn, bool areAsked)
    {
        using var other = LocalServer.Start(new LocalServerSettings { IsPlayersOwn = isPlayersOwn });
        Assert.Equal(areAsked, other.Features.IsOpen("ratethisapppromptfeature"));
    }

    /// <summary>Each kind of deck has a limit. Those that don't say what they were made for count as all kinds.</summary>
    [Fact]
    public async Task Decks_AreOnlySoMany()
    {
        using var client = await RawClient.SignIn(server, "ann");

        for (var count = 5; count < 60; count++)
        {
            await save();
            await client.Expect("DeckSaved");
        }

        await save();
        await client.Expect("DeckSaveFailed");

        Task save() => client.Send("SaveDeck", new JsonObject
        {
            ["deck"] = new JsonObject
            {
                ["deckID"] = Guid.Empty.ToString(),
                ["deckName"] = "Mine",
                ["attributes"] = new JsonArray(),
                ["piles"] = new JsonObject(),
            },
        });
    }

    /// <summary>None of it is a fault of the server, and what is too much never reaches other players.</summary>
    [Theory]
    [InlineData(
        "SaveDeck", """{"deck":{"deckID":"00000000-0000-0000-0000-000000000000","deckName":"Mine","attributes":[],"piles":{"GeneralPile":null}}}""",
        "DeckSaveFailed")]
    [InlineData(
        "SaveDeck", """{"deck":{"deckID":"00000000-0000-0000-0000-000000000000","deckName":"Mine","attributes":[{"name":1,"value":"LONG"}],"piles":{}}}""",
        "DeckSaveFailed")]
    [InlineData(
        "SaveDeck", """{"deck":{"deckID":"00000000-0000-0000-0000-000000000000","deckName":"Mine","attributes":[],"piles":{"LONG":[]}}}""", "DeckSaveFailed")]
    [InlineData("StoreEmail", """{"email":"LONG@example.com"}""", "StoreEmailError")]
    [InlineData(
        "RequestQueueMatch",
        """{"deck":{"deckID":"00000000-0000-0000-0000-000000000000","deckName":"Mine","attributes":[],"piles":{"GeneralPile":null}},"queueName":"VantrelOneVsOne"}""",
        "MatchQueueJoinFailed")]
    [InlineData("VantrelSetAvatarEmotes", """{"emotes":{"emote1":"Nobody has written this for the game."}}""", "VantrelFailedToSetEmotes")]
    [InlineData("VantrelSetAvatarEmotes", """{"emotes":{"emote1":"emote.thanks"}}""", "AccountPropertiesUpdated")]
    public async Task WhatMakesNoSense_IsRefused(string request, string value, string answer)
    {
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send(request, JsonNode.Parse(value.Replace("LONG", new string('a', 70_000), StringComparison.Ordinal)));
        await client.Expect(answer);
        Assert.Empty(server.Complaints);
    }
}
