/*
 * Plays with the friends list and conversations lying over a match that is under way, by keys,
 * mouse, gamepad and input method. The constructor waits until the match has an offer and the chat
 * is initialized, and the tests begin from there. They act through game.Input, through raw devices
 * or directly on chat, let the game catch up with Settle, RunFrames or WaitForThreads, and then
 * look at ChatData, at the selected control and at the offer of the match. An offer that is still
 * the same shows that keys or clicks stayed off the board; another one shows that they got there.
 */
using vantrel.localization;
using vantrel.match.end;
using vantrel.match.guidance.actions;
using vantrel.match.guidance.popups;
using vantrel.match.selection.drag;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.prompts;
using vantrel.social;
using vantrel.social.chat;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.social;

public sealed class FriendsDuringAMatchTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no match, conversation or setting
    /// of this game is carried from one test to the next.
    /// </summary>
    private readonly SignedInGame game = new("match-midway", nameof(VtrScenes.Playmat));

    public FriendsDuringAMatchTests()
    {
        // A mulligan is an offer as well, so it is ruled out by its type; the tests need the board
        // after it. The chat gets ready by itself, hence the second condition, on which the chat
        // property below relies.
        game.WaitForThreads(
            () => Selection.Get().CurrentOffer is not null and not IMulliganChoice && VantrelChatProvider.Find().Initialized, HeadlessGame.FrameTime);
        game.Settle();
    }

    /// <summary>
    /// Looked up at each use. The "!" holds because the constructor has waited for Initialized.
    /// </summary>
    private static ChatData chat => VantrelChatProvider.Find().ChatData!;

    /// <summary>In which the player writes.</summary>
    private static InputField field => EventSystem.Current!.Selected!.GetComponentOrThrow<InputField>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Gamepad_LeadsToThem_AndBackToTheMatch()
    {
        Prefs.Instance.EnableGamepadSupport.Set(true);

        // They are above the board, to its right.
        foreach (var button in Enumerable.Repeat(GamepadButton.Up, 5).Append(GamepadButton.Right))
        {
            press(button);
        }

        // The control is kept as an object, so that the end can tell a return to this very button
        // from a return to another of the same name.
        var way = EventSystem.Current!.Selected;
        press(GamepadButton.South);
        Assert.True(chat.ShowFriends);
        press(GamepadButton.East);
        Assert.False(chat.ShowFriends);
        Assert.Equal(("Friends", way), (way!.Name, EventSystem.Current.Selected));

        void press(GamepadButton button)
        {
            game.Input.Press(button);
            game.Settle();
        }
    }

    /// <summary>They are no target. Whoever goes back to one sees the arrow again.</summary>
    [Fact]
    public void WhoeverAimsByKeys_HasNoArrowOnTheWayToThem()
    {
        var arrow = game.Find<MatchArrow>().Transform;
        // The steps fit the hand and board of "match-midway": three to the right, Return to take
        // what is selected there, and up to something that can be aimed at. With another start
        // they would have to be counted again.
        press(Key.RightArrow, Key.RightArrow, Key.RightArrow, Key.Return, Key.UpArrow);
        Assert.True(isShown());
        press(Key.RightArrow);
        Assert.Equal("Friends", EventSystem.Current!.Selected!.Name);
        Assert.False(isShown());
        press(Key.DownArrow);
        Assert.True(isShown());

        // A single active line beneath the arrow counts as shown; it is hidden only when none is
        // left.
        bool isShown() => game.All<Line>().Exists(line => line.ActiveAndEnabled && line.Transform.IsWithin(arrow));

        void press(params ReadOnlySpan<Key> keys)
        {
            foreach (var key in keys)
            {
                game.Input.Press(key);
                game.Settle();
            }
        }
    }

    [Fact]
    public void WayToThem_IsGone_WhileTheServerHasClosedIt()
    {
        // Found while it is still active and then held, since the same search would not find it
        // once it is hidden.
        var way = game.All<Button>("Friends").Find(static button => button.ActiveAndEnabled)!.Object;
        game.Server.SwitchFeature("socialfeature", open: false);
        // The switch is thrown at the server and reaches the game later, so both halves wait for
        // the button. These waits are the whole check.
        game.WaitForThreads(() => !way.ActiveInHierarchy);
        game.Server.SwitchFeature("socialfeature", open: true);
        game.WaitForThreads(() => way.ActiveInHierarchy);
    }

    [Fact]
    public void WhatCannotBeDoneWithAFriend_SaysWhy()
    {
        chat.ShowFriends = true;
        // The friend has to be available, or the reason given could be the friend's absence
        // instead of the match.
        chat.Talk(Finder.FindOrThrow<IVantrelSocialProvider>().Friends.First(static friend => friend.AvailableForChallenge));
        game.Settle();
        Assert.Equal("You can challenge friends after this match.", tip("Challenge"));
        Assert.Equal("You can report a friend once they have written to you.", tip("Report"));

        string tip(string name) => L.LT((string)game.All<StringTooltipSource>(name).First(static source => source.ActiveAndEnabled).Data!);
    }

    /// <summary>Elsewhere it leads to the store, and the match would go on without the player.</summary>
    [Fact]
    public void CardThatSomebodyNames_LeadsNobodyOutOfTheMatch()
    {
        chat.Talk(Finder.FindOrThrow<IVantrelSocialProvider>().Friends[0]);
        game.Settle();
        game.Input.Type("Look at [Storm Heron]");
        game.Input.Press(Key.Return);
        game.Settle();
        game.Input.Click(game.Find<EnlargeLinkedCard>("Card"));
        // That the store isn't mentioned says something only once the prompt has its text, so the
        // test waits for a part of that first.
        game.WaitForThreads(() => game.Texts("Prompts").Contains("First Light"), HeadlessGame.FrameTime);
        game.Settle();
        Assert.DoesNotContain("Packs in the store", game.Texts("Prompts"));
    }

    /// <summary>The short conversation has a field of its own.</summary>
    [Fact]
    public void WhatIsWrittenToOneFriend_DoesNotStandInTheShortAnswerToAnother()
    {
        var friends = Finder.FindOrThrow<IVantrelSocialProvider>().Friends;
        chat.Talk(friends[0]);
        game.Settle();
        game.Input.Type("Between us");
        chat.Close();
        game.Settle();

        // Both the friend and the kind of conversation differ from where the text was begun.
        chat.Talk(friends[1], shortly: true);
        game.Settle();
        Assert.Equal("", field.Text);
    }

    [Fact]
    public void ShortAnswer_GoesOnInTheConversation_OnceTheFriendsAreOpen()
    {
        chat.Talk(Finder.FindOrThrow<IVantrelSocialProvider>().Friends[0], shortly: true);
        game.Settle();
        game.Input.Type("Wait");
        chat.ShowFriends = true;
        game.Settle();
        // The property reads the focus anew, so this is the field that is selected after the
        // change. The name of its parent tells which one it is, the text that "Wait" came along.
        Assert.Equal(("Answer", "Wait"), (field.Transform.Parent!.Object.Name, field.Text));
    }

    [Fact]
    public void ClickAmongThem_DoesNotLeadOnFromTheResult_WhicheverButtonItIs()
    {
        var hasLeft = false;
        // Subscribed before the result is shown, so that leaving at any later point is noticed.
        game.Find<CurrentMatch>().Left += () => hasLeft = true;
        game.Find<EndGameDialogRenderer>().Show(new GameEnded());
        chat.ShowFriends = true;
        game.RunFrames(90);
        game.Input.Click(1700, 700, PointerButton.Right);
        Assert.False(hasLeft);
    }

    [Fact]
    public void DoubleClick_OpensThem_AndDoesNotCloseThemAgain()
    {
        // The second click lands on the same button, and would close the list again if each click
        // simply turned it over.
        game.Input.DoubleClick(game.Input.PointOf(game.All<Button>("Friends").Find(static button => button.ActiveAndEnabled)!));
        Assert.True(chat.ShowFriends);
    }

    /// <summary>A card that was taken up by a click follows the mouse, and the next one plays it.</summary>
    [Fact]
    public void WayToThem_PlaysNoCard()
    {
        // The offer is remembered before anything is clicked, for the comparison at the end. It
        // has to be a choice among entities, or the cast fails.
        var (offer, hand) = ((IEntityListSelection)Selection.Get().CurrentOffer!, AnimationMatchData.Find().Entities!.Player1.Hand!.Children);
        // Only a card whose EntityID is among the available selections can be taken up, so the
        // first card in the hand won't always do.
        game.Input.Click(game.Input.PointOf(hand.First(card => offer.AvailableSelections.Contains(card.EntityID))));
        Assert.NotNull(Finder.FindOrThrow<ClickAndDrag>().DraggedCard);

        game.Input.Click(game.All<Button>("Friends").Find(static button => button.ActiveAndEnabled)!);
        game.RunFrames(30);
        Assert.True(chat.ShowFriends);
        // Had the click on the button also played the card, another choice would stand here by
        // now.
        Assert.Same(offer, Selection.Get().CurrentChoice);
    }

    /// <summary>They would miss it otherwise.</summary>
    [Fact]
    public void WhatTheGuideSays_StaysToBeRead_WhileThePlayerIsWithThem()
    {
        // The command is held so that Completed can be asked after each Escape: the first closes
        // the friends and leaves the guide's words standing, the second ends them.
        var reading = new ShowVantrelPopupCommand(new ShowVantrelPopup { Text = new UnlocalizedText("Read this.") });
        CommandUtil.Execute(reading);
        game.RunFrames(30);
        game.Input.Click(game.All<Button>("Friends").Find(static button => button.ActiveAndEnabled)!);
        game.RunFrames(30);
        game.Input.Press(Key.Escape);
        game.RunFrames(30);
        Assert.Equal((false, false), (chat.ShowFriends, reading.Completed));

        game.Input.Press(Key.Escape);
        game.RunFrames(30);
        Assert.True(reading.Completed);
    }

    [Fact]
    public void Escape_ClosesTheShortAnswer_AndDoesNothingElse()
    {
        chat.Talk(Finder.FindOrThrow<IVantrelSocialProvider>().Friends[0], shortly: true);
        game.Settle();

        // Then they don't write any more.
        game.Input.Click(500, 560);
        game.Input.Press(Key.Escape);
        game.RunFrames(30);
        // The second value catches an Escape that closes the answer and brings up a prompt as
        // well.
        Assert.Equal((false, false), (chat.ChatShown, PrompterUtil.IsPrompting));
    }

    /// <summary>A blank would end their turn.</summary>
    [Fact]
    public void WhoeverClicksOnTheBoardWhileTheyAnswer_WritesOn()
    {
        chat.Talk(Finder.FindOrThrow<IVantrelSocialProvider>().Friends[0], shortly: true);
        game.Settle();
        game.Input.Type("Wait");
        game.Input.Click(500, 560);
        game.Settle();
        game.Input.Type(" a moment");
        game.Settle();
        // The field is not clicked again after the board, so the second half arrives only if the
        // focus was kept.
        Assert.Equal("Wait a moment", field.Text);
    }

    /// <summary>The answer has closed, and their next line would attack and end the turn.</summary>
    [Fact]
    public void WhoeverWritesOn_HoweverLongAfterTheirShortAnswer_DoesSoInTheConversation()
    {
        answerShortly();
        var offer = Selection.Get().CurrentOffer;
        // Long enough to show that no short delay decides where the next letters go.
        game.RunFrames(300);
        press(Key.A, "a");
        press(Key.Space, " ");
        press(Key.M, "m");
        // The first letter both opens the conversation and is part of it: "a", " " and "m" give "a
        // m", with nothing lost.
        Assert.Equal((true, "a m"), (chat.ChatShown, field.Text));
        Assert.Equal(offer, Selection.Get().CurrentOffer);
    }

    /// <summary>Their letters come later than the keys, and a blank chooses them.</summary>
    [Fact]
    public void WhoeverWritesOnByAnInputMethod_DoesSoInTheConversation()
    {
        answerShortly();
        var offer = Selection.Get().CurrentOffer;
        // A word is being composed when Space comes, and the finished character is typed only
        // after the composition has ended. The field must hold just that character, neither "ni"
        // nor a blank.
        game.Host.Devices.Compose(new Composition("ni", 2, 0));
        press(Key.Space, "");
        game.Host.Devices.Compose(Composition.None);
        game.Host.Devices.Type("你");
        game.RunFrames(3);
        Assert.Equal((true, "你"), (chat.ChatShown, field.Text));
        Assert.Equal(offer, Selection.Get().CurrentOffer);
    }

    /// <summary>A blank begins no word, a hand on the mouse writes nothing, and who closes the conversation again has seen what their letters do.</summary>
    [Theory]
    [InlineData("blank")]
    [InlineData("mouse")]
    [InlineData("Escape")]
    public void WhoeverHasSentTheirShortAnswer_PlaysOn(string way)
    {
        answerShortly();
        // All three ways end with a blank that has to reach the board. "blank" presses it at once;
        // "mouse" moves the pointer first, so that the "a" opens nothing; "Escape" lets "a" open
        // the conversation, closes it, and presses "a" again in vain.
        var offer = Selection.Get().CurrentOffer;

        if (way == "mouse")
        {
            game.Input.MoveMouse(500, 560);
        }
        else if (way == "Escape")
        {
            press(Key.A, "a");
            press(Key.Escape, "");
            Assert.Equal((false, ""), (chat.ChatShown, chat.SavedMessageInput));
        }

        if (way != "blank")
        {
            press(Key.A, "a");
        }

        press(Key.Space, " ");
        game.RunFrames(45);
        Assert.False(chat.ChatShown);
        // The offer has changed, so the blank was taken by the match and not by a text field.
        Assert.NotEqual(offer, Selection.Get().CurrentOffer);
    }

    /// <summary>They have only read what their friend said, and attack.</summary>
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Return)]
    public void WhoeverClosesTheShortAnswer_PlaysOnAtOnce(Key key)
    {
        chat.Talk(Finder.FindOrThrow<IVantrelSocialProvider>().Friends[0], shortly: true);
        game.Settle();
        // Nothing was sent here, unlike in answerShortly, so the "a" that follows must not open
        // the conversation.
        var offer = Selection.Get().CurrentOffer;
        press(key, "");
        Assert.False(chat.ChatShown);
        press(Key.A, "a");
        press(Key.Space, " ");
        game.RunFrames(45);
        Assert.NotEqual(offer, Selection.Get().CurrentOffer);
    }

    /// <summary>Elsewhere it would lie over the button that leads on.</summary>
    [Fact]
    public void ShortAnswer_EndsWithTheMatch()
    {
        chat.Talk(Finder.FindOrThrow<IVantrelSocialProvider>().Friends[0], shortly: true);
        game.Settle();
        CommandUtil.Execute(new SceneTransition(VtrScenes.Landing));
        // Waits until the game stays at the landing screen, as the conversation could still be
        // closing during the transition.
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Landing), HeadlessGame.FrameTime);
        Assert.False(chat.ChatShown);
    }

    /// <summary>
    /// Sends a short answer and leaves its conversation closed, which is where the tests about the
    /// next keys begin. It checks that itself, so a failure here isn't taken for one of theirs.
    /// </summary>
    private void answerShortly()
    {
        chat.Talk(Finder.FindOrThrow<IVantrelSocialProvider>().Friends[0], shortly: true);
        game.Settle();
        game.Input.Type("Yes");
        press(Key.Return, "");
        Assert.False(chat.ChatShown);
    }

    /// <summary>A key, with what it writes.</summary>
    private void press(Key key, string text)
    {
        // Goes to the devices directly, so that a key and its text can be given apart. The text
        // comes while the key is down, and frames run before and after the release, so that the
        // game sees both.
        game.Host.Devices.Press(key);
        game.Host.Devices.Type(text);
        game.RunFrames(3);
        game.Host.Devices.Release(key);
        game.RunFrames(3);
    }
}
