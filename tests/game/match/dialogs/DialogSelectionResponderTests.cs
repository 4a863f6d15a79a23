/*
 * Plays through the dialogs in which a player chooses cards, plans of a site or pages of a pile,
 * with a real client against a local server. A test begins a match from a text that sets up both
 * sides, waits until the server's question has arrived, and then acts through the mouse, the keys
 * or the dialog itself. What the player would see is read back from the scene: the options, the
 * card named large and the texts. playSite brings a match to the point where a site's plans are
 * offered, for the tests that need that.
 */
using vantrel.match.dialogs;
using vantrel.match.hud;
using vantrel.match.state;
using vantrel.server;
using vrk.core.data;
using vrk.core.match;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.tests.dialogs;

public sealed class DialogSelectionResponderTests
{
    /// <summary>A question for any number of the cards in a pile.</summary>
    [Fact]
    public void Cards_StayInTheirPlaces_WhileThePlayerChooses()
    {
        // The client is declared after the server and so is disposed before it.
        using var server = LocalServer.Start();
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        game.Begin("1 30x1.5;power=8x1.5;void=1.31,1.32,1.7 30x1.1 1.begins");
        game.WaitForThreads(() => game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        // The IDs are kept in pile order, which is also the order in which the dialog is expected
        // to number the cards.
        var units = game.Match!.Entities!.Player1.Discard!.Children.Select(static unit => unit.EntityID).ToArray();
        // The server's own question is ended first, so that the made-up one below, about the three
        // cards of the pile, takes its place.
        game.Selection.EndOffer();
        game.Selection.BeginOffer(new SelectionWithTargetsRequired
        {
            GameID = game.Match.GameID,
            Forced = true,
            IgnoreFirst = true,
            TargetMap = new() { [units[0]] =
            [
                new EntityListTargetInformation { Selected = true, ValidTargets = units, NumberToSelect = -1, MinimumToSelect = 1, Forced = true },
            ] },
        });
        game.RunFrames(30);
        var dialog = game.Find<ChoiceDialog>("Question");
        var choice = (IEntityListSelection)game.Selection.CurrentChoice!;

        dialog.Choose(0);
        dialog.Choose(1);
        dialog.Choose(2);
        game.RunFrame();
        Assert.Equal(units, choice.PreviousSelections);

        // Choosing a card again takes it back. Index 0 still means the first card although all
        // three are chosen, so the second and third remain.
        dialog.Choose(0);
        Assert.Equal(units[1..], choice.PreviousSelections);
    }

    [Fact]
    public void Site_ShowsAllItsPlans_AndLargeTheOneAtWhichThePlayerPoints()
    {
        using var server = LocalServer.Start();
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        var site = playSite(game);
        var options = game.All<ChoiceOption>("Question");
        // The third plan can't be chosen but is shown all the same, and the mouse and the keys
        // below must reach it too.
        Assert.Equal([true, true, false], options.Select(static option => option.GetComponent<Button>()!.Interactable));
        // Before the player points at anything, the large card is the site itself.
        Assert.Equal(nameOf(site.Composition), large());

        foreach (var option in options)
        {
            game.Input.MoveMouse(game.Input.PointOf(option));
            Assert.Equal(nameOf(option.Object.GetComponentInChildren<SubscriptionProvider>()!.Data), large());
        }

        // Keys come also to those that can't be chosen.
        game.Input.GoTo(options[1].GetComponent<Button>()!);
        // Goes from the second plan to the third, the one that is not interactable.
        game.Input.Press(Key.RightArrow);
        Assert.Equal(nameOf(options[2].Object.GetComponentInChildren<SubscriptionProvider>()!.Data), large());

        // Looks the card up anew at each call, and Single also fails if there is no large card or
        // more than one.
        string? large() => nameOf(game.All<SubscriptionProvider>("Question").Single(static card => card.Object.Name == "large").Data);
    }

    /// <summary>There are more cards than a page has room for.</summary>
    [Fact]
    public void Wheel_TurnsThePagesOfAPile()
    {
        using var server = LocalServer.Start();
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        game.Begin("1 30x1.5;power=8x1.5;void=1.31,1.32,1.7,1.8,1.9,1.10 30x1.1 1.begins");
        game.WaitForThreads(() => game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        game.RunFrames(30);
        game.Input.Click(game.Find<Button>("OpenVoid"));
        // Six cards lie in the pile, so the first page shows four and the second the other two.
        game.WaitForThreads(() => game.All<ChoiceOption>().Count == 4, HeadlessGame.FrameTime);
        game.RunFrames(30);

        // Half a step turns nothing by itself, but it is kept: the second half makes it a whole
        // step and turns the page.
        game.Input.Scroll(-0.5f);
        Assert.Equal(4, game.All<ChoiceOption>().Count);
        game.Input.Scroll(-0.5f);
        Assert.Equal(2, game.All<ChoiceOption>().Count);
        // This is already the last page, so the step onwards must neither wrap round nor be saved
        // up. Only then does one step back show four cards again.
        game.Input.Scroll(-1);
        game.Input.Scroll(1);
        Assert.Equal(4, game.All<ChoiceOption>().Count);
    }

    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.A)]
    public void Pile_KeepsHotkeysFromTheTurnBehindIt(Key hotkey)
    {
        using var server = LocalServer.Start();
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        game.Begin("1 30x1.5;power=8x1.5;void=1.31;play=1.7 30x1.1 1.begins");
        game.WaitForQuestion();
        game.Input.Click(game.Find<Button>("OpenVoid"));
        game.RunFrames(30);
        game.Input.Press(hotkey);
        game.RunFrames(10);
        Assert.True(game.Find<RevealDialogInstantiator>().RevealIsOpened);
        // A hotkey that got through to the turn would add a second entry to what the session has
        // written.
        Assert.Single(game.Session.Written);
    }

