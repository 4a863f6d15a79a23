using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.collection.sources;
using vantrel.collection.zoom;
using vantrel.decks.edit.controls;
using vantrel.decks.edit.filters;
using vantrel.decks.formats;
using vrk.core.input.modules;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.collection;

/// <summary>The screen with the cards of somebody who has all of them, premium ones too.</summary>
public sealed class CollectionTests : IDisposable
{
    private readonly SignedInGame game = new("full-collection", "Collection");
    private readonly CollectionViewProvider view;
    private readonly ScrollGrid grid;
    private readonly int all;

    public CollectionTests()
    {
        view = game.Find<CollectionViewProvider>();
        grid = game.Find<ScrollGrid>("Cards");
        game.WaitForThreads(() => view.IsReady);
        game.Settle();
        all = view.Shown.Count;
    }

    public void Dispose() => game.Dispose();

    /// <summary>Whatever is typed is a search, as long as nothing else has the word.</summary>
    [Fact]
    public void Typing_FindsCards_FromWhereverThePlayerIs()
    {
        game.Input.Type("kiln ho");
        game.RunFrames(10);
        Assert.Equal(["Kiln Hound", "Kiln Hound"], view.Shown.Select(nameOf));

        game.Input.Press(Key.Control, Key.A);
        game.Input.Type("no such card");
        game.RunFrames(10);
        Assert.Contains("Nothing found", game.Texts());
        game.Input.Click(game.Find<Button>("nothing"));
        game.RunFrames(15);
        Assert.Equal((all, ""), (view.Shown.Count, game.Find<InputField>().Text));
    }

    /// <summary>Whoever has looked at something else meanwhile goes on with what they have written.</summary>
    [Fact]
    public void Search_GoesOnWithAnotherWord()
    {
        game.Input.Type("kiln");
        EventSystem.Current!.Select(null);
        game.Input.Type(" ");
        game.Input.Type("ho");
        Assert.Equal("kiln ho", game.Find<InputField>().Text);
    }

    /// <summary>What they write shows from its first letter, though the input method has still to hand it over.</summary>
    [Fact]
    public void Search_ShowsWhatIsBeingComposed()
    {
        game.Host.Devices.Compose(new Composition("ni", 2, 0));
        game.Settle();
        Assert.Equal("ni", game.Find<InputField>().Label!.Value);
    }

    /// <summary>Something else may have searched for them, such as the button that finds what is new.</summary>
    [Fact]
    public void Gamepad_ClearsTheSearch()
    {
        game.Find<CardSearchInput>().Model!.SearchQuery = "kiln ho";
        game.RunFrames(10);
        new Player(game, "gamepad").Use(game.Find<Button>("Clear"));
        game.RunFrames(10);
        Assert.Equal((all, ""), (view.Shown.Count, game.Find<InputField>().Text));
    }

    /// <summary>Enter leads from the search to the first card found, and from there to the card itself.</summary>
    [Fact]
    public void EnterInTheSearch_LeadsToTheFirstCardFound()
    {
        game.Input.Type("spell");
        game.Input.Press(Key.Return);
        Assert.Equal(0, game.All<CardCell>().Single(static cell => cell.Selected).Index);

        game.Input.Press(Key.RightArrow);
        game.Input.Press(Key.Return);
        game.RunFrames(5);
        Assert.Equal(nameOf(view.Shown[1]), enlarged);

        game.Input.Press(Key.RightArrow);
        game.Input.Press(Key.RightArrow);
        game.Input.Press(Key.LeftArrow);
        Assert.Equal((nameOf(view.Shown[2]), 2), (enlarged, grid.Current));
        game.Input.Press(Key.Escape);
        game.RunFrames(10);
        Assert.Null(enlarged);

        // What is typed there is another search.
        game.Input.Type("her");
        game.Input.Type("on");
        Assert.Equal("heron", game.Find<InputField>().Text);
    }

