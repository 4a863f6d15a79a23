using vantrel.cards.archetypes;
using vantrel.match.effects.ambience;
using vantrel.match.state;

namespace vantrel.match.tests.effects;

public sealed class AmbienceTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Mood_ComesAndGoesWithTheMatch()
    {
        game.Open("test/Sequences");
        game.RunUntil(static () => AnimationMatchData.Find().Initialized);
        setMoods("Nightfall");
        Assert.Single(game.All<PlaymatAmbience>());
        setMoods();
        game.RunFrames(60);
        Assert.Empty(game.All<PlaymatAmbience>());
    }

    private void setMoods(params string[] names)
    {
        var match = AnimationMatchData.Find().Entities!;
        match.ModifyAttribute(match.Playmat!.EntityID, VantrelAttributes.PlaymatAmbience.Factory(names));
        game.RunFrames(3);
    }
}
