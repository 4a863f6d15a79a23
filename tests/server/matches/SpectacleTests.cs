using vantrel.server.matches.telling;
using vrk.testing;

namespace vantrel.server.tests.matches;

public sealed class SpectacleTests
{
    /// <summary>The client shows nothing for a name that it has no template for.</summary>
    [Fact]
    public void EveryName_HasATemplate() =>
        Assert.All(
            [.. Spectacle.Projections, .. Spectacle.Resolutions],
            static name => Assert.True(File.Exists(Path.Combine(Repository.Content, "StackEffects", $"stackFX_{name}.xml")), name));
}