    [Fact]
    public void Buttons_KeepCardsAway_AndShowWhatIsChosen()
    {
        game.Input.Click(game.All<CostButton>().Single(static button => button is { ButtonValue: 7, ActiveAndEnabled: true }));
        var dear = view.Shown.Count;
        Assert.InRange(dear, 1, all / 4);

        game.Input.Click(game.Find<Button>("Funnel"));
        game.RunFrames(10);
        game.Input.Click(game.All<RarityButton>().Single(static button => button.ButtonValue == vantrel.cards.Rarities.Legendary));
        Assert.InRange(view.Shown.Count, 1, dear - 1);
        game.Input.Press(Key.Escape);
        Assert.True(game.Find<Panel>("isFiltering").ActiveAndEnabled);

        // A set alone, and all of them again.
        game.Input.Click(game.All<ColorFilterButton>()[0]);
        var set = game.All<SetTile>().First(static tile => tile.ActiveAndEnabled);
        game.Input.Click(set);
        Assert.Single(filters.GetOne<SetFilterData>().SelectedValues);
        game.Input.Click(set);
        Assert.Empty(filters.GetOne<SetFilterData>().SelectedValues);
    }

    /// <summary>A pointer that was left lying over a card marks none while the player writes.</summary>
    [Fact]
    public void OnlyAPointerInUse_MarksACard()
    {
        game.Input.Click(game.Find<InputField>());
        var place = game.Input.PointOf(game.All<CardCell>()[1]);
        game.Input.MoveMouse(place);
        Assert.Contains(game.All<CardCell>(), static cell => cell.Selected);

        game.Input.Type("site");
        Assert.DoesNotContain(game.All<CardCell>(), static cell => cell.Selected);

        game.Input.MoveMouse(place + Vector2.One);
        Assert.Contains(game.All<CardCell>(), static cell => cell.Selected);
    }

    /// <summary>However far the player goes, the same few objects show the cards.</summary>
    [Fact]
    public void Scrolling_UsesTheSameObjects()
    {
        var cells = game.All<CardCell>();
        var first = cells.Min(static cell => cell.Index);
        Assert.Equal(0, first);

        game.Input.Press(Key.End);

        Assert.Equal(cells.ToHashSet(), game.All<CardCell>().ToHashSet());
        Assert.Equal(all - 1, cells.Where(static cell => cell.ActiveAndEnabled).Max(static cell => cell.Index));

        game.Input.MoveMouse(1500, 300);
        game.Input.Press(Key.Home);
        game.Input.Press(Key.DownArrow);
        game.Input.Press(Key.RightArrow);
        Assert.Equal(1, cells.Single(static cell => cell.Selected).Index);
    }

    /// <summary>A screen on which nothing happens costs nothing, once the cards in it and around it are drawn.</summary>
    [Fact]
    public void UnchangedList_IsNotDrawnAgain()
    {
        var faces = game.All<CardCell>()
            .Where(static cell => cell.ActiveAndEnabled)
            .Select(static cell => cell.Object.GetComponentInChildren<Still>()!)
            .ToList();
        game.Host.Screen.IsWatched = true;
        game.WaitForThreads(() => faces.TrueForAll(static face => face.IsReady));
        var (version, atRest) = (0, 0);
        game.WaitForThreads(
            () => (atRest = version == (version = game.Engine.Drawing.Version) ? atRest + 1 : 0) == 30, what: "30 frames of which none is drawn");
    }

    [Theory]
    [InlineData("kiln hound", false)]
    [InlineData("gate of cindral", true)]
    public void EnlargedCard_TellsIfExpeditionsForbidIt(string card, bool isForbidden)
    {
        game.Input.Type(card);
        game.Input.Press(Key.Return);
        game.Input.Press(Key.Return);
        game.RunFrames(5);
        Assert.Equal(card, enlarged, ignoreCase: true);
        Assert.Equal(isForbidden, game.Texts().Contains("Not for Expedition decks"));
    }

