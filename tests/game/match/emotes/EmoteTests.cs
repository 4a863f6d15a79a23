/*
 * Plays matches between "ann" and "ben" on a local server and checks what they can say, hear and
 * skip. The constructor sets the texts, makes the second account, begins the match and waits for
 * the first question, so each test starts when the player can act. Clicking a portrait opens a
 * menu of phrases; words then appear in a bubble for the player, the opponent or the story. The
 * helpers imitate devices, the opponent's emotes and the server's story commands. Dispose closes
 * the client before the server it talks to.
 */
using vantrel.input;
using vantrel.match.emotes;
using vantrel.match.flow;
using vantrel.match.hud;
using vantrel.match.selection.drag;
using vantrel.match.state;
using vantrel.server;
using vrk.core.chat;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection.answers;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.tests.emotes;

/// <summary>What players say to each other, in matches on the local server.</summary>
public sealed class EmoteTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();
    private readonly MatchClient game;

    public EmoteTests()
    {
        game = new MatchClient(server, "ann", MatchClient.Board);
        // The first three can be said as emotes. The last is a text of the game that isn't one,
        // and is needed to check that an opponent can't use it.
        var texts = new LocalizationLookup();
        texts.SetPairs(new Dictionary<string, string>
        {
            ["emote.greet"] = "Hello!",
            ["emote.thanks"] = "Thank you.",
            ["emote.oops"] = "Oops.",
            ["actionButton.endturn"] = "End",
        });
        // The localizer is shared by the whole program, so it is set before the match starts and
        // stays set afterwards.
        L.Localizer = texts;
        // The opponent's account has to exist before Begin names it.
        server.MakeAccount("ben", "secret", "returning-player");
        game.Begin("1 30x1.3;health=25;hand=1.38,1.17;power=3x1.3,4x1.1;play=1.31,1.31 30x1.3;health=25 1.begins", "ben");
        game.WaitForQuestion();
    }

    private PlayerSpeechBubble mine => game.Find<PlayerSpeechBubble>("MyWords");

    private PlayerSpeechBubble theirs => game.Find<PlayerSpeechBubble>("TheirWords");

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Player_SaysOneThing_EachTimeThatTheMenuOpens()
    {
        var phrases = game.Find<Transform>("Phrases").Object;
        // A click on the player's own picture opens the menu, since this player has no weapon to
        // attack with.
        clickOn(me: true);
        Assert.True(phrases.ActiveInHierarchy);

        game.Input.Click(game.All<Button>("Phrases")[1]);
        Assert.False(phrases.ActiveInHierarchy);
        // The words come back by way of the session, so the test waits for the bubble and doesn't
        // expect it right after the click.
        game.WaitForThreads(() => mine.SpeechActive, HeadlessGame.FrameTime);
        Assert.Equal("Hello!", wordsOf("MyWords"));
        // One choice sends one message.
        Assert.Single(game.Session.Written.OfType<PrivateChat>());

        game.RunFrames(130);
        Assert.False(mine.SpeechActive);

        clickOn(me: true);
        // A click on another control closes the menu too, without a phrase being chosen.
        game.Input.Click(game.Find<PhaseButton>().Transform);
        Assert.False(phrases.ActiveInHierarchy);
    }

    /// <summary>The menu lies over the player's units, and closes at the first click.</summary>
    [Fact]
    public void DoubleClick_IsNotMeantForTheCardBehindTheMenu()
    {
        clickOn(me: true);
        // The place is kept, because the button can't be asked for it once the menu is closed.
        var phrase = game.Input.PointOf(game.All<Button>("Phrases")[2]);
        game.Input.DoubleClick(phrase);
        Assert.False(game.Find<Transform>("Phrases").Object.ActiveInHierarchy);
        // The first click has chosen a phrase and closed the menu. The second falls on the same
        // spot, where a unit now lies open, and must not make it attack.
        Assert.DoesNotContain(game.Session.Written, isAttack);

        // A separate click at the same spot does attack. This proves that a unit really is there,
        // and that the check above means something.
        game.Input.Click(phrase);
        game.RunFrame();
        Assert.Contains(game.Session.Written, isAttack);
    }

    [Fact]
    public void DoubleClick_OpensTheMenu_AndDoesNotCloseItAgain()
    {
        // The second click must not count as a click beside the menu, which would close it at
        // once.
        game.Input.DoubleClick(game.Input.PointOf(AnimationMatchData.Find().Player1Entity!));
        Assert.True(game.Find<Transform>("Phrases").Object.ActiveInHierarchy);
    }

    /// <summary>A card that is let go on the picture is played there, and nothing else comes of it.</summary>
    [Fact]
    public void Menu_StaysClosed_WhileTheyHoldACard()
    {
        var hand = AnimationMatchData.Find().Entities!.Player1.Hand!;

        // The next question would close it.
        server.SessionOf("ann")!.Misbehaviour.Delay = TimeSpan.FromSeconds(1);
        // The click picks the card up and leaves it in hand, so the next click, on the picture,
        // lets it go there.
        game.Input.Click(game.Input.PointOf(hand.Children[0]));
        Assert.NotNull(game.Find<ClickAndDrag>().DraggedCard);
        clickOn(me: true);
        Assert.False(game.Find<Transform>("Phrases").Object.ActiveInHierarchy);
        // Of the two cards in hand one has been played.
        game.WaitForThreads(() => hand.Children.Count == 1, HeadlessGame.FrameTime);
    }

    /// <summary>A relic weapon lets the player themselves attack, which a short press on their picture begins. A longer one has them speak.</summary>
    [Theory]
    [InlineData("mouse")]
    [InlineData("finger")]
    [InlineData("key")]
    [InlineData("gamepad")]
    public void Player_WhoCanAttack_SpeaksByALongPress(string device)
    {
        var (phrases, drag) = (game.Find<Transform>("Phrases").Object, game.Find<ClickAndDrag>());
        // The question from before the weapon is played. A different one shows that the server has
        // dealt with the card.
        var (asked, me) = (game.Selection.CurrentOffer, AnimationMatchData.Find().Player1Entity!);
        game.Input.Drag(game.Input.PointOf(AnimationMatchData.Find().Entities!.Player1.Hand!.Children[1]), game.Input.PointOf(me));
        game.WaitForThreads(() => game.Selection.CurrentOffer is { } next && next != asked, HeadlessGame.FrameTime);
        // Leaves time for the weapon to arrive before the picture is pressed.
        game.RunFrames(45);
        // Held for 40 frames it opens the menu and starts no attack. Held for 3 frames, further
        // down, it does the opposite.
        press(device, frames: 40);
        Assert.True(phrases.ActiveInHierarchy);
        Assert.Null(drag.DraggedCard);

        // The menu has to be closed first, or the short press would meet an open menu.
        Assert.True(Finder.FindOrThrow<IGoBackHandler>().TryGoBack());
        press(device, frames: 3);
        Assert.False(phrases.ActiveInHierarchy);
        // Dragging from the player's own picture means that the attack has begun.
        Assert.NotNull(drag.DraggedCard);
    }

    [Theory]
    [InlineData("a key of the match")]
    [InlineData("the other button")]
    [InlineData("a question")]
    public void Menu_Closes_AtAnythingElse(string what)
    {
        var phrases = game.Find<Transform>("Phrases").Object;
        clickOn(me: true);
        Assert.True(phrases.ActiveInHierarchy);

        switch (what)
        {
            case "a key of the match":
                game.Input.Press(Key.A);
                break;
            case "the other button":
                game.Input.Click(new Vector2(5, 5), PointerButton.Right);
                break;
            case "a question":
                var asked = game.Selection.CurrentOffer;
                // Asks the server to go back in the choice of fighters, which brings a new
                // question without touching any device. The wait compares with the old offer, as
                // there is one all the time.
                game.Session.Write(Outgoing.BacktrackCombatSelection(game.Current.GameID));
                game.WaitForThreads(() => game.Selection.CurrentOffer is { } next && next != asked, HeadlessGame.FrameTime);
                // The menu gets one frame to notice the new question.
                game.RunFrame();
                break;
        }

        Assert.False(phrases.ActiveInHierarchy);
    }

    [Fact]
    public void Opponent_IsHeardInTurn_UntilMuted()
    {
        // Both arrive at once. The second waits until the first has been read, which is over
        // within 130 frames.
        say("emote.greet", "emote.thanks");
        game.RunFrames(2);
        Assert.Equal("Hello!", wordsOf("TheirWords"));
        game.RunFrames(130);
        Assert.Equal("Thank you.", wordsOf("TheirWords"));

        clickOn(me: false);
        game.Input.Click(game.Find<Button>("Mute"));
        // Muting silences what is being said right now, not just what comes later.
        Assert.False(theirs.SpeechActive);
        say("emote.oops");
        // The second click lifts the mute again. What was said in the meantime is dropped and not
        // made up for.
        game.Input.Click(game.Find<Button>("Mute"));
        game.RunFrames(5);
        Assert.False(theirs.SpeechActive);

        // Nobody can have another player read what they have written themselves.
        say("You are bad", "actionButton.endturn");
        game.RunFrames(5);
        Assert.False(theirs.SpeechActive);
    }

    [Fact]
    public void Player_OpensTheMenuByKeys_AndGoesBackFromIt()
    {
        var phrases = game.Find<Transform>("Phrases").Object;
        // Goes the way that keys and gamepads take, without a pointer.
        Finder.FindOrThrow<ISimpleUnitInputEventHandler>().HandleSubmitOnUnit(AnimationMatchData.Find().Player1Entity!, cause: null);
        Assert.True(phrases.ActiveInHierarchy);

        var back = Finder.FindOrThrow<IGoBackHandler>();
        // True means that there was something to close. The second call finds nothing open and
        // says false, so that going back can be used for something else.
        Assert.True(back.TryGoBack());
        Assert.False(phrases.ActiveInHierarchy);
        Assert.False(back.TryGoBack());
    }

    [Fact]
    public void Player_WhoDoesNothingForLong_IsSaidToThink()
    {
        // Nothing is said after 120 frames, and exactly one message has been sent after 240.
        game.RunFrames(4 * 30);
        Assert.Empty(game.Session.Written.OfType<PrivateChat>());
        game.RunFrames(4 * 30);
        // Assert.Single returns the message, and "is var" matches whatever it gets, so the pattern
        // merely names it to compare both its fields. The default is there for the compiler's
        // sake.
        Assert.Equal(("emote.hmm", "Emote"), Assert.Single(game.Session.Written.OfType<PrivateChat>()) is var said ? (said.Message, said.Purpose) : default);
    }

    /// <summary>What the server has somebody say waits for those who speak, and holds up the match until it is over or the player has heard enough.</summary>
    [Fact]
    public void Story_IsToldInTurn_AndCanBeSkipped()
    {
        // The opponent speaks first, so the story has to wait although it uses another bubble.
        say("emote.greet");
        game.RunFrames(2);
        // The first has the player as its speaker and uses their bubble. The second has no speaker
        // and is told in "Tale".
        var (first, second) = (tell("emote.thanks", AnimationMatchData.Find().Player1Entity!.EntityID), tell("emote.oops", speaker: null));
        game.RunFrames(10);
        Assert.False(mine.SpeechActive);

        game.RunUntil(() => mine.SpeechActive);
        Assert.Equal("Thank you.", wordsOf("MyWords"));
        game.RunFrames(10);
        // A blocking tale holds its command open while it is shown, and this is what makes the
        // match wait.
        Assert.False(first.Completed);

        // A click in the corner, where it hits nothing in particular, ends the first tale early
        // and lets the second begin.
        game.Input.Click(new Vector2(5, 5));
        game.RunFrames(3);
        Assert.True(first.Completed);
        Assert.Equal("Oops.", wordsOf("Tale"));

        // The match waits, so that keys and gamepads have nothing else to do.
        game.Input.Press(Key.Return);
        game.RunFrames(3);
        Assert.True(second.Completed);
        Assert.False(game.Find<PlayerSpeechBubble>("Tale").SpeechActive);
    }

    /// <summary>The stack speaks for them.</summary>
    [Fact]
    public void WhoIsOnlyInTheStory_IsShownByTheServersPicture()
    {
        // The stack has no bubble of its own, so the words go to "Tale". The image name is put
        // into the path: "match/ground/{0}" with "soft" gives "match/ground/soft".
        tell("emote.greet", AnimationMatchData.Find().Entities!.Stack!.EntityID, image: "soft");
        game.RunUntil(() => game.Find<PlayerSpeechBubble>("Tale").SpeechActive);
        Assert.Equal("match/ground/soft", game.Find<Image>("Tale").Picture!.Name);
    }

    /// <summary>
    /// Starts the command as the match would and returns it, so that a test can see by Completed
    /// when the tale is over. It lasts 3 unless it is skipped.
    /// </summary>
    private static RunClientActionCommand tell(string words, EntityID? speaker, string? image = null)
    {
        var action = new VantrelSpecialEmote
        {
            Value = new() { Message = new(
                words), SourceObject = speaker, Image = image, Path = "match/ground/{0}", Sprite = "", Duration = 3, Blocking = true },
        };
        var telling = new RunClientActionCommand(new RunClientAction { ClientAction = action });
        CommandUtil.Execute(telling);
        return telling;
    }

    /// <summary>
    /// Hands the messages straight to the client's session as if the opponent had sent them. The
    /// server isn't asked, so texts that it might not pass on can be tried as well.
    /// </summary>
    private void say(params string[] emotes)
    {
        foreach (var emote in emotes)
        {
            game.Session.DispatchOfflineMessage(new VantrelEmote { Player = game.Current.Player2AccountID, Emote = emote, Purpose = "Emote" });
        }
    }

    /// <summary>
    /// Searches the message as JSON, so it finds an attack wherever the word stands in it, without
    /// knowing the message's type.
    /// </summary>
    private static bool isAttack(object message) => JSON.ToJSON(message).Contains("DeclareAttacker", StringComparison.Ordinal);

    private string wordsOf(string bubble) => game.Find<Text>(bubble).Value;

    /// <summary>Holds it on the player's own picture for so many frames.</summary>
    private void press(string device, int frames)
    {
        var me = AnimationMatchData.Find().Player1Entity!;
        var devices = game.Host.Devices;

        var place = game.Input.PointOf(me);
        // A gamepad is plugged in only when it is used. The 0 for other devices isn't read.
        var gamepad = device == "gamepad" ? game.Input.PlugGamepad() : 0;

        // Keys and gamepads act on what is selected, so the picture is selected first. Several
        // views can show the player, and the one wanted has a Selectable. The mouse is moved to
        // the picture instead, and the finger brings its own place.
        if (device is "key" or "gamepad")
        {
            var picture = game.All<SubscriptionProvider>().First(view => view.Data == me.Composition && view.GetComponent<Selectable>().Exists());
            game.Input.GoTo(picture.GetComponent<Selectable>()!);
        }
        else
        {
            game.Input.MoveMouse(place);
        }

        (Action Begin, Action End) held = device switch
        {
            "mouse" => (() => devices.Press(PointerButton.Left), () => devices.Release(PointerButton.Left)),
            "finger" => (() => devices.Touch(1, TouchPhase.Began, place), () => devices.Touch(1, TouchPhase.Ended, place)),
            "key" => (() => devices.Press(Key.Return), () => devices.Release(Key.Return)),
            _ => (() => devices.Press(gamepad, GamepadButton.South), () => devices.Release(gamepad, GamepadButton.South)),
        };
        // The frames between both actions are the length of the press, which decides between
        // attacking and speaking. Three more let the game react to the release.
        held.Begin();
        game.RunFrames(frames);
        held.End();
        game.RunFrames(3);
    }

    /// <summary>
    /// Clicks the portrait of the player or, with false, of the opponent. The place is worked out
    /// at each call from the current match.
    /// </summary>
    private void clickOn(bool me)
    {
        var match = AnimationMatchData.Find();
        game.Input.Click(game.Input.PointOf((me ? match.Player1Entity : match.Player2Entity)!));
    }
}
