/*
 * Checks that the playmat follows the moods of the match: an effect appears and leaves, and the
 * ground changes its picture and returns to the usual one. The moods are set by setMoods, which
 * writes the attribute on the playmat entity and steps three frames for the scene to react.
 */
using vantrel.cards.archetypes;
using vantrel.match.effects.ambience;
using vantrel.match.state;
using vrk.engine.drawing;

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

    [Fact]
    public void Ground_HasAnotherPictureAtNight()
    {
        game.Open("test/Sequences");
        game.RunUntil(static () => AnimationMatchData.Find().Initialized);
        var ground = game.Find<SetPlaymatTextureFromAmbience>().GetComponent<Image>()!;
        var usual = ground.Picture;
        setMoods("Nightfall");
        // The new picture comes with a delay of its own, so it is awaited instead of expected
        // after a fixed number of frames.
        game.WaitForThreads(() => ground.Picture != usual);

        // Whatever is still on its way doesn't count any more.
        setMoods();
        setMoods("Nightfall");
        setMoods();
        game.RunFrames(30);
        Assert.Equal(usual, ground.Picture);
    }

    [Fact]
    public void UniqueEffect_IsShownOnce()
    {
        game.Build<Transform>("""<EnforceUniqueFX childToEnable="@storm"/><Object id="storm" active="false"/>""").Copy();
        game.RunFrames(2);
        // Build makes one object and Copy a second, each with its own storm, and only the first
        // may be switched on.
        Assert.Equal([true, false], game.All<Transform>("storm").ConvertAll(static storm => storm.Object.ActiveInHierarchy));
    }

    private void setMoods(params string[] names)
    {
        var match = AnimationMatchData.Find().Entities!;
        // The names replace the earlier ones, so a call without any clears the moods.
        match.ModifyAttribute(match.Playmat!.EntityID, VantrelAttributes.PlaymatAmbience.Factory(names));
        game.RunFrames(3);
    }
}
