/*
 * Operates the card list with keyboard, mouse and gamepad and checks which cards are found,
 * marked, in sight or enlarged. The constructor loads texts and scene and waits until the browser
 * is ready, so each test begins with the whole list, English words and a game of its own.
 * CardBrowser tells how many cards match, ScrollGrid which one is current, and the CardCell
 * objects what is shown at the moment. Cells are reused while scrolling, so tests go by their
 * Index and by whether they are active.
 */
using vantrel.cards.archetypes;
using vantrel.cards.face;
using vantrel.collection;
using vantrel.decks.formats;
using vrk.core.archetypes;
using vrk.core.input.contexts;
using vrk.core.settings.config;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.collection;

/// <summary>The screen with a thousand made-up cards.</summary>
public sealed class CardBrowserTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly CardBrowser browser;
    private readonly ScrollGrid grid;

    public CardBrowserTests()
    {
        // The texts come before the scene, as the searches expect English words on the cards.
        addTexts("en_US");
        game.Engine.Scenes.Load("test/CardList");
        game.RunFrame();
        browser = game.Find<CardBrowser>();
        grid = game.Find<ScrollGrid>();
        game.WaitForThreads(() => browser.IsReady);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Letter case and accents make no difference, each word may be cut short, and all have to be on the card.</summary>
    [Theory]
    [InlineData("ASHEN courser 12", 11)]
    [InlineData("cöur", 143)]
    [InlineData("site", 143)]
    [InlineData("flying mystic", 286)]
    [InlineData("legendary unit", 143)]
    [InlineData("ourser", 0)]
    [InlineData("site flying", 0)]
    public void Search_FindsCardsByTheirWords(string query, int count)
    {
        // Without the click the field has no focus and the typed text goes elsewhere. As for the
        // cases, a word may lose its end but not its beginning: "courser" is found, "ourser"
        // isn't. "site" and "flying" both occur, but on no card together.
        game.Input.Click(game.Find<InputField>());
        game.Input.Type(query);

        Assert.Equal(count, browser.Count);
        // Checked both ways: the message is there if nothing was found, and absent otherwise.
        Assert.Equal(count == 0, game.Texts().Contains("Nothing found"));

        game.Input.Press(Key.Escape);
        Assert.Equal(1_000, browser.Count);
    }

    /// <summary>A pointer that was left lying over a card marks none while the player writes.</summary>
    [Fact]
    public void OnlyAPointerInUse_MarksACard()
    {
        game.Input.Click(game.Find<InputField>());
        // The place is remembered so that the pointer can later be moved from there by a single
        // step, which has to be enough to mark a card again.
        var place = game.Input.PointOf(game.All<CardCell>()[1]);
        game.Input.MoveMouse(place);
        Assert.Contains(game.All<CardCell>(), static cell => cell.Selected);

        game.Input.Type("site");
        Assert.DoesNotContain(game.All<CardCell>(), static cell => cell.Selected);

        game.Input.MoveMouse(place + Vector2.One);
        Assert.Contains(game.All<CardCell>(), static cell => cell.Selected);
    }

    [Theory]
    [InlineData("clear")]
    [InlineData("button")]
    [InlineData("keys")]
    public void SearchThatFindsNothing_LeadsToTheNextOne(string way)
    {
        game.Input.Click(game.Find<InputField>());
        game.Input.Type("nothing like it");
        Assert.Equal(0, browser.Count);

        // With keys, the down arrow has to lead from the field to something that Return presses.
        // The other two ways are names of buttons in the scene.
        if (way == "keys")
        {
            game.Input.Press(Key.DownArrow);
            game.Input.Press(Key.Return);
        }
        else
        {
            game.Input.Click(game.Find<Button>(way));
        }

        Assert.Equal(1_000, browser.Count);

        // Typed without another click: each way has to leave the search empty and the focus in it,
        // or these letters wouldn't find their 143 cards.
        game.Input.Type("site");
        Assert.Equal(143, browser.Count);
    }

    /// <summary>Enter leads from the search to the first card found, and from there into the list or to the card itself.</summary>
    [Fact]
    public void EnterInTheSearch_LeadsToTheFirstCardFound()
    {
        game.Input.Click(game.Find<InputField>());
        game.Input.Type("no such");
        // There is no card to go to, so the focus has to stay in the field. Otherwise the next
        // keys couldn't select the old words and write over them.
        game.Input.Press(Key.Return);
        game.Input.Press(Key.Control, Key.A);
        game.Input.Type("site");
        game.Input.Press(Key.Return);
        var first = game.All<CardCell>().Single(static cell => cell.Selected);
        // The index counts within the cards found, not within all thousand. The 143 shows that the
        // old words were replaced and not added to.
        Assert.Equal((0, 143), (first.Index, browser.Count));
        Assert.False(game.Find<EnlargedCard>().ActiveAndEnabled);

        game.Input.Press(Key.RightArrow);
        game.Input.Press(Key.Return);
        Assert.True(game.Find<EnlargedCard>().ActiveAndEnabled);
        Assert.Equal(1, grid.Current);
    }

    /// <summary>However far the player goes, the same few objects show the cards.</summary>
    [Fact]
    public void Scrolling_UsesTheSameObjects()
    {
        var cells = game.All<CardCell>();
        var first = cells.Min(static cell => cell.Index);
        Assert.Equal(0, first);

        game.Input.Press(Key.End);

        // Compared as sets, because the order in which the cells are found doesn't matter, only
        // that none was added or lost.
        Assert.Equal(cells.ToHashSet(), game.All<CardCell>().ToHashSet());
        // Cells that are switched off may still carry an index from before, so only active ones
        // count. The last of a thousand cards is 999.
        Assert.Equal(999, cells.Where(static cell => cell.ActiveAndEnabled).Max(static cell => cell.Index));

        game.Input.MoveMouse(1500, 300);
        game.Input.Press(Key.Home);
        game.Input.Press(Key.DownArrow);
        game.Input.Press(Key.RightArrow);
        // After Home, the down arrow marks card 0 instead of going on a row, and the right arrow
        // leads to 1. Single also demands that no second card is marked.
        Assert.Equal(1, cells.Single(static cell => cell.Selected).Index);
    }

    /// <summary>A screen on which nothing happens costs nothing, once the cards in it and around it are drawn.</summary>
    [Fact]
    public void UnchangedList_IsNotDrawnAgain()
    {
        var faces = game.All<CardCell>().Where(static cell => cell.ActiveAndEnabled).Select(static cell => cell.Object.GetComponentInChildren<Still>()!).ToList();
        game.Host.Screen.IsWatched = true;
        // Faces become ready on other threads, and each one changes the picture. The version is
        // read only after that, or a late face would look like needless drawing.
        game.WaitForThreads(() => faces.TrueForAll(static face => face.IsReady));
        game.RunFrames(2);
        var version = game.Engine.Drawing.Version;

        game.RunFrames(30);
        Assert.Equal(version, game.Engine.Drawing.Version);
    }

    /// <summary>Two pages on, all that is in sight is shown, and a click takes the card under the pointer.</summary>
    [Fact]
    public void Click_EnlargesTheCardThatIsThere()
    {
        game.Input.Press(Key.PageDown);
        game.Input.Press(Key.PageDown);
        // Cells just outside the window are active as well. The limits for Y keep to one that the
        // click can surely reach.
        var cell = game.All<CardCell>().First(cell => cell.ActiveAndEnabled && game.Input.PointOf(cell).Y is > 200 and < 700);

        game.Input.Click(cell);

        Assert.Equal(cell.Index, grid.Current);
        // The enlarged card is a CardCell too. What sets it apart from those in the list is an
        // input context on a layer above 0.
        var enlarged = game.All<CardCell>().Single(static cell => cell.Object.GetComponentInParents<CreateInputContext>()!.Layer > 0);
        Assert.Same(cell.Data, enlarged.Data);

        // Two steps to the right and one to the left make one in all. The arrows move the grid's
        // current card while the enlarged one stays open and takes over its data.
        game.Input.Press(Key.RightArrow);
        game.Input.Press(Key.RightArrow);
        game.Input.Press(Key.LeftArrow);
        Assert.Equal(cell.Index + 1, grid.Current);
        Assert.Same(grid.GetComponent<ItemList>()!.Data[grid.Current], enlarged.Data);

        game.Input.Press(Key.Escape);
        Assert.False(enlarged.ActiveAndEnabled);
    }

    [Fact]
    public void EnlargedCard_TellsIfExpeditionsForbidIt()
    {
        const string note = "Not for Expedition decks";
        var allowed = game.All<CardCell>().Single(static cell => cell is { ActiveAndEnabled: true, Index: 1 }).Object.GetComponentInChildren<SubscriptionProvider>()!;
        // Allows only the card at index 1, so that the one at 0 is forbidden and a single step to
        // the right leads from one case to the other.
        ArchetypeUtil.DeckFormatArchetypes[PregameDeckFormatUtil.ExpeditionDeckFormatID] = [allowed.Data!.GetOne<ArchetypeComponent>().ArchetypeID];
        Assert.DoesNotContain(note, game.Texts());

        game.Input.Click(game.All<CardCell>().Single(static cell => cell is { ActiveAndEnabled: true, Index: 0 }));
        Assert.Contains(note, game.Texts());

        game.Input.Press(Key.RightArrow);
        Assert.DoesNotContain(note, game.Texts());
    }

    /// <summary>Whoever clicks twice wants to see the card, and whoever clicks twice on that wants it gone.</summary>
    [Fact]
    public void DoubleClick_DoesNoMoreThanAClick()
    {
        // Both double clicks go to this same place. By the second one the enlarged card is open
        // there and takes the clicks.
        var place = game.Input.PointOf(game.All<CardCell>().First(cell => cell.ActiveAndEnabled));
        doubleClick();
        Assert.True(game.Find<EnlargedCard>().ActiveAndEnabled);

        // Time has to pass, so that the next presses aren't taken as part of the first double
        // click.
        game.RunFrames(20);
        doubleClick();
        Assert.False(game.Find<EnlargedCard>().ActiveAndEnabled);

        // Moves the devices directly to have each frame in hand: two frames pressed and two
        // released, twice, so that both clicks fall within eight frames.
        void doubleClick()
        {
            game.Host.Devices.MoveMouse(place);

            for (var i = 0; i < 2; i++)
            {
                game.Host.Devices.Press(PointerButton.Left);
                game.RunFrames(2);
                game.Host.Devices.Release(PointerButton.Left);
                game.RunFrames(2);
            }
        }
    }

    /// <summary>Dragging takes the cards along and opens none.</summary>
    [Fact]
    public void Drag_ScrollsCardsAndBar()
    {
        game.Input.Drag(new Vector2(900, 200), new Vector2(900, 800));
        Assert.False(game.Find<EnlargedCard>().ActiveAndEnabled);
        // Y grows upwards, so dragging from 200 to 800 pushes the cards up and brings later ones
        // into sight, but fewer than 20 go by.
        Assert.True(firstInSight() is > 0 and < 20, $"{firstInSight()}");

        var bar = game.Find<ScrollBar>();
        game.Input.Drag(bar.Handle!, bar);
        // The handle was pulled to the middle of the bar, which is about card 500 of a thousand.
        Assert.InRange(firstInSight(), 450, 550);

        // A few pixels beside it are near enough.
        game.Input.Drag(game.Input.PointOf(bar) + new Vector2(-10, 0), game.Input.PointOf(bar) + new Vector2(-10, -200));
        Assert.InRange(firstInSight(), 600, 800);
    }

    /// <summary>A narrower window has fewer cards in a row.</summary>
    [Fact]
    public void Resize_KeepsInSightWhatWasThere()
    {
        for (var i = 0; i < 20; i++)
        {
            game.Input.Press(Key.PageDown);
        }

        // Each of the 20 pages moves the list on by 10 cards.
        Assert.Equal(200, firstInSight());
        game.Host.Screen.Size = new Vector2(1024, 768);
        game.Settle();
        Assert.Equal(200, firstInSight());
    }

    [Fact]
    public void Gamepad_LeafsWalksAndOpens()
    {
        game.Input.Press(GamepadButton.RightShoulder);
        game.Input.Press(GamepadButton.Down);
        game.Input.Press(GamepadButton.Right);
        // The shoulder button only leafs on. Down and right then walk from what is in sight there,
        // and not from the beginning of the list.
        Assert.Equal(16, grid.Current);

        game.Input.Press(GamepadButton.South);
        Assert.True(game.Find<EnlargedCard>().ActiveAndEnabled);
        game.Input.Press(GamepadButton.East);
        Assert.False(game.Find<EnlargedCard>().ActiveAndEnabled);
        game.Input.Press(GamepadButton.Down);
        // The enlarged card was closed at 16, and walking goes on from there: one row of five
        // cards down is 21.
        Assert.Equal(21, grid.Current);
    }

    /// <summary>
    /// Y grows upwards, so a cell whose point is at or above the window's height has left at the
    /// top. Min throws if no cell is left.
    /// </summary>
    private int firstInSight() =>
        game.All<CardCell>().Where(cell => cell.ActiveAndEnabled && game.Input.PointOf(cell).Y < game.Engine.Drawing.ScreenSize.Y).Min(static cell => cell.Index);

    /// <summary>With the language, cards change their texts and their places, and are found by other words.</summary>
    [Fact]
    public void NewLanguage_ChangesCardsAndSearch()
    {
        game.Input.Press(Key.PageDown);
        addTexts("ru_RU");
        // One frame lets the browser notice the new texts. Otherwise the wait could end at once,
        // with the state of the old language.
        game.RunFrame();
        game.WaitForThreads(() => browser.IsReady);
        game.Settle();

        // The letter compared with is the first of the Cyrillic block in Unicode. One letter after
        // it is enough for each name, so digits and spaces don't matter.
        Assert.All(game.All<NameRenderer>().Where(static name => name.ActiveAndEnabled), static name => Assert.Contains(name.GetComponent<Text>()!.Value, static letter => letter > 'Ѐ'));
        game.Input.Click(game.Find<InputField>());
        game.Input.Type("ГОРЕ");
        Assert.Equal(0, browser.Count);
        // Setting the text replaces what was typed, and has to search just as typing does. The
        // word is again only the beginning of one.
        game.Find<InputField>().Text = "висельн";
        Assert.Equal(143, browser.Count);
    }

    /// <summary>
    /// The localizer is shared by everything in the process. A second call puts the new language's
    /// texts in place of those with the same keys.
    /// </summary>
    private static void addTexts(string language)
    {
        L.Localizer.SetPairs(new ConfigFile(Path.Combine(Repository.Content, "texts", language, "samples.txt")));
        L.Localizer.SetPairs(new ConfigFile(Path.Combine(Repository.Content, "texts", language, "collection.txt")));
    }
}
