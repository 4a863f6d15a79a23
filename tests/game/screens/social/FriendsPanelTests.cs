/*
 * Tries out the friends list, conversations, challenges and news of messages in a signed-in game
 * that starts on the landing screen. What a server would send comes in two ways:
 * DispatchOfflineMessage hands a message to the client's session, while say and tell let the test
 * server send a private chat, which arrives later and has to be waited for. Presence changes go
 * through follow, which uses the first way. Results are read from ChatData, from the current scene
 * and from the texts below "Friends" and "Prompts". Tests that need friends or chat first wait
 * until VantrelChatProvider is initialized.
 */
using vantrel.cards.archetypes;
using vantrel.cards.zoom;
using vantrel.deckEditor;
using vantrel.deckEditor.save;
using vantrel.decks.edit;
using vantrel.leagues;
using vantrel.leagues.messages;
using vantrel.login;
using vantrel.match.end;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.prompts;
using vantrel.quests;
using vantrel.rewards;
using vantrel.rewards.messages;
using vantrel.social;
using vantrel.social.chat;
using vantrel.social.friends;
using vantrel.store;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.match.selection;
using vrk.core.matchmaking.messages;
using vrk.core.social;
using vrk.core.social.messages;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.social;

/// <summary>The player and those friends whom everybody has.</summary>
public sealed class FriendsPanelTests : IDisposable
{
    /// <summary>
    /// Each test gets a game of its own, as xUnit makes a new instance for it. Friends can be
    /// removed and sessions ended here without the next test noticing.
    /// </summary>
    private readonly SignedInGame game = new("returning-player", nameof(VtrScenes.Landing));

    /// <summary>
    /// Found again at each use and never held, because signing in again or reopening the game
    /// brings another provider. The tests that do so go on using this property for the new one.
    /// </summary>
    private static ChatData chat => VantrelChatProvider.Find().ChatData!;

    private static IVantrelSocialProvider friends => Finder.FindOrThrow<IVantrelSocialProvider>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatFriendsDo_StandsWithItsTime()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        game.Input.Click(game.Find<Button>("Friends"));
        game.Settle();
        // A row is found by the friend in its model and clicked on its text, since its place in
        // the list changes with presence and unread messages.
        game.Input.Click(game.All<FriendNameRenderer>().First(static name => name.Model?.Screenname == "Madame Sleet").GetComponentOrThrow<Text>());
        game.Settle();
        var friend = friends.Friends.First(static one => one.Screenname == "Madame Sleet");