    /// <summary>Late in a match dozens lie there.</summary>
    [Fact]
    public void LargePile_ShowsTenCardsAtATime_AndEachCanBeRead()
    {
        using var server = LocalServer.Start();
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        game.Begin("1 30x1.5;power=8x1.5;void=1.7,1.8,1.9,1.10,1.11,1.13,1.31,1.32,1.43,1.45,1.46 30x1.1 1.begins");
        game.WaitForThreads(() => game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        game.RunFrames(30);
        game.Input.Click(game.Find<Button>("OpenVoid"));
        game.WaitForThreads(() => game.All<ChoiceOption>().Count == 10, HeadlessGame.FrameTime);
        game.RunFrames(30);
        var cards = game.All<ChoiceOption>();

        game.Input.GoTo(cards[1].GetComponent<Button>()!);
        // The cards lie in rows of five, so down from index 1 leads to index 6.
        game.Input.Press(Key.DownArrow);
        Assert.Equal(nameOf(cards[6].Object.GetComponentInChildren<SubscriptionProvider>()!.Data), large());

        foreach (var card in cards)
        {
            game.Input.MoveMouse(game.Input.PointOf(card));
            Assert.Equal(nameOf(card.Object.GetComponentInChildren<SubscriptionProvider>()!.Data), large());
        }

        // Ten of the eleven cards were on the first page, which leaves one.
        game.Input.Scroll(-1);
        Assert.Single(game.All<ChoiceOption>());

        string? large() => nameOf(game.All<SubscriptionProvider>("List").Single(static card => card.Object.Name == "large").Data);
    }

    /// <summary>Their time runs, and they wouldn't see it.</summary>
    [Fact]
    public void Pile_Closes_WhenThePlayerIsAsked()
    {
        using var server = LocalServer.Start();
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        game.Begin("1 30x1.5;power=8x1.5;void=1.31 30x1.1 1.begins");
        game.WaitForQuestion();
        // The question is kept before it is ended, so that the pile opens with none pending and
        // the same question can then arrive while it is open.
        var (dialogs, asked) = (game.Find<RevealDialogInstantiator>(), game.Selection.OfferMessage!);
        game.Selection.EndOffer();
        game.Input.Click(game.Find<Button>("OpenVoid"));
        game.RunFrames(30);
        Assert.True(dialogs.RevealIsOpened);

        game.Selection.BeginOffer(asked);
        game.RunFrames(30);
        Assert.False(dialogs.RevealIsOpened);
    }

    [Fact]
    public void Question_CanBeReadOnTheBoard_OnlyWhileItIsPutAside()
    {
        using var server = LocalServer.Start();
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        playSite(game);
        var dialog = game.Find<ChoiceDialog>("Question");
        var line = game.Find<ContextualPromptRenderer>().Object.GetComponentInChildren<Text>(includeInactive: true)!;
        // Empty texts are left out, or a line that stayed empty could pass for one of the dialog's
        // texts.
        var asked = game.Texts("Question").Where(static text => text.Length > 0).ToArray();
        Assert.Equal("", line.Value);

        dialog.Suspend();
        game.RunFrame();
        Assert.Contains(line.Value, asked);

        dialog.Resume();
        game.RunFrame();
        Assert.Equal("", line.Value);
    }

    /// <summary>Then one of its plans has to be chosen.</summary>
    private static EntityComponent playSite(MatchClient game)
    {
        game.Begin("1 30x1.3;health=25;power=7x1.3;hand=2.14 30x1.1;play=1.7 1.begins");
        game.WaitForQuestion();
        // Fetched before the drag, while the card is still in the hand. Callers use it afterwards
        // to compare names.
        var site = AnimationMatchData.Find().Entities!.Player1.Hand!.Children[0];
        // Dropping the card right of the middle, at 70 percent of the width and half the height,
        // plays it, and the dialog with its plans follows.
        game.Input.Drag(game.Input.PointOf(site), game.Host.Screen.Size * new Vector2(0.7f, 0.5f));
        game.WaitForThreads(() => game.Find<ChoiceDialog>("Question").IsOpen, HeadlessGame.FrameTime);
        game.RunFrames(20);
        return site;
    }

    private static string? nameOf(DataComposition? card) => card?.GetOne<NameData>().Name;
}
