/*
 * Tests the lists of game terms that a source offers by name, with a fake session delivering them
 * in place of a server. A list is a live view: it can be fetched before any terms exist and
 * follows what the session receives later. Its version tells whether the content has changed.
 */
using vrk.core.gameTerms;
using vrk.testing;

namespace vrk.core.tests.gameTerms;

public sealed class GameTermsTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly ZarnGameTermsSource source;

    public GameTermsTests()
    {
        session = game.AddService<FakeSession>();
        source = new ZarnGameTermsSource(session);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void View_FillsWhenTheTermsArrive_AndEmptiesWhenTheyAreGone()
    {
        // The name is asked for in capitals but delivered in small letters, so its case must not
        // matter.
        var keywords = source.GetGameTerms("KEYWORDS");
        Assert.False(keywords.Contains("Flying"));

        receive("Flying", "Deadly", "flying");
        Assert.Equal(["Flying", "Deadly", "flying"], keywords);
        Assert.True(keywords.Contains("DEADLY"));
        Assert.Contains("Warning: Duplicate GameTerm found! flying exists in KEYWORDS at index 0 and 2", game.Log);

        var version = keywords.Version;
        receive("Flying", "Deadly", "flying");
        // Receiving equal terms again is no change, so whoever watches the version has nothing to
        // redo.
        Assert.Equal(version, keywords.Version);

        session.Receive(new GameTermsAsDict());
        Assert.Empty(keywords);
        Assert.True(keywords.Version > version);
    }

    [Theory]
    [InlineData("Zeal", "Armor", -1)]
    [InlineData("ARMOR", "zeal", 1)]
    [InlineData("zeal", "ZEAL", 0)]
    [InlineData("Zeal", "Aaa", -1)]
    [InlineData("bbb", "Aaa", 1)]
    [InlineData(null, "Armor", 1)]
    public void KnownTerms_ComeFirst_InTheServersOrder(string? a, string b, int order)
    {
        receive("Zeal", "Armor");
        // Only the sign counts. Zeal comes before Armor because it was sent first, and before Aaa
        // because that one is unknown; two unknown terms go by the alphabet. Null ranks behind a
        // known term.
        Assert.Equal(order, Math.Sign(source.GetGameTerms("keywords").Compare(a, b)));
    }

    private void receive(params string[] keywords) => session.Receive(new GameTermsAsDict { Dict = { ["keywords"] = keywords } });
}
