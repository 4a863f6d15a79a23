/*
 * Checks when a tip applies, from the JSON that describes its event. One test opens a scene named
 * Landing and asks whether tips with various scene qualifiers belong there; the other asks a tip
 * without any event data about a card.
 */
using vantrel.navigation;
using vantrel.tips;
using vrk.core.attributes;

namespace vantrel.tests.tips;

public sealed class TipTests
{
    /// <summary>The last condition that can be judged decides, and the server may leave out whatever isn't needed.</summary>
    [Theory]
    [InlineData("null", true)]
    [InlineData("""[{"scene":"Landing","condition":null}]""", true)]
    [InlineData("""[{"scene":null,"condition":null,"values":null}]""", false)]
    [InlineData("""[{"scene":"Store"}]""", false)]
    [InlineData("""[{"scene":"Store"},{"scene":"Landing"}]""", true)]
    [InlineData("""[{"scene":"Playmat","condition":"solitaireID_notIn","values":null}]""", true)]
    [InlineData("""[{"scene":"Playmat","condition":"solitaireID_in"}]""", false)]
    public void Tip_BelongsToSomeScenes(string conditions, bool isHere)
    {
        using var game = new HeadlessGame();
        game.Write($"scenes/{VtrScenes.Landing}", "<Scene/>");
        game.Open(nameof(VtrScenes.Landing));
        var data = JSON.ToJSON($$"""{"sceneQualifiers":{{conditions}}}""");
        // The conditions go into the event's data as they are. With Store and then Landing the
        // later one decides, so the tip belongs here. Without values "notIn" excludes nothing and
        // holds, while "in" has nothing to match and fails, although both name another scene.
        var tip = new TipData(new Tip { ID = new TipID(Guid.NewGuid()), EventJson = $$"""{"name":"view_card","data":{{data}}}""", DataJson = "{}" });
        Assert.Equal(isHere, tip.IsForThisScene);
    }

    [Fact]
    public void TipForTheGlossaryAlone_ExplainsNoCard()
    {
        using var game = new HeadlessGame();
        var tip = new TipData(new Tip { ID = new TipID(Guid.NewGuid()), EventJson = """{"name":"dyk_player_view_card"}""", DataJson = "{}" });
        // The predicate is asked about a card without attributes, and must be false rather than
        // hold for want of a condition.
        Assert.False(tip.AssertPredicate(new MutableAttributes()));
    }
}
