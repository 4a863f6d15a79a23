/*
 * Tests how AbilitiesProvider gets its definitions from a session and follows later changes.
 * FakeSession stands for the server: Written holds what the client has sent, and Receive delivers
 * an answer. The constructor connects the two through ZarnAbilitiesSource, so messages must pass
 * through it to reach the provider.
 */
using vrk.core.abilities;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.tests.attributes;
using vrk.testing;

namespace vrk.core.tests.abilities;

public sealed class AbilitiesTests : IDisposable
{
    private static readonly AbilityID guard = new("2f0f6b0e-6f0c-4b52-9e1d-3a7c5c1d0b01");
    private static readonly AbilityID swift = new("2f0f6b0e-6f0c-4b52-9e1d-3a7c5c1d0a01");

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly AbilitiesProvider abilities;

    public AbilitiesTests()
    {
        session = game.AddService<FakeSession>();
        abilities = game.AddService<AbilitiesProvider>();
        abilities.SetSource(new ZarnAbilitiesSource(session, new BasicAbilityFactory()));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Definitions_AreAskedForOncePerSession_FromTheFirstRequestOn()
    {
        session.Connect();
        Assert.Empty(session.Written);
        // Connecting alone sends nothing. The first request sends the message, and the second adds
        // no other while the answer is pending.
        abilities.Request();
        abilities.Request();
        Assert.Equal("""{"name":"GetAllAbilitiesList","value":{}}""", JSON.ToJSON(Assert.Single(session.Written)));

        session.Receive(new AllAbilitiesFound());
        Assert.True(abilities.Initialized);
        abilities.Request();
        session.Disconnect();
        Assert.Throws<InvalidOperationException>(() => abilities.All);
        // The disconnect has dropped the definitions but not the wish for them, so connecting asks
        // again without a new request. That makes two messages, as the request after the answer
        // sent none.
        session.Connect();
        Assert.Equal(2, session.Written.Count);
    }

    [Fact]
    public void FirstOfTwoDefinitionsCounts_AndIsReported()
    {
        game.ExpectsErrors = true;
        // With three dollar signs only triple braces insert a value, so the braces of the JSON
        // stay as they are.
        session.Receive($$$"""
            {"name":"AllAbilitiesFound","value":{"abilities":[
                ["{{{guard}}}",[{"name":8,"value":"first"}]],
                ["{{{guard}}}",[{"name":8,"value":"second"}]]]}}
            """);

        Assert.Equal("first", imageOf(guard));
        Assert.Contains($"Error: Duplicate abilityID: {guard}", game.Log);
    }

    [Fact]
    public void Changes_ReplaceAddAndDelete()
    {
        session.Receive(new AllAbilitiesFound { Abilities = [define(guard, "old")] });
        var version = abilities.Version;
        session.Receive(new UpdateAbilities { Abilities = [define(guard, "new"), define(swift, "swift")] });
        Assert.Equal(("new", "swift"), (imageOf(guard), imageOf(swift)));
        Assert.True(abilities.Version > version);
        version = abilities.Version;
        // The second ID is unknown and is passed over without disturbing the deletion of the
        // first.
        session.Receive(new DeleteAbilities { Abilities = [swift, new AbilityID(Guid.NewGuid())] });
        Assert.Equal(guard, Assert.Single(abilities.All).Key);
        // Version must grow on deletion as well as on update, or a reader comparing versions would
        // miss it.
        Assert.True(abilities.Version > version);
    }

    private static Tuple<AbilityID, BaseAttribute[]> define(AbilityID id, string image) =>
        new(id, [TestAttributes.Image.Factory(image)]);

    private string? imageOf(AbilityID id) => abilities.All[id].GetAttribute(TestAttributes.Image).Value;
}
