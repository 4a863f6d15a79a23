using vantrel.server.campaigns.guided;
using vantrel.server.content;

namespace vantrel.server.tests.campaigns;

public sealed class GuidedMatchTests
{
    public static TheoryData<string> Names => [.. ContentSet.Shipped.Get<GuidedMatches>().All.Select(static match => match.Name)];

    /// <summary>Whoever does what they are told wins, whatever they draw, and nothing is held back so that they could do nothing.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void WhoeverFollowsTheGuide_Wins(string name)
    {
        var script = ContentSet.Shipped.Get<GuidedMatches>().All.Single(match => match.Name == name);

        Assert.All(Enumerable.Range(1, 4), seed => Assert.Equal(0, Rehearsal.Play(script, (ulong)seed).Result?.Winner));
    }
}
