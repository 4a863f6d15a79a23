/*
 * Plays through the screens where a deck is chosen, with the mouse, the keyboard and the
 * clipboard. Each test signs in with its own account and scene, goes to the screen by a command if
 * it doesn't start there, and waits until the scene stays before it clicks. Where the server would
 * report a saved deck, the tests dispatch that message themselves. Results are read from the
 * views, the texts on the screen and the account.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.zoom;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.decks.select;
using vantrel.decks.select.display;
using vantrel.navigation;
using vantrel.store;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.decks;
using vrk.core.decks.messages;
using vrk.engine.ui;

namespace vantrel.tests.decks.select;

/// <summary>What stands beside a player's decks: those of their last runs, and their totems.</summary>
public sealed class BesideDecksTests
{
    [Fact]
    public void DeckOfTheLastForge_BecomesOneOfThePlayersOwn()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        var forged = Decks.Find().All.Values.First().ToSerializableDeck();
        // A new ID, or the message would replace the stored deck that the cards come from.
        forged.DeckID = new DeckID(Guid.NewGuid());
        // The tag makes it the deck of the last forge, and the hidden mark keeps it out of the
        // player's list, as is checked below.
        forged.Attributes = new MutableAttributes([VantrelAttributes.Hidden.Factory(true), VantrelAttributes.DeckTags.Factory(["LastForgeDeck"])]).AsReadOnly;
        // Must come before the change of scene, so that the deck is known when the screen is
        // built.
        SessionProvider.Find().DispatchOfflineMessage(new DeckSaved { DeckID = forged.DeckID, Deck = forged });
        CommandUtil.Execute(new SceneTransition(VtrScenes.DeckBuilderDeckSelect));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.DeckBuilderDeckSelect));
        game.Settle();
        Assert.DoesNotContain(game.Find<DeckSelectView>().DeckList, deck => deck.DeckID == forged.DeckID);

        // What the player has copied is no deck, or somebody has changed it by hand.
        const string ending = "This line lacks the card’s set and number at its end, like (Set1 #10):";
        paste("Milk, eggs", "That is no deck list. Copy one first.");
        // The first line is fine, so the message has to name the second. Of two faulty lines, as
        // in the last case, it names the first.
        paste("4 Kiln Hound (Set1 #10)\n4 Lost Hound (Set1 #999)", "No card fits this line of the list: 4 Lost Hound (Set1 #999)");
        paste("4 Kiln Hound (Set1 #10)\n3 Kiln Hound", $"{ending} 3 Kiln Hound");
        paste("4 Kiln Hound\n3 Kiln Hound", $"{ending} 4 Kiln Hound");
        // None of the four refused lists may have opened the editor.
        Assert.Equal(VtrScenes.DeckBuilderDeckSelect, VtrScenesUtil.GetCurrentVtrScene());

        game.Input.Click(game.Find<Button>("Forge"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder);
        game.Settle();
        var built = game.Find<DeckEditScene>().Model;
        // The forged cards come in as unsaved changes: the deck isn't the player's own until they
        // save it.
        Assert.True(built.Composition.GetOne<OpenDeck>().UnsavedChanges);
        Assert.Equal(forged.Piles["GeneralPile"].Order(), built.AsSerializableDeck().Piles["GeneralPile"].Order());

        // Uses the button as a player would. The text goes into the clipboard of the simulated
        // machine first, because the press reads it from there.
        void paste(string text, string words)
        {
            game.Host.Machine.Clipboard = text;
            game.Input.Click(game.Find<Button>("paste"));
            Assert.Contains(words, game.Texts());
        }
    }

    /// <summary>It is for all sets, and the list shows those for Expedition.</summary>
    [Fact]
    public void DeckThatThePlayerNearlyHad_IsBeforeThemOnceTheyHaveBoughtIt()
    {
        using var game = new SignedInGame("market-day", nameof(VtrScenes.DeckBuilderDeckSelect));
        game.Settle();
        // Read before buying, since the prompt, the message of thanks and the new deck are all
        // recognized by this name.
        var offer = Finder.FindOrThrow<AccountDrivenProducts>().FindOffer()!.Name!.DisplayText;
        game.Input.Click(game.Find<Button>("nearly"));
        game.WaitForThreads(() => game.Texts("Prompts").Contains(offer), HeadlessGame.FrameTime);
        game.Settle();
        // Return agrees to the purchase in the prompt. Escape then closes the message about it,
        // which would otherwise still cover the list.
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts().Contains($"{offer} is yours."), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Escape);
        game.Settle();
        Assert.Equal(offer, game.Find<DeckSelectView>().Model!.SelectedDeck?.Name);
        // Being selected isn't enough: the list is filtered, and the new deck must be among those
        // it shows.
        Assert.Contains(game.Find<DeckSelectView>().Model!.SelectedDeck, game.Find<DeckSelectView>().DeckList);
    }

    /// <summary>Up to the edge of the card that covers them.</summary>
    [Fact]
    public void CardsOfADeck_CanBeLookedAt_WhereverTheyAreSeen()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.DeckBuilderDeckSelect));
        game.Settle();
        // Away from the tiles first, so that each later move enters a card from outside.
        game.Input.MoveMouse(2, 2);
        var covering = ScreenPoints.AreaOf(game.Find<TilePositionReporter>("middle").Transform);

        // Four units beyond either edge of the middle tile, where only the outer card can be under
        // the mouse. A point inside the edges would hit the covering one.
        foreach (var (name, x) in new[] { ("left", covering.XMin - 4), ("right", covering.XMax + 4) })
        {
            game.Input.MoveMouse(x, covering.Center.Y);
            game.RunFrames(2);
            Assert.Equal(game.Find<TilePositionReporter>(name).Data, game.Find<VantrelMozContentController>("ScreenZoom").Source);
        }
    }

    [Fact]
    public void TotemChosenBesideADeck_StandsOnTheBoard()
    {
        using var game = new SignedInGame("own-table", nameof(VtrScenes.Landing));
        // The attribute is kept and not its value, so reading it later gives what the account has
        // by then.
        var chosen = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.PlayerDoodad);
        var before = chosen.Value;
        CommandUtil.Execute(new SelectDeck(GameModes.Ranked, PregameDeckFormatUtil.ExpeditionDeckFormatID, cancelled: false));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.GameDeckSelect));
        game.Settle();
        game.Input.Click(game.Find<Button>("Next"));
        // Stepping through the totems only changes what is shown. The account changes once the
        // player presses play.
        Assert.Equal(before, chosen.Value);
        game.Input.Click(game.Find<Button>("play"));
        // The wait is itself the check: it ends only when the account has another totem.
        game.WaitForThreads(() => chosen.Value != before);
    }

    /// <summary>The deck's own is what the match shows, whatever its player likes otherwise.</summary>
    [Fact]
    public void DeckWithATotemOfItsOwn_KeepsIt()
    {
        using var game = new SignedInGame("own-table", nameof(VtrScenes.Landing));
        CommandUtil.Execute(new SelectDeck(GameModes.Ranked, PregameDeckFormatUtil.ExpeditionDeckFormatID, cancelled: false));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.GameDeckSelect));
        game.Settle();
        var deck = game.Find<SelectedDeckRenderer>().Model!.SelectedDeck!.ToSerializableDeck();
        var always = shown();
        game.Input.Click(game.Find<Button>("Next"));
        var other = shown();
        // Back to the first totem, so that the player's own choice differs from the one that the
        // deck gets next.
        game.Input.Click(game.Find<Button>("Before"));

        keep([other]);
        // A totem in the deck wins over the player's choice, and the button to change it can't be
        // pressed.
        Assert.Equal((other, false), (shown(), game.Find<Button>("Next").Interactable));
        // With the pile empty again the player's choice returns, so the deck's totem never
        // overwrote it.
        keep([]);
        Assert.Equal((always, true), (shown(), game.Find<Button>("Next").Interactable));

        ArchetypeID shown() => game.Find<SubscriptionProvider>("Totem").Data!.GetOne<ArchetypeComponent>().ArchetypeID;

        void keep(ArchetypeID[] totems)
        {
            // The same deck under the same ID, so the message changes the selected deck and
            // doesn't add another.
            deck.Piles[DeckConstants.TOTEM_PILE] = totems;
            SessionProvider.Find().DispatchOfflineMessage(new DeckSaved { DeckID = deck.DeckID, Deck = deck });
            game.Settle();
        }
    }
}
