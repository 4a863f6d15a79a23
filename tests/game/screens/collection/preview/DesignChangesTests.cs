/*
 * Covers the screen that tells players which cards have changed, and how commands lead to and from
 * such screens. The first test reads the screen and leaves it for the landing scene, the second
 * lets a match interrupt it and expects it back afterwards, and the third asks for a scene that
 * can't be loaded. Changes of scene take many frames, so the tests wait for a condition before
 * they go on.
 */
using vantrel.collection;
using vantrel.collection.preview;
using vantrel.match.end;
using vantrel.navigation;
using vrk.core.match.selection;
using vrk.core.notifications;
using vrk.engine.ui;

namespace vantrel.tests.collection.preview;

public sealed class DesignChangesTests
{
    [Fact]
    public void ChangedCards_AreShownOnce_OnTheWayHome()
    {
        using var game = new SignedInGame("changed-cards", nameof(VtrScenes.CardChanges));
        Assert.Contains("Cards have changed", game.Texts());
        Assert.Contains("Kiln Hound", game.Texts());

        // So few stand beside each other, as wide as the screen.
        var cards = game.All<CardCell>().Where(static cell => cell.ActiveAndEnabled).Select(static cell => ScreenPoints.AreaOf(cell.Transform)).ToArray();
        // Centres are rounded to whole pixels before they are compared, so a tiny difference
        // doesn't count as a second row.
        Assert.Single(cards.Select(static card => MathF.Round(card.Center.Y)).Distinct());
        Assert.InRange(cards.Max(static card => card.XMax) - cards.Min(static card => card.X), game.Host.Screen.Size.X * 0.9f, game.Host.Screen.Size.X);

        game.Input.Click(game.Find<Button>("continue"));
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing);
        // The notification has to be gone as well, or the cards would still be waiting to be
        // shown.
        Assert.DoesNotContain(Notifications.Find().All, static held => held.Payload is CardsChanged);
    }

    [Fact]
    public void ChangedCards_FromWhichAMatchTakesThePlayer_WaitForThem()
    {
        using var game = new SignedInGame("changed-cards", nameof(VtrScenes.CardChanges));
        game.Server.SetMatch(game.Server.Sessions[0].Username!, other: null, TimeSpan.Zero);
        // The match has to have come as far as its first offer before the player resigns from it.
        game.WaitForThreads(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.CardChanges, HeadlessGame.FrameTime);
    }

    /// <summary>Whoever has been led elsewhere is led no further, so players who stay where they are would be left there.</summary>
    [Fact]
    public void ScreenThatCannotBeHad_HasNotBeenLeft()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing)) { ExpectsErrors = true };
        // A tag that is cut off can't be parsed, so loading this scene fails. The errors expected
        // above come from that.
        game.Write($"scenes/{VtrScenes.CardPreview}", "<Scene");
        var preview = new GoToCardPreviewCommand("", "", new CardPreviewContext());
        CommandUtil.Execute(preview);
        // The command has to complete in spite of the failure, or this wait would not end well.
        // WasLeft then tells the failure from a visit that is over.
        game.WaitForThreads(() => preview.Completed, HeadlessGame.FrameTime);
        Assert.False(preview.WasLeft);
    }
}