        // The end of their own match is nothing that they watch.
        follow(friend, "InGame", "Observing", "Online", "Offline");
        // Of the presences InGame, Observing, Online and Offline, the end of the match must be
        // told, and "watching" must not, although Observing follows directly on InGame.
        Assert.Contains("is back from a match", shown(), StringComparison.Ordinal);
        Assert.DoesNotContain("watching", shown(), StringComparison.Ordinal);
        // A colon in the line stands for the time, as in 9:05; the hour itself depends on the
        // clock.
        Assert.Contains(':', game.Texts("Friends").First(static text => text.Contains("has gone", StringComparison.Ordinal)));
    }

    /// <summary>Those who go stand below the others from then on, and somebody else is where they were.</summary>
    [Theory]
    [InlineData("Offline", "Online")]
    [InlineData("Online", "Offline")]
    public void WhoeverPressesAFriend_AsThatOneComesOrGoes_WritesToThem(string now, string before)
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        game.Input.Click(game.Find<Button>("Friends"));
        game.Settle();
        var friend = friends.Friends.First(static one => one.Screenname == "Madame Sleet");
        // Brings the friend into the opposite state first. Otherwise the presence sent below might
        // change nothing, and the row would not move.
        follow(friend, before);
        game.RunFrames(30);
        var row = game.All<FriendNameRenderer>().First(static name => name.Model?.Screenname == "Madame Sleet").GetComponentOrThrow<Text>();
        // Measured before the friend comes or goes. The press below is aimed at this spot, not at
        // the row.
        var place = game.Input.PointOf(row);
        SessionProvider.Find().DispatchOfflineMessage(new FriendPresence { AccountID = friend.AccountID, Presence = now }, sanitize: false);
        // Waits for the row to leave its spot, and then only three frames more, so that the press
        // comes just after the move. Later on, a press there would rightly mean whoever has taken
        // the place.
        game.RunUntil(() => game.Input.PointOf(row) != place);
        game.RunFrames(3);
        game.Input.ClickAtOnce(place);
        game.Settle();
        Assert.Equal(friend, chat.ActiveChatFriend);
    }

    [Fact]
    public void Player_TalksToAFriend_AndIsSentADeck()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        game.Input.Click(game.Find<Button>("Friends"));
        game.Settle();
        Assert.Contains("Madame Sleet", game.Texts("Friends"));
        game.Input.Click(game.All<FriendNameRenderer>().First(static name => name.Model?.Screenname == "Madame Sleet").GetComponentOrThrow<Text>());
        game.Settle();
        game.Input.Type("Show me your deck");
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts("Friends").Contains("Take it"), HeadlessGame.FrameTime);
        // The answer came while its conversation was open, so it was never left unread.
        Assert.Equal(0, chat.Quantity);
        // The friend's answers are in the same list, so only outgoing messages are compared; one
        // entry also shows that Return sent the line once.
        Assert.Equal(["Show me your deck"], chat.ActiveChatMessages.Where(static message => message.Outgoing).Select(static message => message.Message));

        // Escape closes first the conversation, then the list.
        game.Input.Press(Key.Escape);
        game.Settle();
        Assert.Equal((false, true), (chat.ChatShown, chat.ShowFriends));
        game.Input.Press(Key.Escape);
        game.Settle();
        Assert.False(chat.ShowFriends);
    }

    [Fact]
    public void Conversation_ShowsItsNewestLine_AsItOutgrowsItsWindow_AndWhenItIsOpenedAgain()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        game.Input.Click(game.Find<Button>("Friends"));
        game.Settle();
        open();
        // Enough lines to outgrow the window. Position 0 is the end of the conversation, where the
        // newest line is.
        write(14);
        Assert.Equal(0, game.Find<ScrollArea>("Talk").VerticalPosition, 0.01f);
        game.Input.Press(Key.Escape);
        game.Settle();
        open();
        // Two lines more after the conversation was closed and opened: it has to follow them
        // again, and not stay where it was first laid out.
        write(2);
        Assert.Equal(0, game.Find<ScrollArea>("Talk").VerticalPosition, 0.01f);

        // Nothing in it can be selected that would lead a gamepad up.
        Prefs.Instance.EnableGamepadSupport.Set(true);
        // The stick has to scroll by itself, and any clear distance from 0 shows that it did.
        game.Input.Tilt(GamepadAxis.RightY, 1);
        game.RunFrames(20);
        Assert.NotEqual(0, game.Find<ScrollArea>("Talk").VerticalPosition, 0.01f);

        // Above the conversation that is closed stands the same name.
        void open()
        {
            // Asks for an active row, as a hidden one may bear the same name and could not be
            // clicked.
            game.Input.Click(game.All<FriendNameRenderer>().First(static name => name is { ActiveAndEnabled: true, Model.Screenname: "Madame Sleet" })
                .GetComponentOrThrow<Text>());
            game.Settle();
            Assert.True(chat.ChatShown);
        }

        void write(int lines)
        {
            for (var line = 0; line < lines; line++)
            {
                game.Input.Type($"Line {line}");
                game.Input.Press(Key.Return);
                game.Settle();
            }
        }
    }

    [Fact]
    public void ChallengeThatIsTakenBack_WhileThePlayerLeavesTheirDeck_IsSaidToBeOver()
    {
        // Unsaved changes make the game ask before the deck is left. That question is needed here,
        // so that the challenge can be taken back while it is open.
        CommandUtil.Execute(new EditDeck(
            new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, Decks.Find().All.Values.First(), ""), hasUnsavedChanges: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder);
        game.Settle();
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequested { Path = "friends", OpponentID = friends.Friends[0].AccountID }, sanitize: false);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Accept"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        // Accepting has begun to leave the editor, and its check of the deck is running. Only now
        // does the cancellation hit the moment that is meant.
        game.WaitForThreads(static () => CommandRegistry.IsRunning<ValidateDeckBuilderExit>(), HeadlessGame.FrameTime);
        game.Settle();
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequestCancelled { Path = "friends" }, sanitize: false);
        game.RunFrame();
        // The question about the deck is still open, so the news has to wait behind it. The next
        // Return answers that question, and then the news comes.
        Assert.DoesNotContain("The challenge is over.", game.Texts("Prompts"));
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The challenge is over."), HeadlessGame.FrameTime);
    }

    /// <summary>A press beside it may have been meant for what lay there a moment ago.</summary>
    [Fact]
    public void Challenge_IsDeclinedByBack_AndNotByAPressBesideIt()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequested { Path = "friends", OpponentID = friends.Friends[0].AccountID }, sanitize: false);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Accept"), HeadlessGame.FrameTime);
        // Gives the prompt time to take clicks, so that the one beside it is ignored for its place
        // and not because it came early.
        game.RunFrames(30);
        game.Input.Click(new Vector2(20, 20));
        Assert.Contains("Accept", game.Texts("Prompts"));

        game.Input.Press(Key.Escape);
        game.RunFrames(15);
        Assert.Empty(game.Texts("Prompts"));
    }

    /// <summary>They came from the choice of a deck for it.</summary>
    [Fact]
    public void ChallengeThatIsTakenBack_TakesNoDeckFromWhoeverChangesIt()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        // Starts from the choice of a deck for the challenge, which would normally be left once
        // the challenge is over.
        acceptChallenge();
        game.Settle();
        CommandUtil.Execute(new EditDeck(
            new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, Decks.Find().All.Values.First(), ""), hasUnsavedChanges: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder, HeadlessGame.FrameTime);
        game.Settle();
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequestCancelled { Path = "friends" }, sanitize: false);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The challenge is over."), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        game.Settle();
        // The scene alone isn't enough: it would still be the editor while a change to another one
        // has just begun. The second value rules that out.
        Assert.Equal(
            (VtrScenes.DeckBuilder, false), (VtrScenesUtil.GetCurrentVtrScene(), Finder.FindOrThrow<TransitionMutex>().Transitioning));
    }

    /// <summary>Whatever was to come after that would take them away from the friend again, and keep from them what comes after the next match.</summary>
    [Theory]
    [InlineData(VtrScenes.League)]
    [InlineData(VtrScenes.QuestProgression)]
    [InlineData(VtrScenes.Rewards)]
    public void WhoeverAcceptsAChallenge_WhileTheySeeWhatTheyGot_SeesItAnotherTime(VtrScenes screen)
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        // Queued so that the case of QuestProgression has something to show; the other two cases
        // bring their own content with the command.
        Finder.FindOrThrow<ProgressedQuests>().Enqueue(new WeeklyCardProgress { Earned = 1 });
        // Each scene is reached by the command that leads there: League by a reset without
        // entries, QuestProgression by the pending rewards, and Rewards by 50 of a currency.
        Command shown = screen switch
        {
            VtrScenes.League => new PresentGroupedLeagueResetsToPlayer(new GroupedLeagueSeasonReset { Resets = [] }),
            VtrScenes.QuestProgression => new PresentAllPendingRewardsToPlayer(),
            _ => new PresentRewardsToPlayer(new VantrelGenericRewards { Rewards = [new VantrelCurrencyReward { RewardAmount = 50 }] }),
        };
        CommandUtil.Execute(shown);
        game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(screen), HeadlessGame.FrameTime);
        acceptChallenge();
        game.Settle();
        // Completed alone would also be true for somebody who had looked at everything.
        // Interrupted tells that the command was cut short, and that what it showed is to come
        // again.
        Assert.Equal((true, true), (shown.Completed, ((IInterruptable)shown).Interrupted));
    }

    [Fact]
    public void ChallengesThatAreTakenBack_LeaveOneThingToClose()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);

        // Nothing is closed between the rounds, so each new challenge arrives while the news about
        // the last one may still stand. The numbers 0, 1 and 2 as Path tie each cancellation to
        // its own request.
        for (var i = 0; i < 3; i++)
        {
            SessionProvider.Find().DispatchOfflineMessage(new MatchRequested { Path = $"{i}", OpponentID = friends.Friends[0].AccountID }, sanitize: false);
            game.WaitForThreads(() => game.Texts("Prompts").Contains("Accept"), HeadlessGame.FrameTime);
            SessionProvider.Find().DispatchOfflineMessage(new MatchRequestCancelled { Path = $"{i}" }, sanitize: false);
            game.WaitForThreads(() => game.Texts("Prompts").Contains("The challenge is over."), HeadlessGame.FrameTime);
        }

        game.Settle();
        // One Return for three cancelled challenges; if each had left a prompt of its own, two
        // would remain.
        game.Input.Press(Key.Return);
        game.Settle();
        Assert.Empty(game.Texts("Prompts"));
    }

    /// <summary>While a screen loads, both come at once.</summary>
    [Fact]
    public void NextChallenge_IsAskedByItsOwnName_HoweverSoonItComes()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequested { Path = "1", OpponentID = find("Madame Sleet").AccountID }, sanitize: false);
        game.WaitForThreads(() => prompts().Contains("Madame Sleet", StringComparison.Ordinal), HeadlessGame.FrameTime);
        // No frame runs between the end of the first challenge and the start of the second, so the
        // game meets both together.
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequestCancelled { Path = "1" }, sanitize: false);
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequested { Path = "2", OpponentID = find("Hesper Lowe").AccountID }, sanitize: false);
        game.WaitForThreads(() => prompts().Contains("Hesper Lowe", StringComparison.Ordinal), HeadlessGame.FrameTime);
        game.Settle();
        // Checked after settling, because the new name might come up while the old question was
        // still fading or waiting behind it.
        Assert.DoesNotContain("Madame Sleet", prompts(), StringComparison.Ordinal);

        string prompts() => string.Join('\n', game.Texts("Prompts"));
    }

    [Fact]
    public void WhoeverWaitsForAFriend_ReadsThatTheyChooseADeck()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        // Leads to the choice of a deck, where the line about the friend shows that the screen has
        // its data. The Return below takes the deck that is selected there.
        friends.ChallengeFriend(find("Madame Sleet"));
        game.WaitForThreads(() => game.Texts().Contains("Against Madame Sleet, just for fun"), HeadlessGame.FrameTime);
        game.Settle();

        // The friend would say yes before a slow test has looked.
        Assert.Single(game.Server.Sessions).Misbehaviour.Deaf = true;
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts().Contains("Waiting for an answer…") && game.Texts().Contains("Madame Sleet"), HeadlessGame.FrameTime);

        // Whoever asks once more, from their conversation, sees the same again.
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequestSent { Path = "friends", OpponentID = find("Madame Sleet").AccountID }, sanitize: false);
        // The same friend is asked a second time while the first request is still waiting. That
        // must close the list and lead back to the queue, and not start another choice of a deck.
        chat.Talk(find("Madame Sleet"));
        game.Settle();
        game.RunFrames(30);
        game.Input.Click(game.Find<Button>("Challenge"));
        game.RunFrames(5);
        Assert.Equal((false, VtrScenes.MatchQueue), (chat.ShowFriends, VtrScenesUtil.GetCurrentVtrScene()));

        // The acceptance is handed to the session by the test, since the server no longer answers.
        // One frame is enough for the text to change.
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequestAccepted(), sanitize: false);
        game.RunFrame();
        Assert.Contains("Madame Sleet is choosing a deck…", game.Texts());
    }

    [Fact]
    public void WhoeverChoosesADeckAgainstAFriend_WhileTheServerClosesThat_ReadsWhyThereIsNoMatch()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        friends.ChallengeFriend(find("Madame Sleet"));
        game.WaitForThreads(() => game.Texts().Contains("Against Madame Sleet, just for fun"), HeadlessGame.FrameTime);
        game.Settle();
        // Closed only after the deck screen has come, so that the refusal meets the request itself
        // and not the way to it.
        game.Server.SwitchFeature("socialfeature", open: false);
        game.Input.Press(Key.Return);
        // The reason is looked for at the end of a text, because other words may stand before it
        // in the same prompt.
        game.WaitForThreads(
            () => game.Texts("Prompts").Any(static text => text.EndsWith("This can’t be played at the moment.", StringComparison.Ordinal)),
            HeadlessGame.FrameTime);
    }

    [Theory]
    [InlineData("Add")]
    [InlineData("Bring")]
    public void Guests_AreAskedToRegister_BeforeTheyLookForFriends(string button)
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        // Turns the signed-in player into a guest in the client's account alone. Both buttons,
        // "Add" and "Bring", must then ask for registration.
        AccountProvider.Find().Account.UpdateWith([VantrelAttributes.GuestAccount.Factory(true), VantrelAttributes.ScreenName.Factory("guest_1")]);
        game.Input.Click(game.Find<Button>("Friends"));
        game.RunFrames(30);
        game.Input.Click(game.Find<Button>(button));
        game.Settle();
        Assert.Contains(L.LT("guest.registrationRequired.message"), game.Texts("Prompts"));
    }

    [Fact]
    public void MatchWithAFriend_LetsThePlayerWriteAsItEnds_AndOpensTheirConversation()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        friends.ChallengeFriend(find("Madame Sleet"));
        game.WaitForThreads(() => game.Texts().Contains("Against Madame Sleet, just for fun"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        // Selection exists only in a match, so it is looked for without failing, and an offer
        // shows that the match can be played and resigned.
        game.WaitForThreads(() => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);

        // What the player is writing meanwhile stays theirs, and so do the keys.
        chat.ShowFriends = true;
        // Somebody other than the opponent, so that the end of the test can tell the conversation
        // that opens by itself from the one that was open already.
        chat.Talk(find("Hesper Lowe"));
        game.Settle();
        game.Input.Type("Well");
        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        game.Settle();
        // The result has come up between the two halves. "Well" and " played" still make one
        // message, and its Return must send it without leading on from the result.
        game.Input.Type(" played");
        game.Input.Press(Key.Return);
        Assert.Equal("Well played", chat.ActiveChatMessages[^1].Message);
        game.Settle();
        // If the Return had reached the result as well, this text would be gone.
        Assert.Contains("Press anywhere to go on", game.Texts());
        Assert.False(game.Find<Button>("Challenge").Interactable);

        // With the friends closed the same key belongs to the result again, and leads back to the
        // landing screen.
        chat.ShowFriends = false;
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing && chat.ActiveChatFriend is not null, HeadlessGame.FrameTime);
        Assert.Equal("Madame Sleet", chat.ActiveChatFriend!.Screenname);

        // Their words come where all screens but the board have them.
        Assert.True(game.Find<Transform>("Messages").Object.ActiveSelf);
    }

    [Fact]
    public void WhoeverIsNoFriendAnyMore_CannotBeChallenged_FromTheirOpenConversation_UntilTheyAreAgain()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        // Chosen for being available, so that the button can be used at first and only the lost
        // friendship can block it.
        var friend = friends.Friends.First(static one => one.AvailableForChallenge);
        chat.ShowFriends = true;
        chat.Talk(friend);
        game.Settle();
        Assert.True(game.Find<Button>("Challenge").Interactable);
        SessionProvider.Find().DispatchOfflineMessage(new FriendRemoved { AccountID = friend.AccountID }, sanitize: false);
        game.Settle();
        Assert.False(game.Find<Button>("Challenge").Interactable);

        // The same account and name as before, as a new entry. The conversation stays open all the
        // while, so the button has to follow the list without being opened again.
        var again = new FriendRosterEntry { AccountID = friend.AccountID, DisplayName = friend.Screenname, Status = FriendListStatus.Friends, Presence = "Online" };
        SessionProvider.Find().DispatchOfflineMessage(new FriendAdded { Friend = again }, sanitize: false);
        game.Settle();
        Assert.True(game.Find<Button>("Challenge").Interactable);
    }

    [Fact]
    public void WhoeverIsNoFriendAnyMore_GoesWithoutAQuestion()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        var friend = friends.Friends[0];
        chat.ShowFriends = true;
        chat.Talk(friend);
        game.Settle();
        SessionProvider.Find().DispatchOfflineMessage(new FriendRemoved { AccountID = friend.AccountID }, sanitize: false);
        game.Settle();
        // The friend is already gone from the list, so there is nothing left to confirm: the
        // button only closes the conversation.
        game.Input.Click(game.Find<Button>("Remove"));
        game.Settle();
        Assert.Empty(game.Texts("Prompts"));
        Assert.False(chat.ChatShown);
    }

    [Fact]
    public void WhoeverHasWritten_StandsFirst_UntilThePlayerGoesOnToSomebodyElse()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        var (first, gone) = (find("Bo of the Ford"), find("Uncle Thimble"));
        say(gone, "See you tomorrow");
        game.WaitForThreads(() => chat.Quantity == 1);
        // Going offline would put this friend below the others, so standing first can only come
        // from the unread message.
        follow(gone, "Offline");
        game.Input.Click(game.Find<Button>("Friends"));
        game.Settle();
        Assert.Equal(gone, shownFirst());
        chat.Talk(gone);
        game.Settle();
        // Reading takes the count to 0 but leaves the friend in first place as long as that
        // conversation is open. Only turning to another friend, as below, moves them.
        Assert.Equal((0, gone), (chat.Quantity, shownFirst()));
        chat.Talk(first);
        game.Settle();
        Assert.Equal(first, shownFirst());

        // Reads the data of the first row, not its position on the screen, so scrolling and layout
        // have no part in it.
        Friend shownFirst() => game.Find<ScrollGrid>("List").Model![0]!.GetOne<Friend>();
    }

    [Fact]
    public void Keys_BeginAtTheFriends_AndComeBackFromAConversation()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        press(Key.UpArrow);
        // The button is selected directly, so the test doesn't depend on how many steps lead to it
        // from elsewhere on the landing screen.
        game.Find<Button>("Friends").Select();
        press(Key.Return);
        Assert.Equal("Bo of the Ford", selected());
        // Two steps down from "Bo of the Ford", with somebody between the two. The count rests on
        // the friends of "returning-player" and their order.
        press(Key.DownArrow);
        press(Key.DownArrow);
        press(Key.Return);
        Assert.Equal("Madame Sleet", chat.ActiveChatFriend?.Screenname);
        game.Input.Type("Hello");
        press(Key.Return);
        Assert.Equal("Hello", chat.ActiveChatMessages[^1].Message);

        // Keys bring back here what was written before; a gamepad leads on.
        Prefs.Instance.EnableGamepadSupport.Set(true);
        game.Input.Press(GamepadButton.Up);
        // Up on the gamepad must take the focus out of the field; with the keys it would have
        // called back "Hello" instead.
        Assert.False(EventSystem.Current!.Selected!.TryGetComponent<InputField>(out _));
        press(Key.Escape);
        Assert.Equal("Madame Sleet", selected());

        void press(Key key)
        {
            game.Input.Press(key);
            game.Settle();
        }

        // Gives the name of the friend whose row has the focus. It is null if no living control is
        // selected, if that control is no row, or if the row's data holds no friend.
        static string? selected() =>
            EventSystem.Current!.Selected is var control && control.Exists() && control.TryGetComponent<SubscriptionProvider>(out var row)
            ? row.Data?.TryGetOne<Friend>()?.Screenname
            : null;
    }

    [Fact]
    public void DeckOfAFriend_IsTaken_FromWhateverScreen()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        var friend = friends.Friends.First(static one => one.Screenname == "Madame Sleet");
        // The test friend answers this word with a deck, which comes as a message with the purpose
        // Purposes.Deck.
        VantrelChatProvider.Find().SendPrivateMessage(friend.AccountID, "deck", purpose: null);
        game.WaitForThreads(() => chat.GetAllMessagesByFriend(friend).Exists(static message => message.Purpose == Purposes.Deck), HeadlessGame.FrameTime);
        CommandUtil.Execute(new ImportLinkedDeckCommand(chat.GetAllMessagesByFriend(friend)[^1].Message));
        // The editor opens before its deck is complete, so the test waits for all 75 cards and
        // only then reads the name.
        game.WaitForThreads(static () => Finder.TryFind(out DeckEditScene? editor) && editor.Model.Deck.TotalCardCount == 75, HeadlessGame.FrameTime);
        Assert.Equal("High Water", Finder.FindOrThrow<DeckEditScene>().Model.Composition.GetOne<DeckName>().Name);
    }

    [Fact]
    public void Messages_StayUnread_UntilTheirFriendIsLookedAt_OrGone()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        var (sleet, lowe) = (find("Madame Sleet"), find("Hesper Lowe"));
        say(sleet, "One");
        // The marks are broken on purpose: the first is never closed. What follows them has to
        // appear as it was written, with its brackets and with "quest.claim" as plain words.
        say(sleet, "<b <size=90>[Cinderling] quest.claim");
        say(lowe, "Three");
        game.WaitForThreads(() => chat.Quantity == 3);
        Assert.Contains("[Cinderling] quest.claim", string.Join('\n', game.Texts("Friends")));

        chat.Talk(sleet);
        game.RunFrames(3);
        // Three were unread, two of them from the friend who is now looked at, so only the other
        // friend's is left.
        Assert.Equal(["Three"], chat.UnreadIncomingChatMessages.Select(static message => message.Message));
        say(sleet, "Four");
        // The number of unread messages must not change with this one, so the wait looks at the
        // conversation itself to know that it has come.
        game.WaitForThreads(() => chat.GetAllMessagesByFriend(sleet)[^1].Message == "Four");
        Assert.Equal(["Three"], chat.UnreadIncomingChatMessages.Select(static message => message.Message));
        friends.RemoveFriend(lowe);
        // Removing a friend takes their unread message out of the count, while the conversation
        // can still be read and ends with a line about the removal. The friend is held in a
        // variable, since find would no longer know the name.
        game.WaitForThreads(() => chat.Quantity == 0);
        Assert.Equal("Hesper Lowe is no longer your friend", chat.GetAllMessagesByFriend(lowe)[^1].Message);
    }

    [Fact]
    public void WhatFriendsHaveWritten_WaitsUntilThePlayerHasReadIt_AlsoWhileTheirGameIsClosed()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        VantrelChatProvider.Find().SendPrivateMessage(find("Madame Sleet").AccountID, "Show me your deck", purpose: null);
        // The friend answers with two messages, and no conversation is open that would mark them
        // as read.
        game.WaitForThreads(static () => chat.Quantity == 2, HeadlessGame.FrameTime);
        var written = unread();

        // From here on chat and find mean the reopened game, since they look up the current
        // provider. The unread messages have to come back from the server, in the same order.
        using var later = game.Reopen();
        later.WaitForThreads(static () => Finder.TryFind(out VantrelChatProvider? provider) && provider.Initialized, HeadlessGame.FrameTime);
        Assert.Equal(written, unread());

        chat.Talk(find("Madame Sleet"));
        // Reading has to reach the server too. Of the two messages it kept, only the deck stays.
        later.WaitForThreads(() => kept(later).Length == 1);
        Assert.Equal(0, chat.Quantity);

        // They can take the deck another day, and it isn't news then.
        using var nextDay = later.Reopen();
        nextDay.WaitForThreads(static () => Finder.TryFind(out VantrelChatProvider? provider) && provider.Initialized, HeadlessGame.FrameTime);
        Assert.Equal(Purposes.Deck, Assert.Single(chat.GetAllMessagesByFriend(find("Madame Sleet"))).Purpose);
        Assert.Equal(0, chat.Quantity);

        // Counts what the server still holds for the user of its first session, and picks the
        // private messages by the name in their text.
        static string[] kept(SignedInGame game) =>
            [.. game.Server.NotificationsOf(game.Server.Sessions[0].Username!).Where(static one => one.Contains("PrivateChat", StringComparison.Ordinal))];

        static string[] unread() => [.. chat.UnreadIncomingChatMessages.Select(static message => message.Message)];
    }

    /// <summary>One press would answer all, and the last one had its way. Nor does it answer what lies behind a question.</summary>
    [Fact]
    public void KeyOfAMessage_OpensTheOneThatNamesIt()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        press(Key.RightArrow);
        say(find("Madame Sleet"), "One");
        game.WaitForThreads(() => chat.Quantity == 1);
        // Two messages from two friends are on the screen, and exactly one of them may name the
        // key.
        say(find("Hesper Lowe"), "Two");
        game.WaitForThreads(() => chat.Quantity == 2);
        game.RunFrames(5);
        Assert.Equal(["F2"], game.Texts("Friends").Where(static text => text == "F2"));

        var question = new OkPrompt("social.title");
        // A question of the session lies over everything. The key must neither be named nor work
        // until it is dismissed.
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, question));
        game.RunFrames(10);
        Assert.DoesNotContain("F2", game.Texts("Friends"));
        press(Key.F2);
        Assert.False(chat.ChatShown);
        question.Dismiss();
        game.RunFrames(10);
        press(Key.F2);
        // The key opens the older of the two messages, not the one that came last.
        Assert.Equal("Madame Sleet", chat.ActiveChatFriend?.Screenname);

        void press(Key key)
        {
            game.Input.Press(key);
            game.RunFrames(2);
        }
    }

    /// <summary>Whoever thinks for a moment before they answer would write on the board, where a blank ends their turn.</summary>
    [Fact]
    public void KeyOfAMessage_StillOpensIt_OnceItHasGoneFromTheScreen()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        say(find("Madame Sleet"), "One");
        // Without this wait the next one would be over at once, before the message had been shown
        // at all.
        game.WaitForThreads(() => game.All<SelectFriendFromMessage>().Count > 0, HeadlessGame.FrameTime);
        game.WaitForThreads(() => game.All<SelectFriendFromMessage>().Count == 0, HeadlessGame.FrameTime);
        game.Input.Press(Key.F2);
        Assert.Equal("Madame Sleet", chat.ActiveChatFriend?.Screenname);
    }

    [Fact]
    public void FriendsClose_WhenTheServerClosesThem()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        chat.Talk(find("Madame Sleet"));
        game.Settle();
        game.Server.SwitchFeature("socialfeature", open: false);
        // The client learns of the closing on its own time. The few frames after it let the open
        // list and conversation react.
        game.WaitForThreads(() => friends.Bulwarked);
        game.RunFrames(3);
        Assert.Equal((false, false), (chat.ShowFriends, chat.ChatShown));
        Assert.Contains("Closed at the moment. Please try again later.", game.Texts());
    }

    [Fact]
    public void KeysThatDoNothing_WhileTheFriendsAreOpen_AreNotNamed()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        game.Input.Press(Key.DownArrow);
        game.Settle();
        // The three looks belong together: the key is named before, not named while the list is
        // open, and named again after Escape. Otherwise a hint that never shows would pass as
        // well.
        Assert.Contains("F3", game.Texts());
        chat.ShowFriends = true;
        game.Settle();
        Assert.DoesNotContain("F3", game.Texts());
        game.Input.Press(Key.Escape);
        game.Settle();
        Assert.Contains("F3", game.Texts());
    }

    [Fact]
    public void WhatThePlayerWrites_GoesOn_OnceTheFriendIsBack()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        var friend = find("Madame Sleet");
        chat.Talk(friend);
        game.Settle();
        game.Input.Type("Half of it");
        // The friend goes and comes back while the line is half written. Nothing is clicked
        // afterwards, so the second half arrives only if the field has kept its text and its
        // focus.
        follow(friend, "Offline", "Online");
        game.Input.Type(", and the rest");
        game.Input.Press(Key.Return);
        Assert.Equal("Half of it, and the rest", chat.ActiveChatMessages[^1].Message);
    }

    /// <summary>Also where the conversation has only opened behind the dialog.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverClosesADialog_WritesOnToTheirFriend(bool wasWriting)
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        var friend = find("Madame Sleet");
        game.Input.Click(game.Find<Button>("Friends"));
        game.RunFrames(15);

        if (wasWriting)
        {
            chat.Talk(friend);
            game.Settle();
            game.Input.Type("Half of it");
        }

        game.Input.Click(game.Find<Button>("Add"));
        game.Settle();
        // The dialog is still open here. For whoever was writing this is the same conversation
        // again; for the others it opens for the first time, behind the dialog.
        chat.Talk(friend);
        game.Settle();
        game.Input.Click(game.Find<Button>("RedButton"));
        game.Settle();
        game.Input.Type(", and the rest");
        // Looks only at the end, because the text begins with "Half of it" in one of the two cases
        // and not in the other.
        Assert.EndsWith(", and the rest", chat.SavedMessageInput, StringComparison.Ordinal);
    }

    /// <summary>It may be a password.</summary>
    [Fact]
    public void WhatThePlayerWritesIntoADialog_IsNotForAFriendWhoComesBack()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        var friend = find("Madame Sleet");
        chat.Talk(friend);
        game.Settle();
        // Calls the handler of the list directly, so that the dialog opens although the list
        // itself is closed.
        game.Find<ContactList>().Event_PromptToAddFriend();
        game.Settle();
        // The friend's return gives the conversation its field back, and that must not take the
        // focus from the dialog.
        follow(friend, "Offline", "Online");
        game.Input.Type("Somebody");
        Assert.Equal("", chat.SavedMessageInput);
    }

    /// <summary>The last keys come just as the other conversation opens.</summary>
    [Fact]
    public void WhatIsBegunToOneFriend_WaitsForThem_AndGoesToNobodyElse()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        var (sleet, lowe) = (find("Madame Sleet"), find("Hesper Lowe"));
        chat.Talk(sleet);
        game.Settle();
        game.Input.Type("Between us");
        // These go straight to the devices and no frame runs before the other conversation opens,
        // so the "!" and the Return arrive just as the friend changes.
        game.Host.Devices.Type("!");
        game.Host.Devices.Press(Key.Return);
        chat.Talk(lowe);
        game.Settle();
        game.Host.Devices.Release(Key.Return);
        Assert.Equal("", chat.SavedMessageInput);
        Assert.DoesNotContain(chat.GetAllMessagesByFriend(lowe), static message => message.Outgoing);

        chat.Talk(sleet);
        game.Input.Press(Key.Return);
        // "Between us" comes without the "!": what was pressed during the change is dropped, and
        // what was already written has waited for its friend.
        Assert.Equal("Between us", chat.ActiveChatMessages[^1].Message);
    }

    [Fact]
    public void WhoeverLooksBackAtWhatTheyWrote_FindsOnlyWhatWasForThatFriend()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        var (sleet, lowe) = (find("Madame Sleet"), find("Hesper Lowe"));
        chat.Talk(sleet);
        game.Settle();
        game.Input.Type("Hello");
        game.Input.Press(Key.Return);
        game.Input.Type("Between us");
        // Goes back to "Hello" while "Between us" isn't sent yet, so the field shows an old line
        // when the friend changes.
        game.Input.Press(Key.UpArrow);
        chat.Talk(lowe);
        game.Settle();
        game.Input.Press(Key.UpArrow);
        Assert.Equal("", chat.SavedMessageInput);

        chat.Talk(sleet);
        game.Settle();
        // One step down from the old line leads to the unsent one again. It was kept with this
        // friend, together with the lines that were sent.
        game.Input.Press(Key.DownArrow);
        Assert.Equal("Between us", chat.SavedMessageInput);
    }

    [Fact]
    public void WhateverIsSaid_OnceTheFriendsAreClosed_IsNews()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        chat.Talk(find("Madame Sleet"));
        game.Settle();
        // Closes the list while its conversation is open, without calling Close. The friend was
        // the last one looked at, and their next line must still be shown as news.
        chat.ShowFriends = false;
        game.Settle();
        say(find("Madame Sleet"), "One more thing");
        game.WaitForThreads(() => shown().Contains("One more thing", StringComparison.Ordinal), HeadlessGame.FrameTime);
    }

    /// <summary>After a match with a friend it opens by itself.</summary>
    [Fact]
    public void WhatThePlayerWritesIntoADialog_StaysThere_AsAConversationOpens()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        game.Find<ContactList>().Event_PromptToAddFriend();
        game.Settle();
        game.Input.Type("Some");
        // The conversation opens between the two halves of the word, and "Somebody" in the prompt
        // shows that neither half went to it.
        chat.Talk(find("Madame Sleet"));
        game.Settle();
        game.Input.Type("body");
        Assert.Contains("Somebody", game.Texts("Prompts"));
    }

    [Fact]
    public void WhatComesWhileThePlayerIsAway_IsNotShownAllAtOnceAfterwards()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        friends.SetSelfStatus(Presence.Away, static () => { });
        game.WaitForThreads(() => chat.Away);
        say(find("Madame Sleet"), "One");
        // The message is counted although it isn't shown. The two frames after it would be enough
        // to put it on the screen.
        game.WaitForThreads(() => chat.Quantity == 1);
        game.RunFrames(2);

        friends.SetSelfStatus(Presence.Online, static () => { });
        game.WaitForThreads(() => !chat.Away);
        say(find("Madame Sleet"), "Two");
        game.WaitForThreads(() => shown().Contains("Two", StringComparison.Ordinal), HeadlessGame.FrameTime);
        // The new message is awaited first; by then, anything saved up while the player was away
        // would stand beside it.
        Assert.DoesNotContain("One", shown());
    }

    [Fact]
    public void WhoeverIsAway_IsStillAway_AfterALostSession()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        friends.SetSelfStatus(Presence.Away, static () => { });
        game.WaitForThreads(() => chat.Away);
        SessionProvider.Find().Terminate();
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The connection to the server was lost."), elapsed: 0.01);
        game.RunFrames(15);
        // Closes the news of the lost connection, after which the game signs in again without
        // further input.
        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Landing) && VantrelChatProvider.Find().Initialized, elapsed: 0.01);
        // The newest session is the last in the list. The server has to be told once more, since
        // the new session knows nothing of the old one; what the client shows is checked after
        // that.
        game.WaitForThreads(() => game.Server.Sessions[^1].Presence == "Away");
        Assert.True(chat.Away);
    }

    [Fact]
    public void WhatComesWhilePlayersOpenTheirRewards_IsShownAfterwards()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        // The reward needs an existing archetype, and any of the product type Collectibles will
        // do.
        var totem = Archetypes.Find().All.Values.First(static one => one.TryGetOne<ProductData>()?.ProductType == ProductTypes.Collectibles);
        var reward = new TotemReward { ArchetypeID = totem.ArchetypeID, Level = 3, RewardAmount = 1 };
        CommandUtil.Execute(new PresentRewardsToPlayer(new VantrelGenericRewards { Rewards = [reward] }));
        game.WaitForThreads(() => game.Texts().Contains("Open"), HeadlessGame.FrameTime);
        say(find("Madame Sleet"), "Well done");
        // Makes sure that the message has arrived. Otherwise its absence from the screen would
        // prove nothing.
        game.WaitForThreads(() => chat.Quantity == 1);
        game.RunFrames(5);
        Assert.DoesNotContain("Well done", shown());

        CommandUtil.Execute(new SceneTransition(VtrScenes.Landing));
        game.WaitForThreads(() => shown().Contains("Well done", StringComparison.Ordinal), HeadlessGame.FrameTime);
    }

    /// <summary>In a match the conversation closes with each answer.</summary>
    [Fact]
    public void WhateverHasNotArrived_IsNews_ForWhoeverLooksAtSomethingElseByNow()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        var friend = find("Madame Sleet");
        chat.Talk(friend);
        game.Settle();
        game.Input.Type("Half of it");
        game.Input.Press(Key.Escape);
        game.Settle();
        chat.Talk(friend);
        game.Settle();
        game.Input.Type(", and the rest");
        game.Input.Press(Key.Return);
        // Escape closed the conversation in the middle of the line, and both halves are still sent
        // as one message.
        Assert.Equal("Half of it, and the rest", chat.ActiveChatMessages[^1].Message);

        chat.Close();
        // The player's own line comes back from the server, marked as not delivered. It runs from
        // the player to the friend, the other way round from say.
        tell(AccountProvider.Find().Account.AccountID, friend.AccountID, "Half of it, and the rest", hasArrived: false);
        game.WaitForThreads(() => shown().Contains("hasn’t arrived", StringComparison.Ordinal), HeadlessGame.FrameTime);
        Assert.Equal(1, chat.Quantity);
        chat.Talk(friend);
        game.Settle();
        // Opening the conversation clears the count and puts the lost line back into the field,
        // with a blank after it, so that the player can write on or send it again.
        Assert.Equal((0, "Half of it, and the rest "), (chat.Quantity, chat.SavedMessageInput));

        game.Input.Type("to you");
        chat.Close();
        tell(AccountProvider.Find().Account.AccountID, friend.AccountID, "Bye", hasArrived: false);
        game.WaitForThreads(() => chat.Quantity == 1);
        chat.Talk(friend);
        // A second lost line is added behind what stands there and does not replace it: the first
        // line, "to you", a blank, "Bye" and another blank.
        Assert.Equal("Half of it, and the rest to you Bye ", chat.SavedMessageInput);
    }

    /// <summary>How its times are written is up to the account, which is gone first.</summary>
    [Fact]
    public void WhoeverSignsOut_CanLeaveAConversationOpen()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        say(find("Madame Sleet"), "Still there?");
        // The message has to be on the screen with its time when the account goes. Reaching the
        // login screen without an error is the check.
        game.WaitForThreads(() => game.Texts().Any(static text => text.Contains("Still there?", StringComparison.Ordinal)), HeadlessGame.FrameTime);
        CommandUtil.Execute(new Logout(savePassword: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Login, HeadlessGame.FrameTime);
    }

    [Fact]
    public void CardThatAFriendNames_ShowsLarge()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        chat.Talk(find("Madame Sleet"));
        say(find("Madame Sleet"), "Beware of [Kiln Hound]");
        game.WaitForThreads(() => game.All<EnlargeLinkedCard>().Any(), HeadlessGame.FrameTime);
        game.Settle();
        // Starts from the corner, so that the next move enters the card's name from outside,
        // wherever the pointer was before.
        game.Input.MoveMouse(2, 2);
        game.Input.MoveMouse(game.Input.PointOf(game.Find<EnlargeLinkedCard>()));
        game.RunFrames(40);
        Assert.Equal("Kiln Hound", game.Find<VantrelMozContentController>("ScreenZoom").Card?.GetOne<NameLookup>().Name);
    }

    [Fact]
    public void WhatIsUnreadOrUnsent_IsStillThere_AfterTheNextSignIn()
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        say(find("Madame Sleet"), "Tomorrow at the same time?");
        game.WaitForThreads(() => chat.Quantity == 1);
        // Opens another friend's conversation, so that the message from Madame Sleet stays unread
        // while something is begun here.
        chat.Talk(find("Hesper Lowe"));
        game.Settle();
        game.Input.Type("Between us");
        var before = SessionProvider.Find();
        CommandUtil.Execute(new Logout(savePassword: true));
        // The landing screen is also where the test began, so the scene alone would be true too
        // early. A session other than the old one shows that the sign-in has happened.
        game.WaitForThreads(
            () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing && SessionProvider.Find() != before && VantrelChatProvider.Find().Initialized,
            elapsed: 0.01);
        Assert.Equal(["Tomorrow at the same time?"], chat.UnreadIncomingChatMessages.Select(static message => message.Message));
        chat.Talk(find("Hesper Lowe"));
        Assert.Equal("Between us", chat.SavedMessageInput);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatTheSessionTookWithIt_CanBeSentOnceMore(bool hasLeft)
    {
        game.WaitForThreads(() => VantrelChatProvider.Find().Initialized);
        chat.Talk(find("Madame Sleet"));
        game.Settle();

        if (hasLeft)
        {
            // The lines leave the client, but the silent server never confirms them. In the other
            // case the connection is cut and they wait in the client, which is trying to
            // reconnect.
            game.Server.Sessions[0].Misbehaviour.Silent = true;
        }
        else
        {
            game.Server.SetReachable(false);
            game.Server.Sessions[0].Cut();
            game.WaitForThreads(static () => SessionProvider.Find().Reconnecting);
        }

        game.Input.Type("Hello!");
        game.Input.Press(Key.Return);
        game.Input.Type("Are you there?");
        game.Input.Press(Key.Return);
        game.Input.Type("I am");
        // A message with a purpose isn't something the player wrote, so it must not turn up among
        // the words that are given back.
        VantrelChatProvider.Find().SendPrivateMessage(find("Madame Sleet").AccountID, "a deck", "Deck");
        game.RunFrame();
        SessionProvider.Find().Terminate();
        // Needed for the sign-in below where the server was made unreachable; in the other case it
        // changes nothing.
        game.Server.SetReachable(true);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The connection to the server was lost."), elapsed: 0.01);
        game.RunFrames(15);
        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Landing) && VantrelChatProvider.Find().Initialized, elapsed: 0.01);
        chat.Talk(find("Madame Sleet"));
        // The two lines that were sent and the one just begun are joined in their order, with
        // blanks between them.
        Assert.Equal("Hello! Are you there? I am", chat.SavedMessageInput);

        // What had left may have arrived, and been answered meanwhile.
        Assert.DoesNotContain(chat.ActiveChatMessages, static message => message.Outgoing);
    }

    /// <summary>
    /// A name that stands twice is found once, and in "[[A]" the inner bracket begins the name.
    /// </summary>
    [Theory]
    [InlineData("look at [Kiln Hound] and [Kiln Hound]", "Kiln Hound")]
    [InlineData("[[A]", "A")]
    [InlineData("[] ] [B", "")]
    [InlineData("[a][b] [c]", "a", "b", "c")]
    public void NamesStandBetweenBrackets(string text, params string[] names) => Assert.Equal(names, LinkedTextCardRenderer.FindNames(text));

    /// <summary>
    /// A "&lt;" or "&gt;" alone makes no mark: comparisons and hearts stay as they are, while
    /// &lt;b&gt;, &lt;/b&gt; and &lt;size=90&gt; go and the words between them stay.
    /// </summary>
    [Theory]
    [InlineData("is 2 < 3 and 5 > 4", "is 2 < 3 and 5 > 4")]
    [InlineData("</3 see you <3 :>", "</3 see you <3 :>")]
    [InlineData("<b>very</b> <size=90>large", "very large")]
    public void Messages_LoseTheirMarks_AndNoWords(string written, string shown) => Assert.Equal(shown, VantrelChatMessage.WithoutMarks(written));

    /// <summary>
    /// Fails if nobody or more than one bears the name, so a test can't go on with the wrong
    /// friend. Whoever has been removed is no longer found.
    /// </summary>
    private static Friend find(string name) => friends.Friends.Single(friend => friend.Screenname == name);

    /// <summary>A friend wants to play, and the player is to choose a deck for that.</summary>
    private void acceptChallenge()
    {
        // Needs the friends to be loaded, so callers wait for the chat first. It returns as soon
        // as the deck choice is the current scene, and callers settle after it.
        SessionProvider.Find().DispatchOfflineMessage(new MatchRequested { Path = "friends", OpponentID = friends.Friends[0].AccountID }, sanitize: false);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Accept"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.GameDeckSelect, HeadlessGame.FrameTime);
    }

    /// <summary>
    /// Settles after each presence, so that the game reacts to every step, and not just to the
    /// last, when several are given.
    /// </summary>
    private void follow(Friend friend, params string[] presences)
    {
        foreach (var presence in presences)
        {
            SessionProvider.Find().DispatchOfflineMessage(new FriendPresence { AccountID = friend.AccountID, Presence = presence }, sanitize: false);
            game.Settle();
        }
    }

    /// <summary>
    /// Joined into one string so that a part of a line can be looked for; on the list itself
    /// Contains would compare whole texts.
    /// </summary>
    private string shown() => string.Join('\n', game.Texts("Friends"));

    /// <summary>
    /// From the friend to the player, as delivered.
    /// </summary>
    private void say(Friend friend, string words) => tell(friend.AccountID, AccountProvider.Find().Account.AccountID, words, hasArrived: true);

    /// <summary>
    /// Sends through the server's first session, so it is meant for tests that haven't signed in
    /// again yet. The sender decides what the message is: a friend's is incoming, and the player's
    /// own with hasArrived false is one that was lost.
    /// </summary>
    private void tell(AccountID from, AccountID to, string words, bool hasArrived) =>
        game.Server.Sessions[0].Tell("NotifyPrivateChat", JSON.ToJSON(new Dictionary<string, object>
        {
            ["userInfo"] = new Dictionary<string, object> { ["accountID"] = $"{from}", ["displayName"] = nameOf(from) },
            ["toUserInfo"] = new Dictionary<string, object> { ["accountID"] = $"{to}", ["displayName"] = nameOf(to) },
            ["message"] = words,
            ["targetWasOnline"] = hasArrived,
        }));

    /// <summary>
    /// An account that isn't among the friends, such as the player's own, gets the fallback and
    /// doesn't fail on null.
    /// </summary>
    private static string nameOf(AccountID account) => friends.GetFriendByAccountID(account)?.Screenname ?? "";
}
