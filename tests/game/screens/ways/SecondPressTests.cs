using vantrel.navigation;
using vrk.engine.host;
using vrk.engine.ui;

namespace vantrel.tests.ways;

/// <summary>Whoever presses again to leave something hasn't seen what lies there afterwards: it may cost something.</summary>
public sealed class SecondPressTests
{
    /// <summary>On wide and narrow screens and on that of a phone.</summary>
    /// <param name="situation">In which the player is.</param>
    /// <param name="screen">Where they are.</param>
    /// <param name="opener">What opens a dialog there. Each way out of that is taken, for as long as it has another.</param>
    /// <param name="width">Of the screen, in pixels.</param>
    /// <param name="height">The same.</param>
    [Theory]
    [InlineData("market-day", VtrScenes.Landing, "Screen/Content/Quests", 1920, 1080)]
    [InlineData("market-day", VtrScenes.Landing, "Screen/Content/Quests", 1024, 768)]
    [InlineData("market-day", VtrScenes.Landing, "Screen/Content/Quests", 844, 390)]
    [InlineData("half-a-deck", VtrScenes.DeckBuilderDeckSelect, "Screen/Content/decks/panel/Tools/share", 1920, 1080)]
    public void WhatCosts_TakesNoPressBeforeItIsSeen(string situation, VtrScenes screen, string opener, int width, int height)
    {
        using var game = new SignedInGame(situation, $"{screen}");
        game.Host.Screen.Size = new Vector2(width, height);
        var (ways, taken) = (new HashSet<string>(), new List<string>());

        while (findWay() is var way && way.Exists())
        {
            var place = game.Input.PointOf(way);
            game.Input.Click(place);

            for (var again = 0; again < 3; again++)
            {
                game.RunFrames(8);
                game.Host.Devices.Press(PointerButton.Left);
                game.RunFrame();
                taken.AddRange(Selectable.All.Where(control => control is Button { IsPressed: true, Consequence: Consequence.Costly } && control != way)
                    .Select(control => $"{way.Object.Path}: {control.Object.Path}"));
                game.Host.Devices.Release(PointerButton.Left);
            }
        }

        Assert.True(ways.Count > 1);
        Assert.Empty(taken);

        // One that wasn't taken yet.
        Selectable? findWay()
        {
            if (!game.Texts("Prompts").Any())
            {
                CommandUtil.Execute(VtrScenesUtil.GetGoToSceneCommand(screen));
                game.WaitForThreads(() => find(opener).Exists() && !Finder.FindOrThrow<TransitionMutex>().Transitioning, HeadlessGame.FrameTime);
                game.RunFrames(30);
                game.Input.Click(find(opener)!);
                game.WaitForThreads(() => game.Texts("Prompts").Any(), HeadlessGame.FrameTime);
            }

            game.RunFrames(30);
            return find("Prompts/");
        }

        Selectable? find(string path) => Selectable.All.FirstOrDefault(control =>
            control.Object.Path.StartsWith(path, StringComparison.Ordinal) && control.IsPresent && control.IsInteractable()
            && UiEvents.Down.FindHandler(EventSystem.Current!.HitAt(game.Input.PointOf(control)).Object) == control.Object
            && (path == opener || ways.Add(control.Object.Path)));
    }
}
