using System.Text.Json.Nodes;
using vantrel.cards.archetypes;
using vantrel.server;
using vantrel.server.tests;
using vrk.core.attributes;
using vrk.core.protobuf;
using vrk.core.ui.text;
using vrk.core.ui.text.nodes;
using vrk.protocol.collection;
using vrk.testing;

namespace vantrel.tests.cards;

/// <summary>The shipped cards suit the game: what it cannot read would be missing without a sign.</summary>
public sealed class CardSetTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    public CardSetTests()
    {
        AttributeDefinitions.Initialize(VantrelAttributes.Definitions);
        server.MakeAccount("ann", "secret", "returning-player");
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task EveryAttribute_FitsItsDefinition()
    {
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetProtobufAllArchetypesList", new JsonObject());
        var found = (AllArchetypesFound)ProtobufProcessor.DeserializeToProtobufMessage(await client.HearBinary());

        using var game = new HeadlessGame();
        Assert.NotEmpty(found.archetypes);
        Assert.All(found.archetypes, archetype => Assert.Equal(
            archetype.attributes.Select(attribute => attribute.name).Order(),
            new ProtobufAttributes(archetype.attributes).Select(attribute => attribute.Name).Order()));
        Assert.Empty(game.Log);
    }

    [Fact]
    public async Task EveryText_IsWellFormed()
    {
        using var client = await RawClient.SignIn(server, "ann");
        await client.Send("GetAllLocalizationReleases", new JsonObject { ["Locale"] = "en_US", ["KeyedChecksums"] = new JsonObject() });
        var sent = (await client.Expect("AllLocalizationReleases"))["Releases"]!["cards"]!["LocalizationList"]!.AsArray();

        using var game = new HeadlessGame();
        var texts = sent.Select(text => DynamicTextParser.ParseText((string)text!["Value"]!, valueOf)).ToArray();
        Assert.Contains("Deal 2 damage to any target.", texts);
        Assert.Contains("Draw a card for each unit of yours. ", texts);
        Assert.All(texts, text => Assert.DoesNotContain('[', text));
        Assert.Empty(game.Log);

        // Outside a match no amount differs from the printed one.
        static IValueNode valueOf(string token) => new LiteralValue(VantrelAttributes.Definitions[int.Parse(token)] is null ? token : null);
    }
}
