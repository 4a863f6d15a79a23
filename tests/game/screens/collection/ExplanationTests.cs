/*
 * Checks the panels of words that explain a card, in three places: under the pointer, on the card
 * that keys have reached, and beside an enlarged card. Every test opens its own signed-in game
 * through open, which returns once the collection view is ready, then searches or turns to a card
 * and reads the panels below a HangerManager. That component is found by the name of its place,
 * "ScreenZoom" in the list and "TradedCard" beside an enlarged card. Frames have to run between
 * input and reading, since panels don't appear at once.
 */
using vantrel.cards.panels;
using vantrel.collection;
using vantrel.collection.zoom;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.collection;

/// <summary>What stands beside a card that was enlarged in the list of the shipped cards.</summary>
public sealed class ExplanationTests
{
    /// <summary>Whoever only points at a card of the list reads the same.</summary>
    [Fact]
    public void CardUnderThePointer_IsExplained()
    {
        using var game = open("en-US");
        game.Find<InputField>().Text = "duelist of the red stair";
        game.Settle();
        // The corner comes first, so that the next line is a movement to another place wherever
        // the pointer was before.
        game.Input.MoveMouse(2, 2);
        game.Input.MoveMouse(game.Input.PointOf(game.Find<CardCell>("content")));
        Assert.Empty(wordsOf(game, "ScreenZoom"));

        // Right after the movement nothing is explained yet, and 20 frames later it is. The check
        // above therefore has to stay ahead of these frames.
        game.RunFrames(20);
        Assert.Equal(["<b>Quickdraw</b>\nDeals its damage first when it attacks."], wordsOf(game, "ScreenZoom"));
    }

    /// <summary>They have to ask for it, as those who play a match by keys, and the card says how.</summary>
    [Fact]
    public void CardOnWhichKeysAre_IsExplained()
    {
        using var game = open("en-US");
        game.Find<InputField>().Text = "duelist of the red stair";
        game.Settle();
        game.Input.Press(Key.DownArrow);
        game.RunFrames(30);
        Assert.Empty(wordsOf(game, "ScreenZoom"));
        Assert.Equal(["Left Shift"], game.Texts("ScreenZoom"));

        // No release follows, so the key is still down while the frames run and the words are
        // read.
        game.Host.Devices.Press(Key.LeftShift);
        game.RunFrames(3);
        Assert.Single(wordsOf(game, "ScreenZoom"));
        Assert.DoesNotContain("Left Shift", game.Texts("ScreenZoom"));
    }

    [Fact]
    public void Panels_SayWhatTheCardsWordsMean_AndFollowTheCard()
    {
        using var game = open("en-US");
        enlarge("duelist of the red stair");
        Assert.Equal(["<b>Quickdraw</b>\nDeals its damage first when it attacks."], words());

        game.Input.Press(Key.Escape);
        enlarge("the frog who was king");
        Assert.Contains("Frog", words());
        Assert.DoesNotContain(words(), static text => text.Contains("Quickdraw", StringComparison.Ordinal));

        void enlarge(string name)
        {
            game.Find<InputField>().Text = name;
            game.Input.Click(game.Find<InputField>());
            // The first Return leads from the search to the first card found, the second enlarges
            // that card.
            game.Input.Press(Key.Return);
            game.Input.Press(Key.Return);
            game.RunFrames(5);
        }

        List<string> words() => wordsOf(game, "TradedCard");
    }

    /// <summary>However much there is to say of a card, all of it is on the screen, in small windows and in wide ones.</summary>
    [Theory]
    [InlineData("en-US", 800, 600)]
    [InlineData("de-DE", 800, 600)]
    [InlineData("de-DE", 2560, 1080)]
    public void Panels_HaveRoom(string language, int width, int height)
    {
        using var game = open(language);
        game.Host.Screen.Size = new Vector2(width, height);
        game.Settle();
        game.Find<CollectionViewProvider>().GoToFirst();
        game.Input.Press(Key.Return);
        game.RunFrames(5);
        var column = game.Find<HangerManager>("TradedCard");
        var most = 0;

        // Each round checks the card that is enlarged and then turns to the next, so the first
        // card has to be open before the loop.
        for (var i = 0; i < game.Find<CollectionViewProvider>().Shown.Count; i++)
        {
            var panels = new List<SubscriptionProvider>();
            column.Object.GetComponentsInChildren(panels, includeInactive: false);
            // The largest number of panels on one card is kept for the check at the end: cards
            // with 0, 3 and 1 panels give 3. Without it the test would pass even if no card had a
            // panel, as the inner loop would check nothing.
            most = Math.Max(most, panels.Count);

            foreach (var panel in panels)
            {
                // Letters would not get smaller with their panel than can be read.
                Assert.Equal(1, panel.Transform.Parent!.LocalScale.X, 0.01f);
                var area = ScreenPoints.AreaOf(panel.Transform);
                Assert.True(area is { XMin: >= 0, YMin: >= 0 } && area.XMax <= width && area.YMax <= height, $"{panel.Path} covers {area}.");
            }

            game.Find<ZoomedCardPromptBehaviour>().Turn(1);
            game.RunFrame();
        }

        Assert.True(most > 2, $"{most}");
    }

    /// <summary>
    /// Inactive texts are left out, so a place that shows nothing gives an empty list.
    /// </summary>
    private static List<string> wordsOf(SignedInGame game, string place)
    {
        var found = new List<Text>();
        game.Find<HangerManager>(place).Object.GetComponentsInChildren(found, includeInactive: false);
        return found.ConvertAll(static text => text.Value);
    }

    /// <summary>
    /// The caller owns the game and has to dispose of it.
    /// </summary>
    private static SignedInGame open(string language)
    {
        var game = new SignedInGame(scene: "Collection", language: language);
        game.WaitForThreads(() => game.Find<CollectionViewProvider>().IsReady);
        return game;
    }
}
