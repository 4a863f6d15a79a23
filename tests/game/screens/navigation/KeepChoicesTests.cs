using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.login;
using vantrel.navigation;
using vrk.core.decks;
using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.tests.navigation;

public sealed class KeepChoicesTests
{
    [Theory]
    [InlineData(VtrScenes.Collection)]
    [InlineData(VtrScenes.DeckBuilderDeckSelect)]
    [InlineData(VtrScenes.DeckBuilder)]
    public void WhatThePlayerLooksFor_IsKept_WhateverComesBetween_UntilTheyGoHome(VtrScenes screen)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        open();
        game.Input.Click(field());
        game.Input.Type("High");
        game.RunFrames(15);
        goTo(VtrScenes.Store);
        open();
        Assert.Equal("High", field().Text);

        var before = SessionProvider.Find();
        CommandUtil.Execute(new Logout(savePassword: true));
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing && SessionProvider.Find() != before, elapsed: 0.01);
        open();
        Assert.Equal("High", field().Text);

        goTo(VtrScenes.Landing);
        open();
        Assert.Equal("", field().Text);

        void open()
        {
            if (screen == VtrScenes.DeckBuilder)
            {
                CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(
                    DeckBuilderConfig.Mode.Collection, Decks.Find().All.Values.First(), DeckFormatData.DefaultDeckFlavor)));
                arrive(screen);
            }
            else
            {
                goTo(screen);
            }
        }

        void goTo(VtrScenes next)
        {
            CommandUtil.Execute(new SceneTransition(next));
            arrive(next);
        }

        void arrive(VtrScenes next)
        {
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(next), HeadlessGame.FrameTime);
            game.Settle();
            game.RunFrames(15);
        }

        InputField field() => game.All<InputField>().Single(static field => field.ActiveAndEnabled && field.Name is "Search" or "search");
    }

    [Fact]
    public void WhoeverHasScrolledFar_IsStillThere_WhenTheyComeBack()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Collection));
        var before = scroll().First;

        foreach (var screen in (VtrScenes[])[VtrScenes.Store, VtrScenes.Collection])
        {
            CommandUtil.Execute(new SceneTransition(screen));
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(screen), HeadlessGame.FrameTime);
            game.Settle();
        }

        Assert.NotEqual(0, before);
        Assert.Equal(before, list().First);

        ScrollGrid scroll()
        {
            game.Settle();
            game.Input.Press(Key.PageDown);
            game.Input.Press(Key.PageDown);
            game.Settle();
            game.RunFrames(30);
            return list();
        }

        ScrollGrid list() => game.Find<ScrollGrid>("Cards");
    }
}
