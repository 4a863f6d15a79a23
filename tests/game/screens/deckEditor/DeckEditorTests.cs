/*
 * Plays the deck editor through simulated mouse, touch, keyboard and gamepad input, from the deck
 * selection scene and back to it. A test usually calls open, which presses a button there and
 * waits until the editor and its cards are ready, then acts on rows or on the available cards, and
 * reads the outcome from the model, the stored decks or the texts on screen. Input only takes
 * effect as frames run, so steps are parted by Settle, RunFrames or WaitForThreads; where a test
 * counts its frames, their number is part of what it checks.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.cards.zoom;
using vantrel.collection;
using vantrel.collection.zoom;
using vantrel.context;
using vantrel.deckEditor;
using vantrel.deckEditor.hand;
using vantrel.deckEditor.table;
using vantrel.decks.edit;
using vantrel.decks.edit.controls;
using vantrel.decks.edit.filters;
using vantrel.decks.edit.lists;
using vantrel.decks.formats;
using vantrel.decks.formats.messages;
using vantrel.decks.model;
using vantrel.decks.select;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.store;
using vantrel.ui.cursor;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.deckEditor;

/// <summary>A player builds a deck on the screen for that, to which they come from their decks.</summary>
public sealed class DeckEditorTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each one has its own game
    /// that starts at the deck selection, and Dispose ends it. No test may count on a deck that
    /// another has saved.
    /// </summary>
    private readonly SignedInGame game = new("returning-player", nameof(VtrScenes.DeckBuilderDeckSelect));

    /// <summary>
    /// Looked up at each use, because it belongs to the scene: a test that leaves the editor and
    /// opens it again gets the model of the new scene. It throws while there is no DeckEditScene.
    /// </summary>
    private IDeckEditorModel model => Finder.FindOrThrow<DeckEditScene>().Model;

    /// <summary>
    /// The cards of the deck are told from the available ones by their AddToStack component. The
    /// array is built anew at each use, so rows[0] can be another card once a row has gone; tests
    /// that need the same row keep it in a local. Where the order on screen matters, they sort by
    /// Y.
    /// </summary>
    private CardControl[] rows => [.. game.All<CardControl>().Where(static card => card.ActiveAndEnabled && card.Object.TryGetComponent<AddToStack>(out _))];

    public void Dispose() => game.Dispose();

    [Fact]
    public void NewDeck_IsBuiltByPressAndDrag_Saved_AndChosen()
    {
        open("NewDeck");
        Assert.Equal(0, model.Deck.TotalCardCount);

        // Three ways in and out are counted here: two presses and one drag onto the deck's side
        // give three copies, then a press on the row and a drag back to the available cards leave
        // one.
        var card = cardOf("Kiln Hound");
        game.Input.Click(card);
        game.Input.Click(card);
        game.Input.Drag(card, game.Find<DeckNameInput>());
        game.Settle();
        var row = rows.Single();
        Assert.Equal(("Kiln Hound", 3), (nameOf(row), row.Stack!.Count));

        // A press on the row takes one out, and so does dragging it back.
        game.Input.Click(row);
        game.Input.Drag(row, game.Find<AvailableCardArea>());
        game.Settle();
        Assert.Equal(1, model.Deck.TotalCardCount);

        game.Input.Click(game.Find<Button>("add"));
        game.Settle();
        // One card makes no playable deck, so the button that saves is the one named "illegal".
        // The save runs through the server, hence the wait for its message before GreenButton
        // leads back.
        game.Input.Click(game.Find<Button>("illegal"));
        game.WaitForThreads(() => game.Texts().Contains("Saved, but not ready to play"));
        game.Settle();
        game.Input.Click(game.Find<Button>("GreenButton"));
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        // No name was typed, so the deck has the one that new decks are given.
        Assert.Equal("My deck", game.Find<DeckSelectView>().Model!.SelectedDeck?.Name);
    }

    /// <summary>The lower one has moved up by then.</summary>
    [Fact]
    public void TwoCardsThatArePressedOneRightAfterTheOther_LeaveTheDeck()
    {
        open("NewDeck");

        // Four different cards with one copy each, so that one press removes a whole row and makes
        // those below it move. ToArray fixes the four before the presses begin.
        foreach (var card in game.All<CardControl>().Where(static card => card.ActiveAndEnabled).Take(4).ToArray())
        {
            game.Input.Click(card);
        }

        game.RunFrames(30);
        // Places and names are taken together before anything moves, from top to bottom, as Y
        // grows upwards. Later presses go to these old places, whatever lies there by then.
        var shown = rows.OrderByDescending(row => game.Input.PointOf(row).Y).Select(row => (Place: game.Input.PointOf(row), Name: nameOf(row))).ToArray();
        game.Input.ClickAtOnce(shown[0].Place);
        game.RunFrames(3);
        // Three frames after the first press, this place still stands for the row that was seen
        // there. If it counted for the one moving up into it, shown[1] would stay and shown[2]
        // would be gone.
        game.Input.ClickAtOnce(shown[1].Place);
        game.Settle();
        Assert.Equal([shown[2].Name, shown[3].Name], rows.OrderByDescending(row => game.Input.PointOf(row).Y).Select(nameOf));

        // A row has its buttons only while the mouse is on it.
        game.RunFrames(30);
        // With two rows gone, shown[2] and shown[3] lie at the first two places, so the second
        // place now belongs to shown[3]. The mouse has to be on it before the point of its last
        // button can be read.
        game.Input.MoveMouse(shown[1].Place);
        var more = game.Input.PointOf(rows.Single(row => nameOf(row) == shown[3].Name).Transform.Find("tools")!.Children[^1]);
        game.Input.ClickAtOnce(shown[0].Place);
        game.RunFrames(2);
        game.Input.ClickAtOnce(more);
        // The press at the first place took shown[2] out, and the one two frames later still
        // reached the button of shown[3], which had begun to move: one row is left, and its single
        // copy has become two.
        Assert.Equal((shown[3].Name, 2), (nameOf(rows.Single()), rows.Single().Stack!.Count));
    }

    [Theory]
    [InlineData("mouse")]
    [InlineData("finger")]
    [InlineData("keyboard")]
    [InlineData("gamepad")]
    public void Deck_IsBuilt_Named_GivenAPicture_AndSaved_ByEachDevice(string device)
    {
        // Player hides how a device reaches a control, so the same steps serve all four. Only
        // where its Points is false must the test first move to the pictures itself.
        var player = new Player(game, device);
        player.Use(game.Find<Button>("NewDeck"));
        waitForCards();
        player.Use(game.All<CardControl>().First(static card => card.ActiveAndEnabled).GetComponentOrThrow<Button>());
        Assert.Equal(1, model.Deck.TotalCardCount);

        // The search takes only what is meant for it.
        player.Use(game.Find<InputField>("Name"));
        game.Input.Type("Low Water");
        // Return ends the naming. The x that follows must change neither the name nor the search,
        // so both are read below.
        game.Input.Press(Key.Return);
        game.Input.Type("x");
        game.RunFrames(10);
        Assert.Equal(("Low Water", ""), (model.Composition.GetOne<DeckName>().Name, game.Find<CardSearchInput>().GetComponentOrThrow<InputField>().Text));

        var pictures = showPictures(player);

        // Without pointing, the choice falls on the picture that is current, so one step to the
        // side is made first and the expected picture is read from Current. With pointing it is
        // the first one shown, which is index 0.
        if (!player.Points)
        {
            player.GoTo(pictures);
            player.Go(Vector2.UnitX);
        }

        // Read before the choice is made, so that the deck's picture is compared with what was on
        // offer and not with itself.
        var wanted = pictures.Model![player.Points ? 0 : pictures.Current].GetOne<ArchetypeComponent>().ArchetypeID;
        player.Use(pictures, game.All<AutoSelectDeckImageIfAble>().First(static picture => picture.ActiveAndEnabled));
        game.Settle();
        Assert.Equal([wanted], model.GetCosmeticsArchetypeList(DeckConstants.DECK_BOX_PILE));

        player.Use(game.Find<Button>("illegal"));
        game.WaitForThreads(() => game.Texts().Contains("Saved, but not ready to play"));
        game.Settle();
        player.Use(game.Find<Button>("GreenButton"));
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        Assert.Equal("Low Water", game.Find<DeckSelectView>().Model!.SelectedDeck?.Name);
    }

    /// <summary>The first card gives the deck one only if they haven't.</summary>
    [Fact]
    public void WhoeverBeginsWithThePicture_KeepsIt()
    {
        // The last picture is chosen through DeckPictures itself, so it needn't be scrolled into
        // view. The first card is added only after the picker is closed; if that card still set a
        // picture, the deck would no longer have the wanted one.
        open("NewDeck");
        var pictures = showPictures(new Player(game, "mouse"));
        var wanted = pictures.Model![^1].GetOne<ArchetypeComponent>().ArchetypeID;
        game.Find<DeckPictures>().Choose(pictures.Model[^1]);
        game.Input.Press(Key.Escape);
        game.Settle();
        game.Input.Click(game.All<CardControl>().First(static card => card.ActiveAndEnabled));
        Assert.Equal((1, wanted), (model.Deck.TotalCardCount, model.GetCosmeticsArchetypeList(DeckConstants.DECK_BOX_PILE)![0]));
    }

    [Fact]
    public void Keys_BeginAtThePictureThatTheDeckHas()
    {
        // The pictures are opened twice: the first time to give the deck the last one, the second
        // to see where the selection begins. With ten pictures, Current has to be 9, and a mark
        // has to be there to show it.
        var player = new Player(game, "keyboard");
        open("edit");
        var pictures = showPictures(player);
        game.Find<DeckPictures>().Choose(pictures.Model![^1]);
        game.Input.Press(Key.Escape);
        pictures = showPictures(player);
        Assert.Equal((pictures.Model!.Count - 1, true), (pictures.Current, pictures.Marked.Exists()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverLeavesWithChanges_IsAsked(bool closesTheWindow)
    {
        // The deck and its number of cards are taken before the editor opens, so that the last
        // line can tell that the change was dropped.
        var deck = game.Find<DeckSelectView>().Model!.SelectedDeck!;
        var count = DeckUtil.GetMainDeck(deck).Values.Sum();
        open("edit");
        game.Input.Click(rows[0]);
        leave(closesTheWindow);
        Assert.Contains("Save your deck?", game.Texts());
        // Of the buttons with this name, the first keeps the player in the editor and the last
        // leaves without saving. The change is still there after the first, so the second attempt
        // is asked about again.
        game.Input.Click(game.All<Button>("RedButton")[0]);
        game.Settle();
        Assert.Equal(VtrScenes.DeckBuilder, VtrScenesUtil.GetCurrentVtrScene());

        // Escape is used here even where the window was to be closed before, since this time the
        // player has to arrive at the deck selection.
        leave(closesTheWindow: false);
        game.Input.Click(game.All<Button>("RedButton")[^1]);
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        Assert.Equal(count, DeckUtil.GetMainDeck(deck).Values.Sum());
    }

    /// <summary>The server has it by then: they lose nothing.</summary>
    [Fact]
    public void WhoeverGoesOnWithADeckThatIsNotReady_AndLeavesItAsItIs_IsNotAsked()
    {
        open("edit");
        game.Input.Click(rows[0]);
        // Counted after a card was taken out, so the comparison at the end holds only if the
        // smaller deck was what got saved.
        var count = model.Deck.TotalCardCount;
        game.Input.Click(game.Find<Button>("illegal"));
        game.WaitForThreads(() => game.Texts().Contains("Saved, but not ready to play"));
        game.Settle();
        // BlueButton closes the message and stays in the editor, where GreenButton would have gone
        // back.
        game.Input.Click(game.Find<Button>("BlueButton"));
        game.Settle();
        Assert.Equal(VtrScenes.DeckBuilder, VtrScenesUtil.GetCurrentVtrScene());

        leave(closesTheWindow: false);
        // A question would hold the player in the editor, and this wait would not come to its end.
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        Assert.Equal(count, DeckUtil.GetMainDeck(game.Find<DeckSelectView>().Model!.SelectedDeck!).Values.Sum());
    }

    /// <summary>There is nothing to keep yet.</summary>
    [Fact]
    public void NewDeckWithoutCards_IsNotKept()
    {
        // Saving an empty new deck leads straight back without a message, so there is none to wait
        // for. The number of decks before and after shows that none was added.
        var count = Decks.Find().All.Count;
        open("NewDeck");
        game.Input.Click(game.Find<Button>("illegal"));
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        Assert.Equal(count, Decks.Find().All.Count);
    }

    /// <summary>It could never be played, and the deck was ready all the same.</summary>
    [Fact]
    public void WhoeverPutsInACardOfAnotherColor_SeesThatNoPowerGivesThat()
    {
        open("edit");
        var pile = model.InProgressPiles[DeckConstants.GENERAL_PILE];
        // All colours that the deck already has. The card to add must have exactly one colour, and
        // one outside this set: the list pattern passes over cards with none or with two.
        var own = pile.Keys.SelectMany(static card => colorsOf(Archetypes.Find().All[card])).ToHashSet();
        // Without this check, a zero that was there from the start would let the last line pass.
        Assert.DoesNotContain(">0<", power());
        var other = Archetypes.Find().All.Values.First(card => colorsOf(card) is [var color] && !own.Contains(color)).ArchetypeID;
        // The model is handed counts for the whole pile, so the new card goes into a copy that
        // still has all the others.
        model.SetDeckCounts(new Dictionary<ArchetypeID, int>(pile) { [other] = 1 });
        game.Settle();
        Assert.Contains(">0<", power());

        string power() => game.Find<Transform>("shown").Object.GetComponentInChildren<Text>()!.Value;

        static Colors[] colorsOf(ArchetypeComponent card) => [.. card.GetOne<CardCostData>().UniqueColors];
    }

    /// <summary>Ready-made decks are for every way to play, and cards of the third set for all but Expedition.</summary>
    [Theory]
    [InlineData(false, "Expedition")]
    [InlineData(true, "Ruvavo")]
    public void Deck_StaysForExpedition_UntilItHasOtherCards_AndThePlayerStaysOnTheirLadder_UnlessTheyPlayIt(bool isPlayed, string ladder)
    {
        var preferred = Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>();
        var deck = game.Find<DeckSelectView>().Model!.SelectedDeck!.DeckID;
        open("edit");
        // Nothing was changed, so the flag is set by hand to make the button save. The deck is
        // complete, which is why the button is the one named "legal".
        model.Composition.GetOne<OpenDeck>().UnsavedChanges = true;
        game.Settle();
        game.Input.Click(game.Find<Button>("legal"));
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        Assert.Equal(["Ruvavo", "Expedition"], DeckFlavors.Of(Decks.Find().All[deck]));

        // The two cases part here. Played, this deck is the one chosen for Expedition; otherwise
        // that is some other deck which can be played there. Ruvavo is left without a choice, so
        // that nothing chosen there earlier can decide the outcome.
        preferred.SetPreferredDeck("Expedition", isPlayed ? deck : VantrelDecks.GetDecksForFlavor("Expedition").Keys.First(other => other != deck));
        preferred.ClearPreferredDeck("Ruvavo");

        // Players find all their cards there, and read what a new one means.
        open("edit");
        Assert.Equal("Ruvavo", model.Composition.GetOne<DeckFormatData>().DeckFlavor);
        // A card from set 3 takes the deck out of Expedition but leaves it in Ruvavo, which is why
        // the message about Expedition is awaited below.
        var other = Archetypes.Find().All.Values.First(static card => card.GetAttribute(VantrelAttributes.SetNumber).Value == 3).ArchetypeID;
        model.SetDeckCounts(new Dictionary<ArchetypeID, int>(model.InProgressPiles[DeckConstants.GENERAL_PILE]) { [other] = 1 });
        model.Composition.GetOne<OpenDeck>().UnsavedChanges = true;
        game.Settle();
        // The added card may or may not leave the deck ready to play, so both buttons are looked
        // through and the one that is active is pressed.
        game.Input.Click(game.All<Button>("legal").Concat(game.All<Button>("illegal")).First(static button => button.Object.ActiveInHierarchy));
        game.WaitForThreads(() => game.Texts().Any(static text => text.EndsWith("is no longer an Expedition deck.", StringComparison.Ordinal)));
        game.Settle();

        // The pattern matches only where there is exactly one such button; where there is none,
        // the way back needs no press.
        if (game.All<Button>("GreenButton") is [var button])
        {
            game.Input.Click(button);
        }

        waitFor(VtrScenes.DeckBuilderDeckSelect);
        // If the deck was the one played, the player follows it to Ruvavo. If not, they stay on
        // Expedition, where their other deck is still the chosen one, so the next line finds this
        // deck only in the first case.
        Assert.Equal((deck, ladder), (game.Find<DeckSelectView>().Model!.SelectedDeck!.DeckID, Prefs.Instance.PreferredDeckFlavor));
        Assert.Equal(isPlayed, PregameDeckFormatUtil.FindDeckFromPrefs()!.DeckID == deck);
    }

    /// <summary>Wherever it can be played, by whatever rules they have built it.</summary>
    [Fact]
    public void WhoeverSavesADeck_GoesOnWithIt()
    {
        var preferred = Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>();
        // The deck must fit more than one format, and must not yet be the choice for Expedition;
        // otherwise the choices could be right before anything was saved.
        var deck = game.Find<DeckSelectView>().DeckList.Last(static deck => DeckFlavors.Of(deck).Count > 1);
        Assert.NotEqual(deck.DeckID, preferred.GetDeckByFlavor("Expedition"));
        game.Find<DeckSelectView>().HandleDeckButton(deck);
        open("edit");
        model.Composition.GetOne<OpenDeck>().UnsavedChanges = true;
        game.Settle();
        game.Input.Click(game.Find<Button>("legal"));
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        Assert.All(DeckFlavors.Of(deck), flavor => Assert.Equal(deck.DeckID, preferred.GetDeckByFlavor(flavor)));
    }

    /// <summary>Pasted lists can have such cards, and so can decks that are older than their format.</summary>
    [Fact]
    public void CardsThatTheFormatForbids_AreMarked_AndNamed()
    {
        open("NewDeck");
        var cards = Archetypes.Find().All.Values.Where(static card => card.TryGetOne<NameLookup>()?.Name is "Kiln Hound" or "Nocthaven Whisperer");
        // Several cards can share a name, so one is kept for each: the deck gets one Kiln Hound
        // and one Nocthaven Whisperer. ToDictionary then has two different keys.
        model.SetDeckCounts(cards.DistinctBy(static card => card.GetOne<NameLookup>().Name).ToDictionary(static card => card.ArchetypeID, static _ => 1));
        model.Composition.GetOne<OpenDeck>().UnsavedChanges = true;
        game.Settle();
        // The mark is the row's "short" object. Single also fails if Kiln Hound, which the format
        // allows, is marked too.
        Assert.Equal("Nocthaven Whisperer", nameOf(rows.Single(static row => row.Transform.Find("short")!.Object.ActiveSelf)));

        game.Input.Click(game.Find<Button>("illegal"));
        game.WaitForThreads(() => game.Texts().Any(static text => text.Contains("cards from other sets: Nocthaven Whisperer", StringComparison.Ordinal)));
    }

    /// <summary>Nothing is lost when the server doesn't keep the deck.</summary>
    [Fact]
    public void DeckThatIsRefused_StaysAsItIs()
    {
        open("edit");
        game.Input.Click(rows[0]);
        // No card has this ID, so the server refuses the deck. With markDirty off, the unsaved
        // state comes only from the card that was taken out.
        model.SetCosmeticsArchetype(DeckConstants.DECK_BOX_PILE, [new ArchetypeID(Guid.AllBitsSet)], markDirty: false);
        game.Input.Click(game.Find<Button>("illegal"));
        game.WaitForThreads(() => game.Texts().Contains("The deck could not be saved."));
        Assert.Equal((VtrScenes.DeckBuilder, true), (VtrScenesUtil.GetCurrentVtrScene(), model.Composition.GetOne<OpenDeck>().UnsavedChanges));

        // With the unknown picture gone, the same button saves the same deck. The flag may only
        // clear now, which shows that the refusal left the changes in place to be tried again.
        model.SetCosmeticsArchetype(DeckConstants.DECK_BOX_PILE, chosen: null, markDirty: false);
        game.Input.Click(game.Find<Button>("illegal"));
        game.WaitForThreads(() => !model.Composition.GetOne<OpenDeck>().UnsavedChanges);
    }

    /// <summary>For longer than anybody waits for the server. What is asked meanwhile is answered after it.</summary>
    [Fact]
    public void WhileTheLineIsDown_DecksAreStillTried_AndSaved()
    {
        open("edit");
        loseLineFor(() => game.Input.Click(game.Find<Toggle>("tryIt")));
        game.WaitForThreads(() => Finder.FindOrThrow<SampleHandProvider>().Showing);

        game.Input.Click(rows[0]);
        // Counted after the change, so the comparison below shows that the late save neither lost
        // nor brought back a card.
        var count = model.Deck.TotalCardCount;
        loseLineFor(() => game.Input.Click(game.Find<Button>("illegal")));
        game.WaitForThreads(() => !model.Composition.GetOne<OpenDeck>().UnsavedChanges);
        Assert.Equal(count, model.Deck.TotalCardCount);

        // The server is made unreachable before the connection is cut, or the game could be back
        // at once. The press comes only when the game knows that it is reconnecting. Eleven
        // seconds of frames then pass before the server can be reached again; at 60 frames a
        // second that would be 660.
        void loseLineFor(Action press)
        {
            game.Server.SetReachable(false);
            Assert.Single(game.Server.Sessions).Cut();
            game.WaitForThreads(static () => SessionProvider.Find().Reconnecting);
            press();
            game.RunFrames((int)(11 / HeadlessGame.FrameTime));
            game.Server.SetReachable(true);
        }
    }

    [Fact]
    public void PastedList_SaysWhyItIsNoDeck_AndChangesNoFormatWithoutNeed()
    {
        open("NewDeck");
        // Kept from the empty deck, so that it can be compared once a pasted list has brought
        // cards in.
        var picture = model.Composition.GetOne<SelectedAvatarDataComponent>().SelectedAvatarName;
        // The list has two copies of one card in the market, where one is allowed. The player must
        // read that reason, and not the general text for a failed import.
        paste("1 Kiln Hound (Set1 #10)\n---MARKET---\n2 x (Set1 #7)");
        Assert.Contains(game.Texts("Prompts"), static text => text.Contains("in the market: 1 at most.", StringComparison.Ordinal));
        Assert.DoesNotContain(L.LT("deckbuilder.import.failed"), game.Texts());
        game.Input.Press(Key.Return);
        game.Settle();

        var format = model.Composition.GetOne<DeckFormatData>().DeckFlavor!;
        // This makes "Nowhere" a format that the game knows, without rules of its own. The paste
        // that names it brings in its four cards, yet the deck keeps the format it had.
        SessionProvider.Find().DispatchOfflineMessage(new DeckSelectFlavorInfos { Infos = new() { ["Nowhere"] = new() } }, sanitize: false);
        paste("FORMAT:Nowhere\n4 Kiln Hound (Set1 #10)");
        Assert.Equal((format, 4), (model.Composition.GetOne<DeckFormatData>().DeckFlavor, model.Deck.TotalCardCount));
        Assert.NotEqual(picture, model.Composition.GetOne<SelectedAvatarDataComponent>().SelectedAvatarName);

        // Nor where its cards are allowed.
        model.SetDeckCounts(new Dictionary<ArchetypeID, int>());
        paste("FORMAT:Ruvavo\n2 Kiln Hound (Set1 #10)");
        Assert.Equal((format, 2), (model.Composition.GetOne<DeckFormatData>().DeckFlavor, model.Deck.TotalCardCount));

        // Nor for a game that takes no other decks.
        ContextObjectUtil.CreateContextObject(BaseSelectDeck.ContextName).Add(
            new DeckFormatData(format, vantrel.cards.GameModes.Event, deckFormatID: null, allowFormatChange: false));
        // Emptied first, so that the total is that of the pasted list alone: 3. The context object
        // above forbids a change of format, so the list's Ruvavo must be passed over and the deck
        // stay as it was.
        model.SetDeckCounts(new Dictionary<ArchetypeID, int>());
        paste("FORMAT:Ruvavo\n3 Kiln Hound (Set1 #10)");
        Assert.Equal(("Expedition", 3), (model.Composition.GetOne<DeckFormatData>().DeckFlavor, model.Deck.TotalCardCount));

        // The button reads the list from the clipboard, so the text has to be there before the
        // press.
        void paste(string list)
        {
            game.Host.Machine.Clipboard = list;
            game.Input.Click(game.Find<Button>("Import"));
            game.Settle();
        }
    }

    /// <summary>They try the deck, put a hand back, change the deck, and see all of it.</summary>
    [Fact]
    public void FirstHand_AndTheWholeDeck()
    {
        open("edit");
        var hand = Finder.FindOrThrow<SampleHandProvider>();
        // The last sleeve is taken as a card back that can be recognised: all seven cards of the
        // hand must show its picture.
        var back = Archetypes.Find().All.Values.Last(static one => one.GetAttribute(VantrelAttributes.ProductType).Value == ProductTypes.Sleeve);
        model.SetCosmeticsArchetype(DeckConstants.CARD_BACK_PILE, [back.ArchetypeID], markDirty: false);
        game.Input.Click(game.Find<Toggle>("tryIt"));
        game.WaitForThreads(() => hand.Showing);
        Assert.Equal((7, 0), (hand.Archetypes.Count, hand.DiscardedCount));
        Assert.Equal(
            Enumerable.Repeat(back.GetAttribute(VantrelAttributes.CardImage).Value, 7),
            game.All<SampleHandBack>().Select(static shown => shown.Object.GetComponentInChildren<Art>()!.Of));

        game.Input.Click(game.Find<Button>("Another"));
        // Showing alone could still be true for the first hand. Together with one card put back,
        // it can only be the second.
        game.WaitForThreads(() => hand is { Showing: true, DiscardedCount: 1 });
        game.Settle();
        Assert.Contains("1 put back", game.Texts());
        Assert.Contains("Market 0 / 5", game.Texts());

        // There the market has a place of its own.
        game.Input.Click(game.Find<Toggle>("seeAll"));
        game.Settle();
        Assert.DoesNotContain("Market 0 / 5", game.Texts());
        // More than one copy, so that the tile is still there after a press has taken one away.
        var tile = rows.First(row => row.Stack!.Count > 1);

        // There are no other cards to which it could lead.
        game.Input.Click(tile, PointerButton.Right);
        game.Settle();
        Assert.True(game.Find<ZoomedCardController>().IsShowing);
        game.Input.Press(Key.Escape);
        game.Settle();
        // Taken before the press, as the tile's stack changes with the deck. Afterwards the card
        // and the deck are each one short, and the first hand is no longer showing.
        var (card, count, cards) = (tile.Stack!.ActiveArchetypeID, tile.Stack.Count, model.Deck.TotalCardCount);
        game.Input.Click(tile);
        Assert.Equal((count - 1, cards - 1, false), (model.Deck.CardCounts[card], model.Deck.TotalCardCount, hand.Showing));
        game.Settle();
        Assert.False(game.Find<Toggle>("tryIt").Interactable);

        // The arrow leads back to the cards first.
        game.Input.Press(Key.Escape);
        game.Settle();
        Assert.True(game.Find<AvailableCardArea>().ActiveAndEnabled);
    }

    /// <summary>No hand could be drawn of it any more.</summary>
    [Fact]
    public void WhoeverChangesTheDeck_BesideAFirstHand_ComesBackFromIt()
    {
        open("edit");
        game.Input.Click(game.Find<Toggle>("tryIt"));
        game.WaitForThreads(static () => Finder.FindOrThrow<SampleHandProvider>().Showing);
        game.Settle();
        game.Input.Click(rows[0]);
        game.Settle();
        // The same toggle still leads back to the available cards, though the deck has changed.
        // Only after that can it not be pressed again.
        game.Input.Click(game.Find<Toggle>("tryIt"));
        game.Settle();
        Assert.True(game.Find<AvailableCardArea>().ActiveAndEnabled);
        Assert.False(game.Find<Toggle>("tryIt").Interactable);
    }

    /// <summary>A card is enlarged, and one of the deck leads to where it lies among the others.</summary>
    [Fact]
    public void RightButton_ShowsMoreOfACard()
    {
        open("edit");
        var last = rows[^1].Stack!.ActiveArchetypeID;
        // The first right click turns the available cards to the page with this one; a right click
        // there enlarges it. Both steps are needed, since a row leads to its card for as long as
        // that is listed.
        game.Input.Click(rows[^1], PointerButton.Right);
        game.WaitForThreads(() => shown().Any(card => card.Stack!.ActiveArchetypeID == last));

        game.Input.Click(shown().First(), PointerButton.Right);
        game.Settle();
        Assert.True(game.Find<ZoomedCardController>().IsShowing);
        game.Input.Press(Key.Escape);
        game.Settle();

        // Filters may keep it away from them.
        model.Composition.GetOne<TextSearchFilterData>().SearchQuery = "no such card";
        game.Settle();
        game.Input.Click(rows[0], PointerButton.Right);
        game.Settle();
        Assert.True(game.Find<ZoomedCardController>().IsShowing);

        // The cards beside the deck; they come once all cards are read.
        IEnumerable<CardControl> shown() => game.All<CardControl>().Where(card => card.ActiveAndEnabled && !rows.Contains(card));
    }

    [Fact]
    public void MissingCards_AreThereAgain_AfterALookAtThePremiumOnes()
    {
        open("edit");
        var cards = model.Composition.GetOne<CollectionCards>();
        // The second of the owned toggles, pressed three times in all: on for the plain count, off
        // again, and on for the premium count.
        var missing = game.All<OwnedToggle>()[1];
        game.Input.Click(game.Find<Button>("Funnel"));
        press(missing);
        var plain = cards.Items.Count;
        press(missing);
        press(game.Find<PremiumToggle>());
        press(missing);
        var premium = cards.Items.Count;
        press(game.Find<NonPremiumToggle>());
        // With both kinds allowed, the list holds the sum of the two counts: 30 plain and 20
        // premium cards would give 50. The button below then leads back to the plain ones alone.
        Assert.Equal(plain + premium, cards.Items.Count);

        press(game.Find<EventsForCardPremiumFilterState>().Object.GetComponentInChildren<Button>()!);
        Assert.Equal(plain, cards.Items.Count);

        // Settles on both sides of the press: before, so that the control lies where its point is
        // taken, and after, so that the list is filtered when its items are counted.
        void press(Component control)
        {
            game.Settle();
            game.Input.Click(control);
            game.Settle();
        }
    }

    /// <summary>It has no other way to read it.</summary>
    [Fact]
    public void FingerThatStaysOnACard_ReadsIt_AndChoosesNothing()
    {
        open("edit");
        var count = model.Deck.TotalCardCount;
        // Forty frames are long enough to count as staying, first on a row and then on an
        // available card. A short touch would have taken one copy out or put one in.
        game.Input.Touch(game.Input.PointOf(rows[0]), frames: 40);
        game.Input.Touch(game.Input.PointOf(game.All<CardControl>().First(card => card.ActiveAndEnabled && !rows.Contains(card))), frames: 40);
        game.Settle();
        Assert.Equal((count, true), (model.Deck.TotalCardCount, game.Find<ZoomedCardController>().IsShowing));
    }

    /// <summary>Where the mouse finds what else can be done with the card.</summary>
    [Fact]
    public void FingerThatTapsTheEndOfARow_TakesACopyAway()
    {
        open("edit");
        var (count, row) = (model.Deck.TotalCardCount, ScreenPoints.AreaOf(rows[0].Transform));
        // The point is 84 % along the row and halfway up: in a row that begins at 100 and is 200
        // wide, x is 268. The tools aren't showing, so a tap there counts as one on the row.
        game.Input.Touch(row.Min + (row.Size * new Vector2(0.84f, 0.5f)));
        game.Settle();
        Assert.Equal(count - 1, model.Deck.TotalCardCount);
    }

    /// <summary>The mouse finds that as soon as it comes to the row. Just beside the button for it, the row would take one away.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(18)]
    public void FingerThatHasReadACard_GivesTheDeckAnotherCopy(float above)
    {
        open("edit");
        // More than one copy, because the first short touch takes one away and the row must
        // outlive it. That touch must not bring up the tools.
        var (count, row) = (model.Deck.TotalCardCount, rows.First(static row => row.Stack!.Count > 1));
        var tools = row.Transform.Find("tools")!.Object;
        game.Input.Touch(game.Input.PointOf(row));
        Assert.Equal((count - 1, false), (model.Deck.TotalCardCount, tools.ActiveSelf));

        game.Input.Touch(game.Input.PointOf(row), frames: 40);
        var buttons = new List<Button>();
        tools.GetComponentsInChildren(buttons);
        // The long touch has brought up the tools. The last button gives a copy back, so the deck
        // has its first count again, also when the finger lands 18 above the button's point.
        game.Input.Touch(game.Input.PointOf(buttons[^1]) + new Vector2(0, above));
        Assert.Equal((count, true), (model.Deck.TotalCardCount, tools.ActiveSelf));

        game.Input.Touch(game.Input.PointOf(game.Find<AvailableCardArea>()), frames: 40);
        Assert.False(tools.ActiveSelf);
    }

    /// <summary>Nobody can have meant the row that lies there by then.</summary>
    [Fact]
    public void FingerThatHoldsUpTheCardsOfADeck_TakesNoneAway()
    {
        open("edit");
        var (count, devices, place) = (model.Deck.TotalCardCount, game.Host.Devices, game.Input.PointOf(rows[4]));
        devices.Touch(0, TouchPhase.Began, place);

        // The finger moves up in steps of 30, to 0, 30, 60 and 90, with a frame before each, and
        // is lifted at 90. That leaves the list moving on by itself, which the next lines need.
        for (var way = 0; way < 120; way += 30)
        {
            game.RunFrame();
            devices.Touch(0, TouchPhase.Moved, place + new Vector2(0, way));
        }

        devices.Touch(0, TouchPhase.Ended, place + new Vector2(0, 90));
        game.RunFrames(3);
        var list = rows[4].Object.GetComponentInParents<ScrollArea>()!;
        Assert.True(list.IsMoving);

        // This touch stops the list. Lifted at once on the same place, it would otherwise be a tap
        // on whatever row has come there, so the count must not change.
        devices.Touch(0, TouchPhase.Began, place);
        game.RunFrames(2);
        Assert.False(list.IsMoving);
        devices.Touch(0, TouchPhase.Ended, place);
        game.Settle();
        Assert.Equal(count, model.Deck.TotalCardCount);
    }

    /// <summary>A large card would lie over what it comes to.</summary>
    [Theory]
    [InlineData(0, -20)]
    [InlineData(-60, 0)]
    public void FingerThatScrolls_OrDragsACard_HasNoneEnlarged(int aside, int up)
    {
        open("edit");
        var (devices, start, end) = (game.Host.Devices, game.Input.PointOf(rows[2]), game.Input.PointOf(rows[4]));
        devices.Touch(0, TouchPhase.Began, start);
        game.RunFrame();
        // The first case moves 20 along the list and scrolls it; the second moves 60 to the side
        // and drags the card out of it.
        devices.Touch(0, TouchPhase.Moved, start + new Vector2(aside, up));
        game.RunFrame();
        devices.Touch(0, TouchPhase.Moved, end);
        // The finger now rests on another row for as long as it takes to enlarge a card with a
        // finger that hasn't moved. Only its earlier movement can keep the card from coming up.
        game.RunFrames(40);
        Assert.Null(game.Find<VantrelMozContentController>("ScreenZoom").Card);
    }

    [Fact]
    public void HeldCard_WhosePlaceGoesOutOfSight_IsLetGo()
    {
        open("edit");
        var card = game.All<CardControl>().FindLast(card => card.ActiveAndEnabled && !rows.Contains(card))!;
        var (place, devices) = (game.Input.PointOf(card), game.Host.Devices);
        game.Input.MoveMouse(place);
        devices.Press(PointerButton.Left);
        game.RunFrame();
        // A move to the side with the button down begins the drag; the check below makes sure of
        // it before the page is turned.
        devices.MoveMouse(place + new Vector2(-120, 0));
        game.RunFrames(2);
        var drag = model.Composition.GetOne<ArchetypeDragState>();
        Assert.NotNull(drag.DraggingCard);

        var area = game.Find<AvailableCardArea>();
        // The last card of the list brings up another page, so the held card's control is switched
        // off while the button is still down. The drag has to end with it.
        area.PageToSpecificCard(model.Composition.GetOne<CollectionCards>().Items[^1].ActiveArchetypeID);
        game.RunFrame();
        Assert.False(card.ActiveAndEnabled);
        Assert.Null(drag.DraggingCard);
    }

    [Fact]
    public void Escape_TakesBackADrag_BeforeItLeadsAway()
    {
        open("edit");
        var (row, count, devices) = (rows[0], model.Deck.TotalCardCount, game.Host.Devices);
        game.Input.MoveMouse(game.Input.PointOf(row));
        devices.Press(PointerButton.Left);
        game.RunFrame();
        devices.MoveMouse(game.Input.PointOf(game.Find<AvailableCardArea>()));
        game.RunFrames(2);
        var drag = model.Composition.GetOne<ArchetypeDragState>();
        Assert.NotNull(drag.DraggingCard);

        game.Input.Press(Key.Escape);
        Assert.Null(drag.DraggingCard);
        // The button is let go over the available cards, where a drag would have taken the card
        // out. After Escape there is none left to finish, so the count is the same.
        devices.Release(PointerButton.Left);
        game.Settle();
        Assert.Equal(count, model.Deck.TotalCardCount);
        Assert.True(row.ActiveAndEnabled);
    }

    /// <param name="isHeld">Whether the other hand lies on the edge of the screen.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FingerDragsACard_UnderWhichItIsSeen_AndASecondOneTakesNoOther(bool isHeld)
    {
        open("edit");
        var (count, devices, pool) = (model.Deck.TotalCardCount, game.Host.Devices, game.Input.PointOf(game.Find<AvailableCardArea>()));

        if (isHeld)
        {
            // A finger with another number rests in the corner for 40 frames before the drag, so
            // the dragging finger isn't the first one on the screen.
            devices.Touch(9, TouchPhase.Began, new Vector2(2));
            game.RunFrames(40);
        }

        // Both points are read before either finger moves, so the second one begins at its own
        // row.
        Vector2[] starts = [game.Input.PointOf(rows[0]), game.Input.PointOf(rows[1])];

        for (var finger = 0; finger < starts.Length; finger++)
        {
            devices.Touch(finger, TouchPhase.Began, starts[finger]);
            game.RunFrame();
            // Each finger first goes 60 to the side, which begins a drag, and only then to the
            // available cards. The second does so while the first still holds its card.
            devices.Touch(finger, TouchPhase.Moved, starts[finger] - new Vector2(60, 0));
            game.RunFrame();
            devices.Touch(finger, TouchPhase.Moved, pool);
            game.RunFrames(2);
        }

        var dragged = game.Find<DraggingCardRenderer>().Object.GetComponentInChildren<SubscriptionProvider>()!;
        // The card has to be drawn within 5 of the finger, so it follows the touch and not the
        // place of the mouse.
        Assert.True(Vector2.Distance(pool, game.Input.PointOf(dragged)) < 5);

        for (var finger = 0; finger < starts.Length; finger++)
        {
            devices.Touch(finger, TouchPhase.Ended, pool);
            game.RunFrame();
        }

        game.Settle();
        // Both fingers are lifted over the available cards, but only the first held a card: one
        // copy goes, not two.
        Assert.Equal(count - 1, model.Deck.TotalCardCount);

        // The mouse has held nothing.
        Assert.False(Finder.FindOrThrow<CursorController>().Dragging);
    }

    [Theory]
    [InlineData(20, 540)]
    [InlineData(700, 20)]
    public void CardThatIsDraggedOutOfTheDeck_LeavesIt_WhereverItIsLetGo(float x, float y)
    {
        open("edit");
        var count = model.Deck.TotalCardCount;
        // Both points lie close to an edge of the screen. A drop there counts just as one on the
        // available cards does.
        game.Input.Drag(game.Input.PointOf(rows[0]), new Vector2(x, y));
        game.Settle();
        Assert.Equal(count - 1, model.Deck.TotalCardCount);
    }

    [Fact]
    public void CardThatIsDroppedOnTheTabOfAPile_GoesThere()
    {
        open("NewDeck");
        var card = cardOf("Kiln Hound");
        game.Input.Drag(card, game.Find<Toggle>("Market"));
        Assert.Equal((0, 1), (model.Deck.TotalCardCount, model.Market.TotalCardCount));

        // And from one of them to the other.
        game.Input.Click(game.Find<Toggle>("Market"));
        game.Settle();
        game.Input.Drag(rows.Single(), game.Find<Toggle>("Deck"));
        Assert.Equal((1, 0), (model.Deck.TotalCardCount, model.Market.TotalCardCount));
        game.Input.Click(game.Find<Toggle>("Deck"));
        game.Settle();
        game.Input.Drag(rows.Single(), game.Find<Toggle>("Market"));
        Assert.Equal((0, 1), (model.Deck.TotalCardCount, model.Market.TotalCardCount));
    }

    /// <summary>The market has other cards than the deck.</summary>
    [Fact]
    public void CardThatCantGoToTheOtherPile_StaysWhereItIs_AndPlayersReadWhy()
    {
        open("NewDeck");
        var card = cardOf("Kiln Hound");
        // Two copies, since a single one may go over, as
        // CardThatIsDroppedOnTheTabOfAPile_GoesThere shows. The refusal must leave both where they
        // were and appear on screen word for word.
        game.Input.Click(card);
        game.Input.Click(card);
        game.Settle();
        game.Input.Drag(rows.Single(), game.Find<Toggle>("Market"));
        game.Settle();
        Assert.Equal((2, 0), (model.Deck.TotalCardCount, model.Market.TotalCardCount));
        Assert.Contains(game.Texts(), text => text == model.Refusal);
    }

    [Fact]
    public void Deck_CanBeBuiltByKeysAlone()
    {
        open("NewDeck");
        game.Find<AvailableCardArea>().GoToFirst();
        // From the first card to the one on its right, which is taken twice, then down to another
        // that is taken once. Hence the counts 2 and 1, sorted because the order of the rows isn't
        // at issue.
        press(Key.RightArrow, Key.Return, Key.Return, Key.DownArrow, Key.Return);
        Assert.Equal([2, 1], rows.Select(static row => row.Stack!.Count).Order().Reverse());

        // To the next page and back, and over to the deck.
        var first = selected();
        press(Key.PageDown);
        Assert.NotEqual(first, selected());
        press(Key.PageUp);
        Assert.Equal(first, selected());
        // Delete takes a copy away from among the available cards, so three become two. After Tab
        // the selection is on a row, where Return takes one out, and the second Tab comes back to
        // the card that was left.
        press(Key.Delete);
        Assert.Equal(2, model.Deck.TotalCardCount);
        press(Key.Tab);
        Assert.Contains(rows, static row => row.Object.GetComponent<Button>()!.IsSelected);
        press(Key.Return, Key.Tab);
        Assert.Equal((1, first), (model.Deck.TotalCardCount, selected()));

        // The same goes for the market while that is shown.
        model.Composition.GetOne<DeckAndSideboardCards>().ArchetypeSource = ArchetypeSourceData.Sources.Market;
        press(Key.Return);
        Assert.Equal((1, 1), (model.Deck.TotalCardCount, model.Market.TotalCardCount));
        press(Key.Delete);
        Assert.Equal((1, 0), (model.Deck.TotalCardCount, model.Market.TotalCardCount));

        // Gives null where no card is selected, so a lost selection shows up as a failed
        // comparison and not as an exception.
        string? selected() =>
            game.All<CardControl>().Find(static card => card.Object.GetComponent<Button>()!.IsSelected) is var card && card.Exists() ? nameOf(card) : null;

        void press(params Key[] keys)
        {
            foreach (var key in keys)
            {
                game.Input.Press(key);
                game.Settle();
            }
        }
    }

    [Theory]
    [InlineData(Key.Delete)]
    [InlineData(Key.Return)]
    public void WhoeverPressesOnceTooOften_LeavesTheNextCardInTheDeck(Key key)
    {
        open("edit");
        game.Find<AvailableCardArea>().GoToFirst();
        game.Input.Press(Key.RightArrow);
        game.Input.Press(Key.Tab);
        var row = rows.Single(static row => row.Object.GetComponent<Button>()!.IsSelected);
        // The copies are read before the first press, as the loop below takes them away.
        var (count, copies) = (model.Deck.TotalCardCount, row.Stack!.Count);

        // One press more than there are copies: with three there are four. They follow each other
        // within a few frames, so the last comes just after the row has gone and must not take a
        // copy of the next card.
        for (var press = 0; press <= copies; press++)
        {
            game.Host.Devices.Press(key);
            game.RunFrames(2);
            game.Host.Devices.Release(key);
            game.RunFrames(2);
        }

        Assert.Equal(count - copies, model.Deck.TotalCardCount);
    }

    /// <summary>They go from one to the next, and mean both.</summary>
    [Fact]
    public void WhoeverClicksOnTwoCards_TakesBothOutOfTheDeck()
    {
        open("edit");
        var count = model.Deck.TotalCardCount;
        // Rows with one copy, so that each press removes a row and moves those below. The places
        // are read beforehand and used from top to bottom, so the second is pressed after its row
        // may have moved.
        Vector2[] places = [.. rows.Where(static row => row.Stack!.Count == 1).Take(2).Select(row => game.Input.PointOf(row.GetComponentOrThrow<Button>()))];

        // What lies below the first to go moves up.
        foreach (var place in places.OrderByDescending(static place => place.Y))
        {
            game.Host.Devices.MoveMouse(place);
            game.RunFrames(4);
            game.Host.Devices.Press(PointerButton.Left);
            game.RunFrames(2);
            game.Host.Devices.Release(PointerButton.Left);
            game.RunFrames(2);
        }

        Assert.Equal(count - 2, model.Deck.TotalCardCount);
    }

    /// <summary>
    /// Takes the name of a button at the deck selection: "NewDeck" for an empty deck, "edit" for
    /// the selected one. It returns only when the editor can be used.
    /// </summary>
    private void open(string button)
    {
        game.Input.Click(game.Find<Button>(button));
        waitForCards();
    }

    private void waitForCards()
    {
        waitFor(VtrScenes.DeckBuilder);

        // On a busy machine the cards may still be on their way.
        game.WaitForThreads(() => game.Find<CardIndex>().IsReady);
        game.Settle();
    }

    /// <summary>
    /// Only asks to leave. It doesn't wait for the deck selection, because a question may come up
    /// first; callers who expect to get away call waitFor next.
    /// </summary>
    private void leave(bool closesTheWindow)
    {
        if (closesTheWindow)
        {
            game.Host.RequestQuit();
        }
        else
        {
            game.Input.Press(Key.Escape);
        }

        game.Settle();
    }

    /// <summary>
    /// Turns the pages from the one that is shown until the card is found. The card must be on one
    /// of them, as nothing else ends the loop. Settle comes first in each round, so that the new
    /// page's cards are in place before their names are read.
    /// </summary>
    private CardControl cardOf(string name)
    {
        for (var area = game.Find<AvailableCardArea>(); ; area.IncrementListOnClick())
        {
            game.Settle();

            if (game.All<CardControl>().Find(card => card.ActiveAndEnabled && nameOf(card) == name) is var found && found.Exists())
            {
                return found;
            }
        }
    }

    /// <summary>
    /// Null for a control that has no stack, so such cards simply don't match a name.
    /// </summary>
    private static string? nameOf(CardControl card) => card.Stack?.RenderComposition.GetOne<NameLookup>().Name;

    /// <summary>
    /// Waits until the game is staying at the scene and then until that is at rest, so that
    /// controls can be pressed when it returns.
    /// </summary>
    private void waitFor(VtrScenes scene)
    {
        game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(scene));
        game.Settle();
    }

    /// <summary>
    /// Opens the pictures with the player's own device and waits until one is active. The grid is
    /// found from that picture upwards, and gives callers its Model, its Current and its Marked. It
    /// must be called again after the pictures were closed.
    /// </summary>
    private ScrollGrid showPictures(Player player)
    {
        player.Use(game.Find<Button>("ChangePicture"));
        game.RunUntil(() => game.All<AutoSelectDeckImageIfAble>().Exists(static picture => picture.ActiveAndEnabled));
        game.RunFrames(20);
        return game.All<AutoSelectDeckImageIfAble>().First(static picture => picture.ActiveAndEnabled).Object.GetComponentInParents<ScrollGrid>()!;
    }
}
