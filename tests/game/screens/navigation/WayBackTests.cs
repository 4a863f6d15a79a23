/*
 * Checks where the Escape key leads from a screen, depending on how the player got there. Each
 * test starts its own game, travels with SceneTransition or EditDeck, and then presses Escape or
 * lets the server close a feature. After each step comeTo waits until the screen stands, since the
 * way back depends on the screens really visited and the next key must meet the new screen.
 */
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.navigation;
using vrk.core.decks;

namespace vantrel.tests.navigation;

public sealed class WayBackTests
{
    /// <param name="way">From home, the last screen being one with a way back.</param>
    /// <param name="back">What it leads to, time after time.</param>
    [Theory]
    [InlineData(new[] { VtrScenes.Store }, new[] { VtrScenes.Landing })]
    [InlineData(new[] { VtrScenes.Collection, VtrScenes.CampaignSelect, VtrScenes.Store }, new[] { VtrScenes.CampaignSelect, VtrScenes.Collection })]
    [InlineData(new[] { VtrScenes.Collection, VtrScenes.Store, VtrScenes.Collection, VtrScenes.TournamentSelect }, new[] { VtrScenes.Collection })]
    [InlineData(new[] { VtrScenes.Store, VtrScenes.Landing, VtrScenes.Puzzles }, new[] { VtrScenes.Landing })]
    public void KeyForBack_LeadsToWhereThePlayerHasComeFrom(VtrScenes[] way, VtrScenes[] back)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));

        // Some ways shorten what lies behind. Collection, Store, Collection, TournamentSelect
        // leads back to Collection, and Store, Landing, Puzzles leads back to Landing and no
        // longer to the Store. Without such a turn the steps are simply undone, as from the Store
        // to CampaignSelect and then to Collection.
        foreach (var screen in way)
        {
            CommandUtil.Execute(new SceneTransition(screen));
            arrive(screen);
        }

        foreach (var screen in back)
        {
            game.Input.Press(Key.Escape);
            arrive(screen);
        }

        void arrive(VtrScenes screen) => comeTo(game, screen);
    }

    /// <summary>As where a card is to be had.</summary>
    [Fact]
    public void WhoeverLooksForSomethingElse_ComesBackToTheirDeck()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.DeckBuilderDeckSelect));
        var deck = Decks.Find().All.Values.First();
        CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, deck, DeckFormatData.DefaultDeckFlavor)));
        comeTo(game, VtrScenes.DeckBuilder);
        CommandUtil.Execute(new SceneTransition(VtrScenes.Store));
        comeTo(game, VtrScenes.Store);
        game.Input.Press(Key.Escape);
        comeTo(game, VtrScenes.DeckBuilder);
        // Standing in the deck builder isn't enough, as it could have opened with another deck or
        // a new one.
        Assert.Equal(deck.DeckID, Finder.FindOrThrow<DeckEditScene>().Model.DeckID);
        // The visit to the Store leaves no trace: the next step back goes to the deck selection,
        // as if the player had never left their deck.
        game.Input.Press(Key.Escape);
        comeTo(game, VtrScenes.DeckBuilderDeckSelect);
    }

    [Fact]
    public void NobodyIsLedBack_ToWhatHasClosedMeanwhile()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Store));
        CommandUtil.Execute(new SceneTransition(VtrScenes.Puzzles));
        comeTo(game, VtrScenes.Puzzles);
        game.Server.SwitchFeature("storefeature", open: false);
        // Escape would otherwise lead to the Store. The client has to know of the closing before
        // the key is pressed, or it would still choose that way.
        game.WaitForThreads(static () => ScreenFeature.IsClosed(VtrScenes.Store));
        game.Input.Press(Key.Escape);
        comeTo(game, VtrScenes.Landing);
    }

    /// <summary>They could buy there as before.</summary>
    [Fact]
    public void WhoeverIsOnAScreenThatCloses_ComesHome_AndReadsWhy()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Store));
        game.Server.SwitchFeature("storefeature", open: false);
        // No key is pressed here; the closing alone has to bring the player home.
        comeTo(game, VtrScenes.Landing);
        Assert.Contains("Closed at the moment. Please try again later.", game.Texts("Prompts"));
    }

    private static void comeTo(SignedInGame game, VtrScenes screen)
    {
        // Being at the screen comes first and Settle second, so that what is still under way after
        // the arrival is done before the test goes on.
        game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(screen), HeadlessGame.FrameTime);
        game.Settle();
    }
}
