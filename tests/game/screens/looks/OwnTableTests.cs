/*
 * Plays through the table on which players choose the looks of their account or of one deck, and
 * checks what is kept, discarded and shown. open leads to the account's table from the profile and
 * openForDeck to the deck's from the deck builder, each to one tab. A test then tries looks by
 * clicking, reads the controller through IsDifferent, IsInUse, FindShown and ValidateSave, and
 * ends with "Take" to save or "Back" to leave. After "Back" with something unsaved, "RedButton"
 * confirms that it may be lost.
 */
using vantrel.cards.archetypes;
using vantrel.looks.customizer;
using vantrel.match.totems.preview;
using vantrel.navigation;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.engine.ui;

namespace vantrel.tests.looks;

/// <summary>What players only look at on their table.</summary>
public sealed class OwnTableTests : IDisposable
{
    private readonly SignedInGame game = new("own-table", nameof(VtrScenes.Profile));

    /// <summary>
    /// Looked up anew at each use, since tests leave the table and open it again. It fails if there
    /// are none or several.
    /// </summary>
    private PlaymatCustomizerController table => Assert.Single(game.All<PlaymatCustomizerController>());

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("portrait", "portraits")]
    [InlineData("totem", "totems")]
    [InlineData("cards", "backs")]
    [InlineData("board", "grounds")]
    [InlineData("emotes", "Types")]
    public void WhatWasOnlyTried_IsGoneOnceThePlayerHasLeft(string tab, string list)
    {
        open(tab);

        if (tab == "emotes")
        {
            var types = game.All<DropDown>(list)[0];
            // Goes on by one and from the last to the first: with four options, 3 becomes (3 + 1)
            // % 4 = 0. The value differs as long as there are two options or more.
            types.Value = (types.Value + 1) % types.Options.Count;
            game.Settle();
        }
        else
        {
            // Some are only to be looked at.
            foreach (var look in game.All<Button>(list).TakeWhile(_ => !table.IsDifferent))
            {
                press(look);
            }
        }

        Assert.True(table.IsDifferent);
        press("Back");
        press("RedButton");
        Assert.Contains("Last matches", game.Texts());

        open(tab);
        Assert.False(table.IsDifferent);
        // No "RedButton" this time: nothing differs, so leaving asks no question.
        press("Back");
        Assert.Contains("Last matches", game.Texts());
    }

    /// <summary>They would find themselves on a button that takes nothing yet.</summary>
    [Fact]
    public void Keys_BeginAtWhatIsInUse_OnEachTab()
    {
        game.Input.GoTo(game.Find<Button>("SetTable"));
        game.Input.Press(Key.Return);

        // The selection is checked before each key is pressed: on the first tab, after each F6 and
        // after F5. Escape comes last and leaves the table.
        foreach (var next in (Key[])[Key.F6, Key.F6, Key.F5, Key.Escape])
        {
            game.RunFrames(10);
            var selected = EventSystem.Current!.Selected!;
            Assert.True(
                selected.TryGetComponent<LookRow>(out var row) && table.IsInUse(row.Data!.GetOne<ArchetypeComponent>().ArchetypeID), selected.Path);
            game.Input.Press(next);
        }

        game.RunFrames(10);
        // Return opens the table again without GoTo, so Escape must have given the selection back
        // to the button that led there.
        game.Input.Press(Key.Return);
        game.RunFrames(10);
        Assert.True(EventSystem.Current!.Selected!.TryGetComponent<LookRow>(out _));
    }

    /// <summary>They took another portrait, and were told that the totem isn't theirs.</summary>
    [Theory]
    [InlineData("totem", "totems")]
    [InlineData("board", "grounds")]
    public void WhatOnlyStandsThereToBeLookedAt_KeepsNobodyFromTakingWhatIsTheirs(string tab, string list)
    {
        open(tab);
        // The last but one in the list is a look this player can't save, which the next line makes
        // sure of.
        press(game.All<Button>(list)[^2]);
        Assert.False(table.ValidateSave(out _));

        press(game.Find<Toggle>("portrait"));
        press(game.All<Button>("portraits")[1]);
        press("Take");
        game.WaitForThreads(() => !table.IsDifferent, elapsed: 0.01);
        // The portrait was saved although the other tab still showed something that can't be.
        Assert.True(table.IsInUse(table.FindShown(PlaymatCustomizerController.SelectionType.Avatars)!.ArchetypeID));

        press(game.Find<Toggle>(tab));
        // That other tab must have gone back to what is in use, instead of keeping the look that
        // was only tried.
        Assert.True(table.IsInUse(table.FindShown(table.SelectedType)!.ArchetypeID));
    }

    /// <summary>The cards of drafters have several faces, and not everybody wants the last one.</summary>
    [Fact]
    public void EarlierTier_StaysOnTheTable_WhateverIsTriedBesideIt()
    {
        AccountProvider.Find().Account.UpdateWith([VantrelAttributes.ExpeditionSeasonPoints.Factory(new() { [0] = 12 })]);
        open("cards");
        press(game.All<Button>("backs")[1]);
        Assert.Contains("Tier II", game.Texts());
        press(game.All<Button>("Steps")[0]);
        Assert.Contains("Tier I", game.Texts());
        press("Take");
        game.WaitForThreads(() => !table.IsDifferent, elapsed: 0.01);

        // Tries a later tier of the same back, then another back altogether. They are delegates
        // because the table is opened anew in between, and the buttons have to be looked up in the
        // one that is open.
        foreach (var tried in new Action[] { () => press(game.All<Button>("Steps")[1]), () => press(game.All<Button>("backs")[0]) })
        {
            tried();
            Assert.True(table.IsDifferent);
            press("Back");
            press("RedButton");
            open("cards");
            Assert.Contains("Tier I", game.Texts());
            Assert.False(table.IsDifferent);
        }
    }

    /// <summary>It costs as much as the others, and its first tier a draft.</summary>
    [Fact]
    public void CardsThatGrowWithDrafts_CanBeUsed_BeforeTheFirstOneIsWon()
    {
        AccountProvider.Find().Account.UpdateWith([VantrelAttributes.ExpeditionSeasonPoints.Factory([])]);
        open("cards");
        press(game.All<Button>("backs")[1]);
        Assert.DoesNotContain("Tier I", game.Texts());
        press("Take");
        game.WaitForThreads(() => !table.IsDifferent, elapsed: 0.01);
        Assert.True(table.IsInUse(table.FindShown(PlaymatCustomizerController.SelectionType.CardBacks)!.ArchetypeID));

        press(game.All<Button>("Steps")[1]);
        Assert.Contains("Tier I", game.Texts());
    }

    /// <summary>What grows with the player does so for those decks too, and only a deck that chooses it has a choice among its tiers.</summary>
    [Fact]
    public void DeckThatLeavesItsCardsToTheAccount_ShowsHowFarTheyAre()
    {
        open("cards");
        press(game.All<Button>("backs")[1]);
        press("Take");
        game.WaitForThreads(() => !table.IsDifferent, elapsed: 0.01);
        openForDeck("cards");
        Assert.Contains("Hourglass, Running", game.Texts());
        // The step buttons may exist in the scene, so the check is that none of them is visible.
        Assert.DoesNotContain(game.All<Button>("Steps"), static arrow => arrow.Object.ActiveInHierarchy);

        // The deck's list begins with the entry that leaves the look to the account. Choosing a
        // back here gives the deck its own, and the steps work again.
        press(game.All<Button>("backs")[2]);
        Assert.Contains("Tier I", game.Texts());
        press(game.All<Button>("Steps")[1]);
        Assert.Contains("Tier II", game.Texts());
    }

    [Fact]
    public void TheBoardOnTheTable_IsTheOneThatIsLeft_OfSeveral()
    {
        open("board");
        var (several, boards) = (game.Find<Toggle>("many"), game.All<Button>("grounds"));
        press(several);
        press(boards[1]);
        press(boards[1]);
        press(several);
        press("Take");
        game.WaitForThreads(() => !table.IsDifferent, elapsed: 0.01);
        // The board is pressed twice while several are allowed, and the switch then goes off.
        // Whatever the table shows after that has to be the very board that was saved.
        Assert.True(table.IsInUse(table.FindShown(PlaymatCustomizerController.SelectionType.PlaymatSkins)!.ArchetypeID));

        // The switch shows what there is, also if nobody has pressed it.
        var knob = several.Transform.GetComponentByPathOrThrow<RectTransform>("Track/Knob");
        // Read while the switch is off, as the measure for both later looks at the knob.
        var off = knob.AnchoredPosition.X;
        press(several);
        Assert.True(knob.AnchoredPosition.X > off);
        press("Back");
        open("board");
        // Only the switch was moved and nothing was taken, so on the next visit both its value and
        // its knob must be back at off.
        Assert.Equal((false, off), (several.IsOn, knob.AnchoredPosition.X));
    }

    [Fact]
    public void DeckWithSeveralBoards_CanLeaveThemToTheAccountAgain()
    {
        openForDeck("board");
        press(game.All<Button>("grounds")[2]);
        press(game.Find<Toggle>("many"));
        press(game.All<Button>("grounds")[3]);
        press("Take");
        // No wait is needed here: the deck has its choice at once, unlike the account in the other
        // tests.
        Assert.False(table.IsDifferent);

        press(game.All<Button>("grounds")[0]);
        Assert.True(table.IsDifferent);
        press("Take");
        // null stands for no look of the deck's own, so the two boards taken before are gone from
        // it.
        Assert.True(table.IsInUse(null));
    }

    [Fact]
    public void Totem_CanBePokedAgain_ByWhoeverLeftWhileItMoved()
    {
        open("totem");

        // A click would wait until the totem has come to rest.
        game.All<Button>("Tries")[^1].OnClick.Invoke();
        game.RunFrames(3);
        // Invoked directly like the poke before it, because a click would wait and the totem would
        // be at rest by the time the player leaves.
        game.Find<Button>("Back").OnClick.Invoke();
        game.Settle();

        open("totem");
        var pokes = 0;
        var poke = new SceneEvent();
        poke.AddListener(() => pokes++);
        // The button manager passes an event on only when the totem is free. If the interrupted
        // movement still counted, pokes would stay 0.
        game.Find<TotemPreviewButtonManager>().PreviewButtonClick(poke);
        Assert.Equal(1, pokes);
    }

    private void open(string tab)
    {
        press("SetTable");
        press(game.Find<Toggle>(tab));
    }

    /// <summary>
    /// Changes to the deck builder first, so it can follow a visit to the account's table within
    /// the same test.
    /// </summary>
    private void openForDeck(string tab)
    {
        CommandUtil.Execute(new SceneTransition(VtrScenes.DeckBuilder));
        game.Settle();
        press("Table");
        press(game.Find<Toggle>(tab));
    }

    private void press(string button) => press(game.Find<Button>(button));

    private void press(Selectable control)
    {
        game.Input.Click(control);
        game.Settle();
    }
}
