using System.Text.Json.Nodes;

namespace vantrel.server.tests.decks;

public sealed class CardChangesTests
{
    /// <summary>What a card is called doesn't matter.</summary>
    [Fact]
    public async Task Players_HearOnceOfCardsThatDoSomethingElse()
    {
        using var content = new ContentCopy();
        var folder = Directory.CreateTempSubdirectory("data").FullName;

        try
        {
            Assert.Empty(await changesFor("ann"));
            content.Replace(ContentCopy.Cards, "2/1, Bird", "3/1, Bird");
            content.Replace(ContentCopy.Cards, "Ouch.", "It tickles.");
            Assert.Equal(["Red Kite"], await changesFor("ann"));
            Assert.Single(await changesFor("ann"));
            Assert.Empty(await changesFor("ben"));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }

        async Task<string[]> changesFor(string player)
        {
            using var server = LocalServer.Start(content.Settings with { DataFolder = folder });
            if (server.Accounts.Find(player) is null)
            {
                server.MakeAccount(player, "secret", "new-player");
            }

            using var client = await RawClient.SignIn(server, player);
            await client.Send("GetNotifications", new JsonObject());
            await client.Expect("NotificationsRequested");
            return [.. server.NotificationsOf(player).Where(static payload => payload.Contains("CardsChanged", StringComparison.Ordinal))
                .SelectMany(payload => JsonNode.Parse(payload)!["value"]!["archetypeIDs"]!.AsArray())
                .Select(id => server.Cards.Set.Cards.First(card => card.ID == Guid.Parse((string)id!)).Name)];
        }
    }
}
