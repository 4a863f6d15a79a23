/*
 * Plays through the profile screen as a player would: the last matches and their decks, the keys,
 * the table with its totems and card backs, the portraits, and the notice about a colour's
 * progress. Each test clicks or presses keys and then waits for a text or a scene, because answers
 * come from a server on other threads. Where something has to go wrong, the test sets the
 * misbehaviour of the one server session before the click or key that asks for an answer. The
 * portrait tests share comeTo and pressLastPortrait.
 */
using vantrel.cards.archetypes;
using vantrel.looks.choices;
using vantrel.looks.customizer;
using vantrel.match.totems;
using vantrel.navigation;
using vantrel.profile.colors;
using vantrel.progression;
using vrk.core.account;
using vrk.engine.drawing;
using vrk.engine.input;
using vrk.engine.ui;

namespace vantrel.tests.profile;

public sealed class ProfileTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so each has a signed-in game of
    /// its own and no choice or misbehaviour carries over.
    /// </summary>
    private readonly SignedInGame game = new("own-table", nameof(VtrScenes.Profile));

    public void Dispose() => game.Dispose();

    [Fact]
    public void LastMatches_OpenTheirDecks()
    {
        // The matches may come later than the screen itself. The opponent's name shows that there
        // are rows to click.
        game.WaitForThreads(() => game.Texts().Contains("Ottoline"));
        Assert.Contains("8:12 · turn 5", game.Texts());

        game.Input.Click(game.All<Button>("Rows")[0]);
        game.WaitForThreads(() => game.Texts().Contains("Units"));
        // "Chests opened" stands on the profile page and "Units" on the deck, so these two texts
        // tell which of them is in front.
        Assert.DoesNotContain("Chests opened", game.Texts());

        game.Input.Click(game.Find<Button>("Close"));
        game.RunFrames(2);
        Assert.Contains("Chests opened", game.Texts());
        Assert.Contains("31", game.Texts());

        // The same deck is opened a second time, now to be left with Escape instead of the Close
        // button.
        game.Input.Click(game.All<Button>("Rows")[0]);
        game.WaitForThreads(() => game.Texts().Contains("Units"));
        game.Input.Press(Key.Escape);
        game.Settle();
        Assert.Contains("Chests opened", game.Texts());
    }

    [Fact]
    public void DeckOfAMatch_Comes_ThoughThePlayerLooksAtAnotherPageMeanwhile()
    {
        game.WaitForThreads(() => game.Texts().Contains("Ottoline"));
        var line = Assert.Single(game.Server.Sessions).Misbehaviour;
        // The silence has to begin before the click. Otherwise the deck could arrive while the
        // first page is still open, and the test would prove nothing.
        line.Silent = true;
        game.Input.Click(game.All<Button>("Rows")[0]);
        ProfilePage.Find().Open = "Achievements";
        game.RunUntil(() => !game.Texts().Contains("Last matches"));
        // The line speaks again only after the first page has gone, so the answer finds the player
        // on the other page. The deck must still be there when they return.
        line.Silent = false;
        game.RunFrames(2);
        ProfilePage.Find().Open = "Me";
        game.WaitForThreads(() => game.Texts().Contains("Units"), HeadlessGame.FrameTime);
    }

    [Fact]
    public void WhoeverHearsNothingOfADeck_ReadsThat_AndCanOpenItAgain()
    {
        game.WaitForThreads(() => game.Texts().Contains("Ottoline"));
        var server = Assert.Single(game.Server.Sessions).Misbehaviour;
        server.Deaf = true;
        game.Input.Click(game.All<Button>("Rows")[0]);
        // The lost question has to be over before the server listens again. If the misbehaviour
        // stopped earlier, the question might still be answered and the message about the wait
        // would never come.
        game.WaitForThreads(() => !game.Server.IsAboutToAnswer());
        server.Stop();
        game.WaitForThreads(() => game.Texts().Contains("The server took too long to answer. Please try again."), HeadlessGame.FrameTime);
        game.Settle();

        // The server hears again by now, so the same row has to open its deck: the failed try must
        // not block the next one.
        game.Input.Click(game.All<Button>("Rows")[0]);
        game.WaitForThreads(() => game.Texts().Contains("Units"));
    }

    [Fact]
    public void PortraitOnTheBar_LeadsToTheFirstPage()
    {
        // Starts on another page, since a click on the portrait from the first page would change
        // nothing that could be seen.
        ProfilePage.Find().Open = "Achievements";
        game.RunUntil(() => game.Texts().Contains("Achievements") && !game.Texts().Contains("Last matches"));
        game.Input.Click(game.Find<Button>("Profile"));
        game.WaitForThreads(() => game.Texts().Contains("Last matches"));
    }

    /// <summary>A page on which there is nothing else yet begins at the way back, not on the bar with all screens.</summary>
    [Theory]
    [InlineData("Cups", "back")]
    [InlineData("Achievements", "bar")]
    [InlineData("SetTable", "OwnTotem")]
    public void Keys_BeginOnEachPage_AndComeBackToWhatLedThere(string way, string first)
    {
        game.Settle();
        // Each row names the button that is pressed by key and the one that has to be selected on
        // the page it opens. Escape must then bring the selection back to the button that led
        // there.
        game.Input.GoTo(game.Find<Button>(way));
        game.Input.Press(Key.Return);
        game.Settle();
        Assert.Equal(first, EventSystem.Current!.Selected!.Name);

        game.Input.Press(Key.Escape);
        game.Settle();
        Assert.Equal(way, EventSystem.Current.Selected!.Name);
    }

    [Fact]
    public void Table_IsSet_AndTheWayBackLeadsToTheProfile()
    {
        game.Input.Click(game.Find<Button>("SetTable"));
        game.RunUntil(() => game.Texts().Contains("Your table"));
        game.Settle();
        // TakeWhile asks its condition anew before each totem. The loop below therefore clicks one
        // totem after another and stops as soon as the chosen one can be taken.
        var take = game.Find<Button>("Take");

        // What isn't theirs can be looked at, no more.
        foreach (var totem in game.All<Button>("totems").TakeWhile(_ => !take.ActiveAndEnabled || !take.IsInteractable()))
        {
            game.Input.Click(totem);
            game.RunFrames(2);
        }

        game.Input.Click(take);
        game.WaitForThreads(() => game.Texts().Contains("Your table is set."), elapsed: 0.001);

        game.Input.Click(game.Find<Button>("Back"));
        game.RunUntil(() => game.Texts().Contains("Last matches"));
    }

    /// <summary>They have won six drafts. Another back is for those who stand out among the players, and costs their points.</summary>
    [Fact]
    public void CardBacks_SayWhatTheyTake()
    {
        game.Input.Click(game.Find<Button>("SetTable"));
        game.RunUntil(() => game.Texts().Contains("Your table"));
        game.Input.Click(game.Find<Toggle>("cards"));
        game.Settle();
        Assert.DoesNotContain("Draft wins to Tier II: 4", game.Texts());
        // Order sorts the prices as text and not as numbers, which is why "40" comes after
        // "2,000". Empty texts are left out first.
        Assert.Equal(["2,000", "2,000", "2,000", "40"], game.Texts("backs").Where(static text => text.Length > 0).Order());

        // What a card back still needs is said only once it is chosen, so the same text is missing
        // before this click and there after it.
        game.Input.Click(game.All<Button>("backs")[1]);
        game.Settle();
        Assert.Contains("Draft wins to Tier II: 4", game.Texts());
    }

    [Fact]
    public void EyesOfATotem_FollowThePointer_AndStayInTheirFaces()
    {
        game.Input.Click(game.Find<Button>("SetTable"));
        game.RunUntil(() => game.Texts().Contains("Your table"));
        game.Settle();

        // Clicks through the totems until one with a head that is awake is shown. The condition is
        // asked again before each click.
        foreach (var totem in game.All<Button>("totems").TakeWhile(_ => !game.All<TotemHeads>().Any(static one => one.IsAwake)))
        {
            game.Input.Click(totem);
            game.Settle();
        }

        var eyes = game.All<Art>().Where(static art => art.Object is { Name: "Eyes", ActiveInHierarchy: true }).ToArray();
        // Both checks with Assert.All below would pass without a single eye, so there has to be at
        // least one.
        Assert.NotEmpty(eyes);
        Assert.All(eyes, static one =>
        {
            var (own, head) = (ScreenPoints.AreaOf(one.Transform), ScreenPoints.AreaOf(one.Transform.Parent!));
            // The centre of an eye may be off the centre of its parent by a twentieth of the
            // parent's height at most: 5 pixels where that is 100 high.
            Assert.InRange(Vector2.Distance(own.Center, head.Center), 0, head.Height / 20);
        });

        // The pointer goes to two opposite corners, one pixel inside the screen. Both calls read
        // the same array, so Zip compares each eye with itself, and its centre must lie further
        // right the second time.
        var (left, right) = (lookAt(Vector2.One), lookAt(game.Host.Screen.Size - Vector2.One));
        Assert.All(left.Zip(right), static one => Assert.True(one.First < one.Second));

        float[] lookAt(Vector2 place)
        {
            // The eyes are measured two frames after the pointer has moved, so that they have had
            // time to follow it.
            game.Host.Devices.MoveMouse(place);
            game.RunFrames(2);
            return Array.ConvertAll(eyes, static one => ScreenPoints.AreaOf(one.Transform).Center.X);
        }
    }

    [Fact]
    public void RefusedTable_IsSaid_AndStandsAsTheServerHasIt()
    {
        game.Input.Click(game.Find<Button>("SetTable"));
        game.RunUntil(() => game.Texts().Contains("Your table"));
        game.Settle();
        var (take, table) = (game.Find<Button>("Take"), Assert.Single(game.All<PlaymatCustomizerController>()));

        foreach (var totem in game.All<Button>("totems").TakeWhile(_ => !take.ActiveAndEnabled || !take.IsInteractable()))
        {
            game.Input.Click(totem);
            game.RunFrames(2);
        }

        // The choice has to differ from the set table before it is refused. Otherwise the last
        // wait, for the difference to be gone, would end at once and prove nothing.
        Assert.True(table.IsDifferent);
        game.ExpectsErrors = true;
        Assert.Single(game.Server.Sessions).Misbehaviour.Refusal = "The tables are being cleaned.";
        game.Input.Click(take);
        game.WaitForThreads(() => game.Texts().Contains("The tables are being cleaned."), elapsed: 0.01);
        game.Settle();
        // Return closes the message about the refusal. The table must then drop the choice by
        // itself, without another click.
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => !table.IsDifferent, elapsed: 0.01);
    }

    /// <summary>As when a friend wants to play.</summary>
    [Fact]
    public void WhoeverIsLedAwayFromThePortraits_DoesNotComeBack()
    {
        game.Input.Click(Assert.Single(game.All<EditAvatarButton>()).GetComponent<Button>()!);
        comeTo(VtrScenes.AvatarChoice);
        // The player is led away by a command and not by a button of the portrait screen, so that
        // screen has no say in where they go.
        CommandUtil.Execute(new SceneTransition(VtrScenes.Store));
        comeTo(VtrScenes.Store);
        // comeTo lets the game settle after the store has appeared. Asking once more catches a
        // portrait screen that leads back to the profile only afterwards.
        Assert.Equal(VtrScenes.Store, VtrScenesUtil.GetCurrentVtrScene());
    }

    [Fact]
    public void WhoeverGoesBackFromThePortraits_KeepsTheirs()
    {
        var account = AccountProvider.Find().Account;
        // The value is read before the visit, and again from the same account after it, so the
        // test compares what the account holds and not what the screen shows.
        var mine = account.GetAttribute(VantrelAttributes.AvatarID).Value;
        game.Input.Click(Assert.Single(game.All<EditAvatarButton>()).GetComponent<Button>()!);
        comeTo(VtrScenes.AvatarChoice);
        pressLastPortrait();
        // A click only marks a portrait. Return would ask the server for it, while Escape leaves
        // without asking.
        game.Input.Press(Key.Escape);
        comeTo(VtrScenes.Profile);
        Assert.Equal(mine, account.GetAttribute(VantrelAttributes.AvatarID).Value);
    }

    [Fact]
    public void RefusedPortrait_IsSaid()
    {
        game.Input.Click(Assert.Single(game.All<EditAvatarButton>()).GetComponent<Button>()!);
        comeTo(VtrScenes.AvatarChoice);
        pressLastPortrait();
        game.ExpectsErrors = true;
        Assert.Single(game.Server.Sessions).Misbehaviour.Refusal = "The painter is ill.";
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts().Contains("The painter is ill."), elapsed: 0.01);
        game.Settle();
        // The first Return asked for the portrait, this one closes the message. The player comes
        // back to the profile although they were refused.
        game.Input.Press(Key.Return);
        comeTo(VtrScenes.Profile);
    }

    [Fact]
    public void WhereTheServerIsSlow_NobodyChoosesAPortraitTwice()
    {
        game.Input.Click(Assert.Single(game.All<EditAvatarButton>()).GetComponent<Button>()!);
        comeTo(VtrScenes.AvatarChoice);
        pressLastPortrait();
        // The server is put out of reach before the line is cut, so that the client can't connect
        // again at once and have its answer after all.
        game.Server.SetReachable(false);
        Assert.Single(game.Server.Sessions).Cut();
        game.Input.Press(Key.Return);
        game.RunFrames(10);
        // Escape comes while the choice is still without an answer. Once the server can be reached
        // again, the player has to end up on the profile all the same.
        game.Input.Press(Key.Escape);
        game.RunFrames(10);
        game.Server.SetReachable(true);
        comeTo(VtrScenes.Profile);
    }

    /// <summary>
    /// Also to the very end of a level and over it, over steps of a long one, and where there is no other. The player has that totem, so the
    /// level brings them only gold.
    /// </summary>
    [Theory]
    [InlineData(100, 300, "Level 1", "", 0.2)]
    [InlineData(1_000, 1_500, "Level 2", "50 gold", 0.01)]
    [InlineData(1_400, 2_375, "Level 2", "50 gold", 0.5)]
    [InlineData(5_200, 5_300, "Level 4", "A new head", 0.02)]
    [InlineData(10_100, 11_100, "Level 6", "", 0.2)]
    [InlineData(468_000, 468_750, "Level 100", "200 gold", 1)]
    [InlineData(10_000_000, 10_000_001, "Level 100", "", 1)]
    public void Notice_RunsToWhereThePlayerIs_AndSaysWhatALevelBrings(int before, int after, string level, string brings, double part)
    {
        // The notice needs the table of levels, so nothing is shown before its provider is ready.
        // The rows fit together: with a first level of 1,500 points, 300 fill 0.2 of it, and 1,500
        // already count as level 2. Half of level 2 is at 2,375, so it is 1,750 long.
        game.WaitForThreads(() => Finder.FindOrThrow<ColorProgressionDataProvider>().Initialized);
        CommandUtil.Execute(new ShowColorProgressionToast(new ColorProgressionDiff
        {
            OldMap = { [vantrel.cards.Colors.Shadow] = before },
            NewMap = { [vantrel.cards.Colors.Shadow] = after },
            BonusType = "firstwin",
        }));
        game.RunUntil(() => game.Texts().Contains(level));
        // The level can be read before the bar has come to rest. The 75 frames let it run to its
        // end, and the next line makes sure that the notice is still open by then.
        game.RunFrames(75);
        Assert.Contains(level, game.Texts());
        Assert.True(brings.Length == 0 || game.Texts().Contains(brings));
        var bar = new List<Visual>();
        // The filled part is taken to be the last Visual below Bar. Another one added after it
        // would be measured in its place.
        game.Find<ProgressRun>("Shadow").Transform.Find("Bar")!.Object.GetComponentsInChildren(bar);
        // With this tolerance, the row that expects 0.01 fails on an empty bar: a level that has
        // just begun already shows a little of its colour.
        Assert.Equal(part, bar[^1].Fill, 0.005);

        // What the level brings stands where the bonus did.
        Assert.Equal(brings.Length == 0, game.Texts().Contains("First win today: twice as much"));
        // The notice has to go away by itself, without a press.
        game.RunUntil(() => !game.Texts().Contains(level));
    }

    /// <summary>
    /// The list may hold buttons that aren't portraits, so the last one is looked for by the name
    /// of its object.
    /// </summary>
    private void pressLastPortrait() => game.Input.Click(game.All<Button>("list").Last(static row => row.Object.Name == "Portrait"));

    /// <summary>
    /// Waits for the scene and then for the game to settle, so that the next key or click meets a
    /// screen that is ready for it.
    /// </summary>
    private void comeTo(VtrScenes scene)
    {
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, elapsed: 0.01);
        game.Settle();
    }
}
