using vantrel.navigation;

namespace vantrel.tests;

/// <summary>Players leave the game open while they do something else, and laptops run on batteries.</summary>
public sealed class RestTests
{
    private const int frames = 60;

    /// <summary>By then whatever greets the player is over, and all that they can be told was told.</summary>
    private const int longestGreeting = 60;

    /// <summary>In seconds. Nobody looks.</summary>
    private const double greetingFrame = 0.2;

    [Theory]
    [InlineData(
        "returning-player", "Collection", "Store", "DeckBuilderDeckSelect", "DeckBuilder", "GameDeckSelect", "TournamentSelect", "CampaignSelect",
        "AdvancedCampaign",
        "Puzzles", "Profile Me", "Profile Table", "Profile Achievements", "Profile Ranking", "Profile Points", "AvatarChoice", "TotemSelect", "CardChanges",
        "League", "PackOpening", "Landing")]
    [InlineData("draft-midway", "Draft")]
    [InlineData("gauntlet-midway", "Events")]
    [InlineData("crucible-pack", "CrucibleDraft", "HeroSelect")]
    [InlineData("lantern-cup", "Tournaments")]
    public void NobodyActs_NothingIsDrawnOrAllocated(string situation, params string[] screens)
    {
        using var game = new SignedInGame(situation, nameof(VtrScenes.Landing), server: new() { Time = new StoppedClock() });
        game.Host.Screen.Size = new Vector2(1280, 720);
        var restless = new List<string>();

        foreach (var screen in screens)
        {
            var names = screen.Split(' ');
            CommandUtil.Execute(VtrScenesUtil.GetGoToSceneCommand(Enum.Parse<VtrScenes>(names[0]), names.ElementAtOrDefault(1)));
            game.WaitForThreads(
                () => $"{VtrScenesUtil.GetCurrentVtrScene()}" == names[0] && !Finder.FindOrThrow<TransitionMutex>().Transitioning, HeadlessGame.FrameTime,
                screen);

            for (var time = 0.0; time < longestGreeting; time += greetingFrame)
            {
                game.RunFrame(greetingFrame);
            }

            game.Host.Screen.IsWatched = true;
            game.WaitForThreads(() => game.Engine.Drawing.IsComplete, HeadlessGame.FrameTime, "the pictures");
            game.RunFrames(frames);

            // The clock on the bar has every right to go on. While only the engine runs, its time stands still, and near a full minute it would look again and
            // again.
            game.RunUntil(() => game.Host.Now.Second < 51);

            // What the screen does by itself comes back each time; what other threads bring ends, on a busy machine late.
            var (drawn, allocating) = (0, 0);
            SpinWait.SpinUntil(() => ((drawn, allocating) = watch(game)) == (0, 0), Patience.Longest);
            game.Host.Screen.IsWatched = false;

            if ((drawn, allocating) != (0, 0))
            {
                restless.Add($"{screen}: {drawn} of {frames} frames drawn, memory taken in {allocating}");
            }
        }

        Assert.True(restless.Count == 0, string.Join('\n', restless));
    }

    private static (int Drawn, int Allocating) watch(SignedInGame game)
    {
        var (drawn, allocating) = (game.Host.Screen.Pictures, 0);

        for (var frame = 0; frame < frames; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Engine.RunFrame(HeadlessGame.FrameTime);
            allocating += GC.GetAllocatedBytesForCurrentThread() > before ? 1 : 0;
        }

        return (game.Host.Screen.Pictures - drawn, allocating);
    }
}