    /// <summary>Whoever clicks twice wants to see the card, and whoever clicks twice on that wants it gone.</summary>
    [Fact]
    public void DoubleClick_DoesNoMoreThanAClick()
    {
        var place = game.Input.PointOf(game.All<CardCell>().First(cell => cell.ActiveAndEnabled));
        doubleClick();
        game.RunFrames(10);
        Assert.NotNull(enlarged);

        game.RunFrames(20);
        doubleClick();
        game.RunFrames(10);
        Assert.Null(enlarged);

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
        game.RunFrames(10);
        Assert.Null(enlarged);
        Assert.True(firstInSight() is > 0 and < 40, $"{firstInSight()}");

        var bar = grid.Object.GetComponentInChildren<ScrollBar>()!;
        game.Input.Drag(bar.Handle!, bar);
        Assert.InRange(firstInSight(), all * 4 / 10, all * 6 / 10);

        // A few pixels beside it are near enough.
        game.Input.Drag(game.Input.PointOf(bar) + new Vector2(-10, 0), game.Input.PointOf(bar) + new Vector2(-10, -200));
        Assert.InRange(firstInSight(), all * 6 / 10, all * 9 / 10);
    }

    /// <summary>A narrower window has fewer cards in a row.</summary>
    [Fact]
    public void Resize_KeepsInSightWhatWasThere()
    {
        for (var i = 0; i < 4; i++)
        {
            game.Input.Press(Key.PageDown);
        }

        var first = firstInSight();
        Assert.True(first > 20, $"{first}");
        game.Host.Screen.Size = new Vector2(1024, 768);
        game.Settle();
        Assert.InRange(first - firstInSight(), 0, 4);
    }

    [Fact]
    public void Gamepad_LeafsWalksAndOpens()
    {
        // The game asks whether to use it.
        game.Input.Press(GamepadButton.Start);
        game.RunFrames(20);
        game.Input.Press(GamepadButton.South);
        game.RunFrames(20);
        game.Input.Press(GamepadButton.RightShoulder);
        game.Input.Press(GamepadButton.Down);
        game.Input.Press(GamepadButton.Right);
        Assert.Equal(16, grid.Current);

        game.Input.Press(GamepadButton.South);
        game.RunFrames(10);
        Assert.NotNull(enlarged);
        game.Input.Press(GamepadButton.Down);
        Assert.NotNull(EventSystem.Current.GetSelected<SetLinkButton>());
        game.Input.Press(GamepadButton.East);
        game.RunFrames(10);
        Assert.Null(enlarged);
        game.Input.Press(GamepadButton.Down);
        Assert.Equal(21, grid.Current);
    }

    /// <summary>With other texts, cards are found by other words.</summary>
    [Fact]
    public void NewTexts_ChangeTheSearch()
    {
        L.Localizer.SetPairs(new Dictionary<string, string> { [view.Shown.First(static card => nameOf(card) == "Kiln Hound")
            .GetAttribute(VantrelAttributes.Name).Value!.ID] = "Köter" });
        game.RunFrame();
        game.WaitForThreads(() => view.IsReady);
        game.Input.Type("kot");
        game.RunFrames(10);
        Assert.Equal(["Köter", "Köter"], view.Shown.Select(nameOf));
    }

    private int firstInSight() =>
        game.All<CardCell>().Where(cell => cell.ActiveAndEnabled && game.Input.PointOf(cell).Y < game.Engine.Drawing.ScreenSize.Y)
            .Min(static cell => cell.Index);

    private static DataComposition filters => Finder.FindOrThrow<CollectionViewProvider>().GetComponent<SubscriptionProvider>()!.Data!;

    private string? enlarged => game.All<ZoomedCardPromptBehaviour>() is [var open] ? open.Prompt!.PromptData.GetOne<NameLookup>().Name : null;

    private static string? nameOf(vrk.core.archetypes.ArchetypeComponent card) => card.GetOne<NameLookup>().Name;
}
