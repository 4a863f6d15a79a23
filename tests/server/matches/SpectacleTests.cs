/*
 * Checks the names that the server sends for effects and sounds against the client's content,
 * where each effect needs a template file and each sound an entry in the audio list. Both tests
 * read the real content and the shipped cards, so a new card can make them fail.
 */
using System.Xml.Linq;
using vantrel.server.cards;
using vantrel.server.matches.telling;
using vrk.testing;

namespace vantrel.server.tests.matches;

public sealed class SpectacleTests
{
    /// <summary>The client shows nothing for a name that it has no template for.</summary>
    [Fact]
    public void EveryName_HasATemplate() =>
        Assert.All(
            [.. Spectacle.Projections, .. Spectacle.Resolutions, Spectacle.Sweep, $"{Spectacle.Power}P1", $"{Spectacle.Power}P2"],
            static name => Assert.True(File.Exists(Path.Combine(Repository.Content, "StackEffects", $"stackFX_{name}.xml")), name));

    [Fact]
    public void EverySound_IsAmongTheClients()
    {
        var known = XDocument.Load(Path.Combine(Repository.Content, "audiocontroller.xml"))
            .Descendants("SoundItem").Select(static item => item.Attribute("name")!.Value).ToHashSet();
        // An empty name means that there is no sound to look up, so it is left out.
        string[] sounds =
        [
            .. from card in CardSet.Shipped.Cards
               from ability in card.Abilities
               from effect in ability.Effects
               let heard = Spectacle.SoundsOf(card, effect, isFirst: true)
               from name in (string[])[heard.SourceSound, heard.ProjectileSound, heard.ResolutionSound]
               where name.Length > 0
               select name,
        ];

        Assert.Subset(known, sounds.ToHashSet());
        // An empty set is a subset of any other, so these two names prove that sounds were
        // gathered at all.
        Assert.Contains("spell/fire", sounds);
        Assert.Contains("match/heal", sounds);
    }
}
