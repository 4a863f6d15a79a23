using vantrel.campaigns.road;
using vrk.core.data;

namespace vantrel.tests.campaigns;

public sealed class RoadTests
{
    /// <summary>The next opponent is chosen, with his rule; those ahead can't be.</summary>
    [Fact]
    public void Road_ShowsWhoIsNext()
    {
        using var game = new SignedInGame("road-half-way", "AdvancedCampaign");
        game.WaitForThreads(() => game.Texts().Contains("5 of 8 lamps burn."));
        Assert.Contains("Spring Tide", game.Texts());
        var chosen = game.Find<CurrentCampaignStateProvider>().Provider.Data!.GetOne<SelectedData>();
        var next = chosen.Selected;
        var faces = game.All<AdvancedCampaignNodeButton>();
        Assert.Equal([true, true, true, true, true, true, false, false], faces.Select(static face => face.Validate));

        faces[0].SelectNode();
        game.RunFrames(2);
        Assert.NotEqual(next, chosen.Selected);
        Assert.Contains("Spare Parts", game.Texts());
    }
}
