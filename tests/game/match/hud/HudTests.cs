/*
 * Plays matches with a headless client against a server started in the same process, and checks
 * what the board shows and which question stands. The test framework makes a new instance for each
 * test, so no server or client is shared between them. A test usually calls begin with a text that
 * lays out the match, acts by simulated mouse, keys and touch or by calling a component directly,
 * and lets a counted number of frames pass. Then it compares the current offer with the one it
 * remembered: an unchanged offer means that a press was not taken as an answer. The helpers at the
 * end hold the steps that tests share, and written tells what the client has sent.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.context;
using vantrel.data;
using vantrel.localization;
using vantrel.match.cards;
using vantrel.match.dialogs;
using vantrel.match.effects.conditions;
using vantrel.match.guidance;
using vantrel.match.guidance.actions;
using vantrel.match.guidance.events;
using vantrel.match.hud;
using vantrel.match.messages;
using vantrel.match.selection;
using vantrel.match.selection.combat;
using vantrel.match.selection.input;
using vantrel.match.sequences.replay;
using vantrel.match.sidedecking;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.server;
using vantrel.ui.time;
using vantrel.ui.values;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;
using vrk.core.switchboard;
using vrk.core.timers;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.tests.hud;

/// <summary>What the board says and asks, in matches on the local server.</summary>
public sealed class HudTests : IDisposable
{
    /// <summary>
    /// Field initializers run before the constructor's body, so the server is up when the client
    /// connects to it. Tests that disturb the connection look it up as SessionOf("ann"), so that
    /// name must match the constructor's.
    /// </summary>
    private readonly LocalServer server = LocalServer.Start();
    private readonly MatchClient game;

    public HudTests() => game = new MatchClient(server, "ann", MatchClient.Board);

    /// <summary>
    /// Searched for again at each read, so a test gets the button as it is at that moment and may
    /// read it before and after the board changes.
    /// </summary>
    private PhaseButtonColor button => game.Find<PhaseButtonColor>("Sun");

    /// <summary>
    /// The tests compare this with keys such as "actionButton.endturn", not with translated words.
    /// </summary>
    private string label => game.Find<Text>("Words").Value;

    public void Dispose()
    {
        // The client goes first, while the server it is connected to still runs.
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Opponent_IsCalledAsTheyCallThemselves()
    {
        // The account must exist before Begin names it as the opponent. The dollar signs belong to
        // the name, and the check below wants them on the screen unchanged.
        server.MakeAccount("$ben$", "secret", "returning-player");
        game.Begin("1 30x1.3;health=25;hand=1.7 30x1.3;health=25 1.begins", "$ben$");
        game.WaitForQuestion();
        Assert.Contains("$ben$", game.Texts());
    }

    /// <summary>A board that is left takes along what it says, and when that would have ended.</summary>
    [Fact]
    public void WhatIsSaidOnOneBoard_CutsNothingShortOnTheNext()
    {
        // "Two" is checked 45 frames after it was said, which is 77 frames after "One" (30 + 2 +
        // 45). An end left over from "One" that fell into that time would clear the text, and the
        // check would find null.
        say("One");
        game.RunFrames(30);
        // Loading another scene is what leaves the first board, with its message still standing.
        game.Engine.Scenes.Load("PlaymatListeners");
        game.RunFrames(2);
        say("Two");
        game.RunFrames(45);
        // Reads the message from its context object, not from the screen. Where nothing is said
        // there is no such object, so the conditional access gives null and the comparison fails.
        Assert.Equal("Two", ContextObjectUtil.GetContextObjectByComponent<BasicDescription>(DisplayFailFeedback.Context)?.Description);

        static void say(string words) => CommandUtil.Execute(new DisplayFailFeedback(new UnlocalizedText(words)));
    }

    /// <summary>
    /// The sentence is repeated to change its length: 10 characters are gone after three seconds,
    /// while 12 times 10, or 120, still stand. The Chinese one has 5 characters, and 6 times 5, or
    /// 30, must already be enough to stay.
    /// </summary>
    [Theory]
    [InlineData("It rests. ", 1, false)]
    [InlineData("It rests. ", 12, true)]
    [InlineData("它在休息。", 6, true)]
    public void WhySomethingCantBeDone_StaysUntilItIsRead(string sentence, int times, bool isStillSaid)
    {
        var words = new UnlocalizedText(string.Concat(Enumerable.Repeat(sentence, times)));
        // The same words take two ways: as a command made directly, and as the one the factory
        // makes from a guidance action. Both must end in the same context object and keep the same
        // time.
        Command[] refusals = [new DisplayFailFeedback(words), ClientActionFactory.Create(trigger: null, new FailFeedback { Text = words })];

        foreach (var refusal in refusals)
        {
            CommandUtil.Execute(refusal);
            // Dividing by the frame time turns three seconds into a number of frames, so the test
            // keeps its meaning if the step changes. The cast drops a fraction of a frame.
            game.RunFrames((int)(3 / HeadlessGame.FrameTime));
            Assert.Equal(isStillSaid, ContextObjectUtil.GetContextObjectByComponent<BasicDescription>(DisplayFailFeedback.Context) is not null);
        }
    }

    /// <summary>The opponent has a unit without keywords, or one that taunts. They attack with all they have.</summary>
    [Theory]
    [InlineData("health=25;power=7x1.1;hand=1.7", "play=1.31", "", "actionButton.endturn", ButtonColor.Yellow)]
    [InlineData("health=25;power=7x1.1", "play=1.31", "", "actionButton.endturn", ButtonColor.Green)]
    [InlineData("health=25;play=1.10", "play=1.31", "attack", "actionButton.attack", ButtonColor.Green)]
    [InlineData("health=25;play=1.10,3.23", "play=1.31", "", "actionButton.attack", ButtonColor.Green)]
    [InlineData("health=99;play=1.31", "health=99;play=1.22", "pass", "actionButton.noBlocks", ButtonColor.Yellow)]
    [InlineData("health=99;play=1.31", "health=99;play=1.67", "pass", "actionButton.noBlocks", ButtonColor.TauntUnselectable)]
    [InlineData("health=99;power=3x1.1;hand=1.11", "health=99;play=1.22", "pass", "actionButton.continue", ButtonColor.Yellow)]
    public void BigButton_SaysWhatAPressDoes(string mine, string theirs, string action, string words, ButtonColor color)
    {
        // In this text the player's half comes before the opponent's, and semicolons part the
        // settings within a half. "7x1.1" stands for seven of the same card, commas list different
        // ones, and the last word says who begins.
        begin($"1 30x1.1;{mine} 30x1.3;{theirs} 1.begins");

        // With an empty action the button is read as the match begins. This is why
        // "play=1.10,3.23" says attack without a choice: 3.23 must attack, while 1.10 alone needs
        // the toggle first.
        if (action == "attack")
        {
            Finder.FindOrThrow<ToggleSelectAllAttackers>().Toggle();
            game.RunFrames(10);
        }
        else if (action == "pass")
        {
            // The player ends their turn without attacking, so the next question comes when the
            // opponent attacks.
            press();
            // Both conditions are needed: the phase can change before the question for it has
            // come, and an offer alone could still be the old one.
            game.WaitForThreads(() => game.Match!.CurrentPhase == Phases.BlockPhase && game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
            game.RunFrames(45);
        }

        // Compared as one pair, so a failure shows the words and the colour together.
        Assert.Equal((words, color), (label, button.CurrentColor));
    }

    /// <summary>The turn can't end before somebody has attacked who must, and nobody attacks twice in it.</summary>
    [Fact]
    public void WhoeverGoesOn_WhileAUnitMustAttack_CanHaveOthersJoinIt()
    {
        begin("1 30x1.1;health=25;play=1.10,3.23 30x1.3;health=25 1.begins");
        Assert.Contains("com.brenholtcraft.vantrel.rules.states.AttackPhase.DoState.TargetSelectionPrompt", game.Texts());
        // The children stand in the order of the setup, so units[0] is 1.10 and units[1] is 3.23,
        // the one that must attack.
        var units = AnimationMatchData.Find().Entities!.Player1.Field!.Children;
        // This press does not end the turn. It chooses the unit that must attack and leaves the
        // attack open for others, as the two checks below show.
        press();
        game.RunFrames(20);
        var attack = Assert.IsType<MultipleSelectionWithTargetsNode>(game.Selection.CurrentOffer);
        Assert.Equal([units[1].EntityID], attack.PreviousSelections);

        // The other unit joins the same node. The list is read again from the node kept in attack,
        // where it has grown from one to two.
        game.Input.Click(game.Input.PointOf(units[0]));
        game.RunFrames(20);
        Assert.Equal(2, attack.PreviousSelections.Count);
        // Now the press sends the attack off, and the question is replaced within the frame that
        // press runs.
        press();
        Assert.NotEqual(attack, game.Selection.CurrentOffer);
    }

    /// <summary>The player comes in their first turn, which is the first or the second one of the match.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void FirstTurn_IsMarkedBesideWhoeverHadIt(int first, bool isMine)
    {
        // The number goes into the last word of the setup. With 2 the opponent has their whole
        // turn first, and begin returns only when the player is asked.
        begin($"1 30x1.1;health=25;power=1.1 30x1.3;health=25;power=1.3 {first}.begins");
        game.RunFrames(2);
        // Both sides have a totem, so the one with an active "Began" is looked for. Assert.Single
        // fails if neither has it and also if both do.
        var began = Assert.Single(game.All<GoFirstVisibilityController>(), static totem => totem.Transform.Find("Began")!.Object.ActiveSelf);
        Assert.Equal(isMine ? "Totem" : "TheirTotem", began.Object.Name);
    }

    /// <summary>What has happened can be seen once more while nothing else happens, and before the player has begun to answer.</summary>
    [Fact]
    public void LookingBack_IsOffered_WhileTheMatchWaitsForThePlayer()
    {
        begin("1 30x1.1;health=25;play=1.10 30x1.3;health=25;play=1.31 1.begins");
        var replay = game.Find<Group>("Replay");
        game.RunFrames(30);
        Assert.True(replay.Interactable);

        // What can be done now has nothing to do with what is seen meanwhile.
        var (past, line) = (Finder.FindOrThrow<ReplayState>(), game.Find<ContextualPromptRenderer>().Object.GetComponentInChildren<Text>()!);
        // There must be words before the replay, or the empty line during it would prove nothing.
        Assert.NotEmpty(line.Value);
        past.Toggle();
        game.RunFrame();
        // While the past is shown the prompt is empty, and it must be so after a single frame.
        Assert.Equal((true, ""), (past.Replaying, line.Value));

        // Whoever presses twice wants to see it.
        past.Toggle();
        Assert.False(past.Canceled);
        game.RunUntil(() => game.All<ToggleTime>().Any(static faster => faster.ActiveAndEnabled));
        // Switching the control on by code has the same effect as a click: the engine's clock runs
        // at three times its pace.
        game.Find<ToggleTime>().GetComponentOrThrow<Toggle>().IsOn = true;
        Assert.Equal(3, game.Engine.Clock.Scale);
        game.WaitForThreads(() => !past.Replaying, HeadlessGame.FrameTime);
        game.RunFrames(30);
        // The question comes back by itself after the replay, without a new offer from the server.
        Assert.NotEmpty(line.Value);

        // Each time it begins at the usual pace.
        past.Toggle();
        game.RunUntil(() => game.All<ToggleTime>().Any(static faster => faster.ActiveAndEnabled));
        // The control was left on in the first replay. Here it must be off again and the clock at
        // 1, or the earlier choice would have carried over.
        Assert.Equal((false, 1), (game.Find<ToggleTime>().GetComponentOrThrow<Toggle>().IsOn, game.Engine.Clock.Scale));
        game.WaitForThreads(() => !past.Replaying, HeadlessGame.FrameTime);
        game.RunFrames(30);

        // Behind a dialog nobody would see it.
        var dialogs = Finder.FindOrThrow<RevealDialogInstantiator>();
        // An empty list will do, since only the open dialog matters. It is closed again below so
        // that the following steps meet a free board.
        dialogs.OpenCardListDialog("Cards", []);
        past.Toggle();
        Assert.False(past.Replaying);
        dialogs.CloseCardList();

        // Whoever presses something to see the end of it hasn't answered.
        var (offer, input) = (Selection.Get().CurrentOffer, Finder.FindOrThrow<PlaymatInput>());
        // With input forbidden, both the big button and the toggle for all attackers must have no
        // effect. The offer is compared twice, as the current one and with its own Current, so a
        // half-made choice would show as well.
        input.SetInputAllowed(false);
        game.RunFrame();
        game.Find<PhaseButton>().ContinueAction();
        Finder.FindOrThrow<ToggleSelectAllAttackers>().Toggle();
        game.RunFrames(30);
        Assert.Equal((offer, offer), (Selection.Get().CurrentOffer, offer!.Current));
        input.SetInputAllowed(true);
        game.RunFrames(2);

        // The same toggle works once input is allowed. It begins an attack, and a player who has
        // begun to answer is no longer offered the replay.
        Finder.FindOrThrow<ToggleSelectAllAttackers>().Toggle();
        game.RunFrames(30);
        Assert.False(replay.Interactable);
    }

    /// <summary>The server has forgotten the match when its last fight is still to be seen, so the player would wait for the past in vain.</summary>
    [Fact]
    public void NobodyLooksBack_OnceTheMatchIsOver()
    {
        // The opponent has a single point of health, so one attack ends the match.
        begin("1 30x1.1;health=25;play=1.10 30x1.3;health=1 1.begins");
        Finder.FindOrThrow<ToggleSelectAllAttackers>().Toggle();
        game.RunFrames(10);
        game.Find<PhaseButton>().ContinueAction();
        // This is the gap that the test is about: the client has been told of the end but is still
        // in the match. Waiting any longer could miss it.
        game.WaitForThreads(() => game.Current.ReceivedMatchEndMessage, HeadlessGame.FrameTime);
        Assert.True(game.Current.InMatch);

        var past = Finder.FindOrThrow<ReplayState>();
        past.Toggle();
        Assert.False(past.Replaying);
    }

    /// <summary>Its cards are only there for the question, and the past knows nothing of them.</summary>
    [Fact]
    public void QuestionThatWasPutAside_IsAskedAnew_AfterLookingBack()
    {
        begin("1 30x1.1;health=25;play=2.4 30x1.3;health=25 1.begins");
        game.RunFrames(90);
        // Only active texts count, because hidden ones may hold old words. They are sorted, as the
        // search need not return them in the same order once the dialog has been filled anew.
        string[] words() => [.. game.All<Text>("Question").Where(static text => text.ActiveAndEnabled).Select(static text => text.Value).Order()];
        var (dialog, past, asked) = (game.Find<ChoiceDialog>("Question"), Finder.FindOrThrow<ReplayState>(), words());
        Assert.True(dialog.IsOpen);

        // The question is put aside, not answered, so it is still owed when the past has been
        // shown.
        dialog.Suspend();
        past.Toggle();
        game.WaitForThreads(() => !past.Replaying, HeadlessGame.FrameTime);
        game.RunFrames(90);
        // Nothing in the test opens the dialog again. It must return by itself, and with the words
        // it had before.
        Assert.True(dialog.IsOpen);
        Assert.Equal(asked, words());
    }

    /// <summary>Only some matches have a market, and it can come later.</summary>
    [Fact]
    public void PlaceThatComesAndGoes_IsShownWhileItIsThere()
    {
        begin("1 30x1.1;health=25 30x1.3;health=25 1.begins");
        // The provider is the view's link to its data: it holds the composition of the entity that
        // is shown at this place.
        var provider = game.All<TemporaryEntityObject>()[0].GetComponent<SubscriptionProvider>()!;
        var player = AnimationMatchData.Find().Entities!.Player1;
        var market = player.Conjure!;
        Assert.Equal(market.Composition, provider.Data);

        // The market is taken out of the client's own data, without a message from the server. One
        // frame must be enough for the view to follow.
        player.Player!.RemoveChild(market);
        game.RunFrame();
        // A place without an entity still has data, but that holds no entity component. This is
        // why the component is asked for and the data itself is not compared with null.
        Assert.Null(provider.Data!.TryGetOne<EntityComponent>());

        player.Player.AddChild(market);
        game.RunFrame();
        Assert.Equal(market.Composition, provider.Data);
    }

    /// <summary>They wanted the opponent's turn to go on, or attacked by a double press, and see only now what they are asked.</summary>
    /// <param name="mine">What the player has in play.</param>
    /// <param name="theirs">What the opponent has.</param>
    /// <param name="attacks">Whether the player does.</param>
    /// <param name="phase">In which they are asked next.</param>
    /// <param name="presses">How many follow then, without a pause.</param>
    [Theory]
    [InlineData("health=25;play=1.10", "health=25", false, Phases.MainPhase, 6)]
    [InlineData("health=99;play=1.31", "health=99;play=1.22", false, Phases.BlockPhase, 6)]
    [InlineData("health=25;play=1.10", "health=25", true, Phases.MainPhase, 5)]
    [InlineData("health=25;play=1.10", "health=25;play=2.4", true, Phases.MainPhase, 1)]
    public void PressThatComesWithTheQuestion_DoesntAnswerIt(string mine, string theirs, bool attacks, Phases phase, int presses)
    {
        begin($"1 30x1.1;{mine} 30x1.3;{theirs} 1.begins");

        if (attacks)
        {
            Finder.FindOrThrow<ToggleSelectAllAttackers>().Toggle();
            game.RunFrames(10);
        }

        // Taken after the attackers are chosen, so in the attacking cases the first press sends
        // the attack and any later offer is a new question.
        var (last, frames) = (game.Selection.CurrentOffer, 0);
        game.WaitForThreads(isAsked, HeadlessGame.FrameTime);
        var offer = game.Selection.CurrentOffer;

        // Each round leaves 12 frames before a press and 5 after it, so presses come 17 frames
        // apart. Six rounds take 102 frames, more than the 45 that are enough below: what counts
        // is the pause before a press, not the age of the question.
        for (var i = 0; i < presses; i++)
        {
            game.RunFrames(12);
            game.Find<PhaseButton>().ContinueAction();
            game.RunFrames(5);
            Assert.Equal(offer, game.Selection.CurrentOffer);
        }

        game.RunFrames(45);
        press();
        game.RunFrames(5);
        Assert.NotEqual(offer, game.Selection.CurrentOffer);

        bool isAsked()
        {
            // The increment comes after the comparison, so the button is pressed at the first poll
            // and then at every twelfth.
            if (frames++ % 12 == 0)
            {
                game.Find<PhaseButton>().ContinueAction();
            }

            // The phase alone is not enough. In the attacking cases it is the main phase before
            // and after, and only the comparison with the last offer tells the two apart.
            return game.Match!.CurrentPhase == phase && game.Selection.CurrentOffer is { } next && next != last;
        }
    }

    /// <summary>The button is grey while the opponent decides on blocks, and ends the turn as soon as that is over.</summary>
    [Fact]
    public void WhoeverPressesOnUntilTheirAttackIsOver_KeepsTheRestOfTheirTurn()
    {
        begin("1 30x1.1;health=25;power=7x1.1;hand=1.7;play=1.10 30x1.3;health=25 1.begins");
        Finder.FindOrThrow<ToggleSelectAllAttackers>().Toggle();
        game.RunFrames(20);
        // Remembers the attack that is being chosen. Any other offer after it is the question that
        // follows the fight.
        var (attack, frames) = (game.Selection.CurrentOffer, 0);
        game.WaitForThreads(isAsked, HeadlessGame.FrameTime);
        // Two frames after the question the button must still be ignored, although the same
        // presses were meant for the attack a moment ago.
        expectPause(2);

        bool isAsked()
        {
            // Checked before anything else, so the loop stops without pressing once more into the
            // new question.
            if (game.Selection.CurrentOffer is { } next && next != attack)
            {
                return true;
            }

            // The connection is held silent for the first 60 polls, which draws out the time in
            // which the opponent decides. The presses at 0, 20 and 40 fall into it, and the one at
            // 60 comes when the line is open again.
            server.SessionOf("ann")!.Misbehaviour.Silent = frames < 60;

            if (frames++ % 20 == 0)
            {
                game.Find<PhaseButton>().ContinueAction();
            }

            return false;
        }
    }

    /// <summary>They have seen that it is their turn, however short it is yet. Those who press the button on and on may not have.</summary>
    /// <param name="plays">Whether they play a card; otherwise they attack.</param>
    /// <param name="pressesOn">Whether they have pressed the button until their turn came.</param>
    /// <param name="isEarly">Whether they press it once before the server has answered.</param>
    [Theory]
    [InlineData(true, false, false)]
    [InlineData(false, false, false)]
    [InlineData(true, true, false)]
    [InlineData(true, false, true)]
    public void WhoeverHasPlayedOrAttacked_GoesOnAtOnce(bool plays, bool pressesOn, bool isEarly)
    {
        // Begins the match without the helper and waits for the offer itself, so that the turn is
        // just ten frames old when the player acts.
        game.Begin("1 30x1.1;health=25;power=7x1.1;hand=1.7;play=1.10 30x1.3;health=25 1.begins");
        game.WaitForThreads(() => game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        game.RunFrames(10);
        // The local function below reads this offer as the one to get past. It is replaced later,
        // but only after that wait is over.
        var (offer, frames) = (game.Selection.CurrentOffer, 0);

        if (pressesOn)
        {
            // Presses through the opponent's turn until the player's next one, so the new question
            // arrives in the middle of a row of presses.
            game.WaitForThreads(isNextTurn, HeadlessGame.FrameTime);
        }

        var player = AnimationMatchData.Find().Entities!.Player1;
        var line = server.SessionOf("ann")!.Misbehaviour;
        line.Silent = isEarly;
        // Takes the first card in hand to play it, or the first unit on the field to attack with
        // it.
        click(game.Input.PointOf((plays ? player.Hand! : player.Field!).Children[0]));

        if (plays)
        {
            // A card needs a second click for its place. This one falls on the board, at fixed
            // shares of the screen's width and height.
            click(game.Host.Screen.Size * new Vector2(0.3f, 0.62f));
        }

        if (isEarly)
        {
            // The press comes while the server's answer is held back. It must not spoil the later
            // one, which is made after the line is open again.
            game.Find<PhaseButton>().ContinueAction();
            game.RunFrames(9);
            line.Silent = false;
        }

        game.WaitForThreads(() => game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        offer = game.Selection.CurrentOffer;
        click(game.Input.PointOf(game.Find<PhaseButton>()));
        // The two sides agree in opposite ways: those who had pressed on must find the offer
        // unchanged, and the others must find it gone at the first click.
        Assert.Equal(pressesOn, offer == game.Selection.CurrentOffer);

        bool isNextTurn()
        {
            if (frames++ % 12 == 0)
            {
                game.Find<PhaseButton>().ContinueAction();
            }

            return game.Match!.CurrentPhase == Phases.MainPhase && game.Selection.CurrentOffer is { } next && next != offer;
        }

        // Moving, pressing and releasing have a frame each, so the client sees three separate
        // steps as it would from a real mouse.
        void click(Vector2 where)
        {
            game.Host.Devices.MoveMouse(where);
            game.RunFrame();
            game.Host.Devices.Press(PointerButton.Left);
            game.RunFrame();
            game.Host.Devices.Release(PointerButton.Left);
            game.RunFrame();
        }
    }

    /// <summary>They press twice to take back a card or unit, half a second apart. Only who pauses then means what the button does without it.</summary>
    [Theory]
    [InlineData("health=25;power=7x1.1;hand=1.7", "health=25", Phases.MainPhase)]
    [InlineData("health=99;play=1.31", "health=99;play=1.22", Phases.BlockPhase)]
    public void WhoeverTakesSomethingBack_DoesntGoOnByTheSamePresses(string mine, string theirs, Phases phase)
    {
        begin($"1 30x1.1;{mine} 30x1.3;{theirs} 1.begins");

        if (phase == Phases.BlockPhase)
        {
            press();
            game.WaitForThreads(() => game.Match!.CurrentPhase == phase && game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
            // The question to block gets old enough here that the pause after a new question can't
            // be what holds the presses back further down.
            game.RunFrames(90);
        }

        var (offer, player) = (game.Selection.CurrentOffer!, AnimationMatchData.Find().Entities!.Player1);
        game.Input.Click(game.Input.PointOf((phase == Phases.MainPhase ? player.Hand! : player.Field!).Children[0]));
        game.RunFrames(10);
        // Shows that something was really chosen. Without this the loop would pass even if the
        // click had missed.
        Assert.NotEqual(offer, offer.Current);

        for (var i = 0; i < 2; i++)
        {
            // The first press takes the choice back, so that Current is the offer again. The
            // second comes 17 frames later and must do nothing, or it would end the turn or pass
            // on blocking.
            game.Find<PhaseButton>().ContinueAction();
            game.RunFrames(17);
            Assert.Equal((offer, offer), (game.Selection.CurrentOffer, offer.Current));
        }

        // Together with the 17 frames of the last round this makes 47 without a press, after which
        // the button means what it says again.
        game.RunFrames(30);
        game.Find<PhaseButton>().ContinueAction();
        game.RunFrames(5);
        Assert.NotEqual(offer, game.Selection.CurrentOffer);
    }

    /// <summary>The button said "Fight" when they played it, and the fight began without them.</summary>
    [Fact]
    public void WhoeverPlaysTheirLastFastCardInAFight_DoesntEndTheirTurnByGoingOn()
    {
        // The order of the hand matters: Children[1] below is 1.11, the card that can be played in
        // the fight. The other one stays, so the player still has something to do in the main
        // phase.
        begin("1 30x1.1;health=25;power=7x1.1;hand=1.7,1.11;play=1.10 30x1.3;health=25 1.begins");
        Finder.FindOrThrow<ToggleSelectAllAttackers>().Toggle();
        game.RunFrames(20);
        press();
        game.WaitForThreads(() => game.Match!.CurrentPhase == Phases.PreFightStack && game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        game.RunFrames(60);
        Assert.Equal("actionButton.fight", label);

        var entities = AnimationMatchData.Find().Entities!;
        game.Input.Click(game.Input.PointOf(entities.Player1.Hand!.Children[1]));
        game.RunFrames(10);
        game.Input.Click(game.Input.PointOf(entities.Player2.Player!));
        // The card is aimed at the opponent, and with it gone the fight goes on by itself. The
        // next main phase question is the one that must not be answered by accident.
        game.WaitForThreads(() => game.Match!.CurrentPhase == Phases.MainPhase && game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        expectPause(20);
    }

    /// <summary>They may want to block others, too, or to have somebody else do it.</summary>
    [Fact]
    public void WhoeverHasTheButtonBlock_SeesWhoDoes_BeforeTheyConfirmIt()
    {
        // The opponent's 1.67 is the unit that taunts. It makes the button offer to block, where
        // without it a press would let the attack through.
        begin("1 30x1.1;health=99;play=1.31 30x1.3;health=99;play=1.67 1.begins");
        press();
        game.WaitForThreads(() => game.Match!.CurrentPhase == Phases.BlockPhase && game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        game.RunFrames((int)(31 / HeadlessGame.FrameTime));
        // This press only chooses a blocker. The pattern below waits until one is entered in the
        // selection, which is still open.
        game.Find<PhaseButton>().ContinueAction();
        game.WaitForThreads(() => game.Selection.CurrentOffer is MultipleSelectionWithTargetsNode { PreviousSelections.Count: 1 }, HeadlessGame.FrameTime);
        game.RunFrames(9);
        var offer = game.Selection.CurrentOffer;
        // Nine frames after the blocker appeared, a press must not confirm it. After 35 more
        // frames without one, the click does.
        game.Find<PhaseButton>().ContinueAction();
        game.RunFrames(35);
        Assert.Equal(offer, game.Selection.CurrentOffer);
        press();
        Assert.NotEqual(offer, game.Selection.CurrentOffer);
    }

    /// <summary>The button would seem dead to them, and their turn wouldn't end.</summary>
    [Fact]
    public void WhoeverPressesOnWithoutAPause_IsHeardInTheEnd()
    {
        begin("1 30x1.1;health=25;play=1.10 30x1.3;health=25 1.begins");
        // The lambdas read this variable when they run, not when they are made. It may be set anew
        // between the calls because the first wait has ended by then.
        var offer = game.Selection.CurrentOffer;
        pressUntil(() => game.Match!.CurrentPhase == Phases.MainPhase && game.Selection.CurrentOffer is { } next && next != offer);
        offer = game.Selection.CurrentOffer;
        pressUntil(() => game.Selection.CurrentOffer != offer);

        void pressUntil(Func<bool> isDone)
        {
            // Each call counts from zero, so its first press comes at once and the others follow
            // every 12 frames. That is closer together than the pause that normally makes a press
            // count, and yet the wait must end.
            var frames = 0;
            game.WaitForThreads(
                () =>
                {
                    if (frames++ % 12 == 0)
                    {
                        game.Find<PhaseButton>().ContinueAction();
                    }

                    return isDone();
                },
                HeadlessGame.FrameTime);
        }
    }

    [Fact]
    public void QuickStrokeOverTheGround_HasAllAttack_OrNobody()
    {
        // The switchboard is added before the match begins. No feature is open yet, so the first
        // stroke must do nothing.
        var features = game.AddService<FeatureSwitchboard>();
        begin("1 30x1.1;health=25;hand=2x1.1;play=1.10,1.7 30x1.3;health=25;play=1.31,1.31 1.begins");
        var (left, right) = (game.Host.Screen.Size * new Vector2(0.22f, 0.56f), game.Host.Screen.Size * new Vector2(0.22f, 0.56f) + new Vector2(120, 0));
        game.Input.Drag(left, right);
        Assert.IsNotType<MultipleSelectionWithTargetsNode>(game.Selection.CurrentOffer);

        // Handled as if the server had sent it. The feature is named here with capitals and asked
        // for below without them, so case must not matter.
        game.Session.DispatchOfflineMessage(new AllFeatureStatuses_v2 { Open = [new Feature { FeatureName = "SwipeAttackAllFeature" }] });
        game.RunUntil(() => features.GetStatus("swipeattackallfeature"));

        // This button takes things back.
        game.Input.Drag(left, right, PointerButton.Right);
        Assert.IsNotType<MultipleSelectionWithTargetsNode>(game.Selection.CurrentOffer);

        // A stroke to the right chooses both units, 1.10 and 1.7. The one back to the left gives
        // them up, which the change of the offer's type shows.
        game.Input.Drag(left, right);
        Assert.Equal(2, Assert.IsType<MultipleSelectionWithTargetsNode>(game.Selection.CurrentOffer).PreviousSelections.Count);

        game.Input.Drag(right, left);
        game.WaitForThreads(() => game.Selection.CurrentOffer is SelectionWithTargetsAndActionsNode, HeadlessGame.FrameTime);

        // There is little free ground between the units of both.
        var enemies = AnimationMatchData.Find().Entities!.Player2.Field!.Children;
        // Halfway between the two enemy units, where a stroke still counts as one over the ground.
        var between = (game.Input.PointOf(enemies[0]) + game.Input.PointOf(enemies[1])) / 2;
        game.Input.Drag(between, between + new Vector2(120, 0));
        Assert.IsType<MultipleSelectionWithTargetsNode>(game.Selection.CurrentOffer);
        // Takes the attack back, so that the strokes below start from a question without a choice.
        game.Input.Drag(right, left);
        game.WaitForThreads(() => game.Selection.CurrentOffer is SelectionWithTargetsAndActionsNode, HeadlessGame.FrameTime);

        // Whoever misses a card or a unit by a little meant that one.
        var mine = AnimationMatchData.Find().Entities!.Player1;
        var (units, cards) = (mine.Field!.Children, mine.Hand!.Children);
        var lastCard = game.Input.PointOf(cards[^1]);

        // The points are midway between two units, midway between the last two cards, and as far
        // beyond the last card as its neighbour lies before it. With those two at 100 and 160 the
        // third point is 160 + (160 - 100) = 220.
        foreach (var missed in new[]
        {
            (game.Input.PointOf(units[0]) + game.Input.PointOf(units[1])) / 2,
            (game.Input.PointOf(cards[^2]) + lastCard) / 2,
            lastCard + (lastCard - game.Input.PointOf(cards[^2])),
        })
        {
            game.Input.Drag(missed, missed + new Vector2(120, 0));
            game.RunFrames(5);
            Assert.IsNotType<MultipleSelectionWithTargetsNode>(game.Selection.CurrentOffer);
        }
    }

    [Fact]
    public void Clock_Warns_OnceLittleTimeIsLeft()
    {
        begin("1 30x1.1;health=25 30x1.3;play=1.31 1.begins");
        var warning = Finder.FindOrThrow<PlayerAvatarTurnTimerAnimator>();
        // The timer is tied to the player by this ID under the name "turn" before it is created,
        // so the avatar knows whose it is when the message arrives.
        var clock = new TimerID(Guid.NewGuid());
        AnimationMatchData.Find().Player1Entity!.SetAttribute(VantrelAttributes.Timers, [new NamedTimer { ID = clock, Name = "turn" }]);
        // The timer starts at 90,000 and counts down, and its event is due at 20,000 remaining.
        // With the server's present time as its last change, no time has run off yet.
        tell(new CreateTimer
        {
            NewTimer = new SerializableTimer
            {
                ID = clock, ChangeRate = -1000, InitialDuration = 90_000, LastModified = game.Session.Session.ServerTimeNow,
                Events = [new() { name = "TimerVisualized", remainingTime = 20_000 }],
            },
        });
        Assert.False(warning.CurrentlyRunning);
        // Takes off 75,000 and leaves at most 15,000, which is below the mark of 20,000, so the
        // warning must run after one frame.
        tell(new AddDuration { ID = clock, AdditionalTime = -75_000 });
        Assert.True(warning.CurrentlyRunning);

        // What covers the big button has one, too.
        game.Find<RevealDialogInstantiator>().OpenCardListDialog("", []);
        game.RunFrames(20);
        // Under a minute is left, so the clock in the list starts with "0:".
        Assert.Contains(game.Texts("List"), static text => text.StartsWith("0:", StringComparison.Ordinal));
        // Gives back what was taken. What remains is above the mark again, and the warning must
        // stop, not run on to the end.
        tell(new AddDuration { ID = clock, AdditionalTime = 75_000 });
        Assert.False(warning.CurrentlyRunning);

        // Feeds the client a message without the server and runs the one frame in which the views
        // react.
        void tell(VRKEvent message)
        {
            game.Session.DispatchOfflineMessage(message);
            game.RunFrame();
        }
    }

    /// <summary>Two messages half a second apart: the second one has its whole time.</summary>
    [Fact]
    public void WhatTheServerSays_StandsInPlaceOfTheQuestion_ForAMoment()
    {
        begin("1 30x1.1;health=25 30x1.3;play=1.31 1.begins");
        // Inactive objects are searched too, so the line is found even while it shows nothing.
        var line = game.Find<ContextualPromptRenderer>().Object.GetComponentInChildren<Text>(includeInactive: true)!;
        var question = line.Value;

        CommandUtil.Execute(new PromptMessageCommand(new PromptMessage { Message = new UnlocalizedText("One.") }));
        game.RunFrames(15);
        Assert.Equal("One.", line.Value);

        CommandUtil.Execute(new PromptMessageCommand(new PromptMessage { Message = new UnlocalizedText("Another."), Blocking = true }));
        // "Another." has stood for 55 frames here and is gone at 65. "One." came 15 frames
        // earlier, so its end would fall 40 to 50 frames after the second message and would have
        // cut that short before this check.
        game.RunFrames(55);
        Assert.Equal("Another.", line.Value);
        game.RunFrames(10);
        Assert.Equal(question, line.Value);

        // Where it says what would cost them the match, nobody reads that in two seconds.
        CommandUtil.Execute(new PromptMessageCommand(new PromptMessage { Message = new UnlocalizedText("Do nothing for so many turns, and you lose.") }));
        // The long sentence outlasts the 65 frames of the short ones: it still stands after 90 and
        // has made way for the question after 180.
        game.RunFrames(90);
        Assert.NotEqual(question, line.Value);
        game.RunFrames(90);
        Assert.Equal(question, line.Value);
    }

    [Fact]
    public void WhoeverHasNothingToDo_ReadsForWhomTheMatchWaits()
    {
        begin("1 30x1.1;health=25 30x1.3;play=1.31 1.begins");
        var line = game.Find<ContextualPromptRenderer>().Object.GetComponentInChildren<Text>(includeInactive: true)!;
        var (question, opponent) = (line.Value, game.Current.Player2AccountID);
        // The player has a question of their own at this point, which goes before the news that
        // the opponent is away.
        game.Session.DispatchOfflineMessage(new PlayerDisconnected { GameID = game.Current.GameID, AccountID = opponent, WaitTime = 119 });
        game.RunFrames(3);
        Assert.Equal(question, line.Value);

        // Takes the question away without an answer, so there is room for the notice. Once the
        // opponent is back, the line must be empty and not show the old question.
        game.Selection.EndOffer();
        game.RunFrames(3);
        Assert.Equal("match.away", line.Value);

        game.Session.DispatchOfflineMessage(new PlayerReconnected { GameID = game.Current.GameID, AccountID = opponent });
        game.RunFrames(3);
        Assert.Equal("", line.Value);
    }

    /// <summary>The player aims with the only card that is offered.</summary>
    [Fact]
    public void NumbersOfAQuestion_AreThoseOfTheCardThatIsOffered()
    {
        begin("1 30x1.1;health=25 30x1.3;play=1.31 1.begins");
        var me = AnimationMatchData.Find().Player1Entity!;
        // The card exists only in the offer: its ID is new, and no entity in the match has it. The
        // 7 can therefore come only from these attributes, while the player, who is source and
        // target, has 25 health.
        var offered = new MutableAttributes();
        offered.SetAttribute(VantrelAttributes.CardType, CardTypes.Unit);
        offered.SetAttribute(VantrelAttributes.Health, 7);
        // The question from the match has to end before the test's own one can take its place.
        game.Selection.EndOffer();
        game.Selection.BeginOffer(new CustomChoiceWithTargetsRequired
        {
            Forced = true,
            IgnoreFirst = true,
            ChoiceKind = "Card",
            Choices = [new() { EntityID = new EntityID(Guid.NewGuid()), EntityName = "Card", Attributes = offered.AsReadOnly }],
            ChoiceTargets = [[new EntityListTargetInformation { ValidTargets =
            [
                me.EntityID,
            ], NumberToSelect = 1, Forced = true, TargetPrompt = new($"Take [var,NoFmt: {VantrelAttributes.Health.Key}, 0].") }]],
            TargetPreferences = [TargetPreference.Optimal],
            SourceEntity = me.EntityID,
        });
        game.RunFrames(3);
        Assert.Equal("Take 7.", game.Find<ContextualPromptRenderer>().Object.GetComponentInChildren<Text>(includeInactive: true)!.Value);
    }

    [Fact]
    public void FirstHand_WaitsUntilThePlayersHaveMet()
    {
        begin("7 kindling high-water");
        var keep = game.Find<Button>("Keep").Object;
        Assert.True(keep.ActiveInHierarchy);

        // The command for the start of the match is made by hand, so the test can ask it whether
        // it is done.
        var start = new StartGame(new StartGameEffect { GameID = game.Current.GameID, Num = 1 });
        CommandUtil.Execute(start);
        game.RunFrames(20);
        // Twenty frames in, the opening is still running and the button that was visible before is
        // hidden. After 50 more the command is complete and the button is back.
        Assert.Equal((false, false), (start.Completed, keep.ActiveInHierarchy));

        game.RunFrames(50);
        Assert.Equal((true, true), (start.Completed, keep.ActiveInHierarchy));
    }

    [Fact]
    public void FirstHand_IsKeptOrDrawnAnew()
    {
        begin("7 kindling high-water");
        Assert.Equal(7, AnimationMatchData.Find().Entities!.Player1.MulliganPile!.Children.Count);
        // The big button belongs to the turns, so it is hidden until the first hand is settled.
        // The test uses its return as the sign for that below.
        Assert.False(game.Find<PhaseButton>().Object.ActiveInHierarchy);
        var tooltip = game.Find<MulliganTooltipControl>();
        Assert.Equal("board.mulligan.tip", tooltip.Data);

        // A message from the server must be seen during this choice too, although the big button
        // is not there.
        CommandUtil.Execute(new PromptMessageCommand(new PromptMessage { Message = new UnlocalizedText("Good luck.") }));
        game.RunFrame();
        Assert.Contains("Good luck.", game.Texts());

        game.Input.Click(game.Find<Button>("Redraw"));
        // The second round can be known to the client before its cards are shown, so the buttons
        // may still be on the screen but must not answer yet.
        game.WaitForThreads(() => game.Selection.CurrentChoice is IMulliganChoice { MulliganRound: 2 }, HeadlessGame.FrameTime);

        // Nobody can have seen the new hand yet: that was a double click.
        game.Input.Click(game.Find<Button>("Redraw"));
        // One choice has been written, so the second click sent nothing.
        Assert.Equal(["GameMulliganChoice"], written());
        game.WaitForThreads(() => game.Find<Button>("Keep").IsInteractable(), HeadlessGame.FrameTime, "the new hand");
        Assert.Equal("tooltips.playmat.kiwi", tooltip.Data);
        // One card fewer than the seven of the first hand.
        Assert.Equal(6, ((IMulliganChoice)game.Selection.CurrentChoice!).CardsDrawn);
        // The space bar keeps the hand here. It sends the second choice, after which the big
        // button appears.
        game.Input.Press(Key.Space);
        game.WaitForThreads(() => game.Find<PhaseButton>().Object.ActiveInHierarchy, HeadlessGame.FrameTime);
        Assert.Equal(["GameMulliganChoice", "GameMulliganChoice"], written());
    }

    [Fact]
    public void GuidedMatch_CanWantAnotherFirstHand()
    {
        // The response must be installed before the match begins, as the choice of the first hand
        // comes with its start.
        game.Find<ClientEventResponder>()
            .InstallResponse(new ClientEventResponse { Event = new MulliganPass(), Actions = [new NopBlock()], Handle = new(Guid.NewGuid()) });
        begin("7 kindling high-water");
        Assert.Equal((false, true), (game.Find<Button>("Keep").Interactable, game.Find<Button>("Redraw").Interactable));

        // Calls the control directly, past the disabled button, to show that the guidance holds
        // the answer back there as well.
        game.Find<MulliganControl>().Keep();
        Assert.Empty(written());
    }

    /// <summary>Nothing comes of it, and the question stays.</summary>
    [Theory]
    [InlineData("the end of the turn")]
    [InlineData("an attacker")]
    public void GuidedMatch_CanHoldBack(string what)
    {
        begin("1 30x1.1;health=25;power=1.1;play=1.7 30x1.3;health=25 1.begins");
        var (unit, asked) = (AnimationMatchData.Find().Entities!.Player1.Field!.Children[0], game.Selection.CurrentOffer);
        // The attack is awaited by the archetype of the unit, so the response concerns the very
        // card that act clicks on.
        ClientEvent awaited = what == "an attacker"
            ? new CombatSelectionStepOne { ArchetypeID = unit.GetAttribute(VantrelAttributes.ArchID).Value }
            : new EndTurnClick();
        // The handle is kept because the response is uninstalled by it further down.
        var response = new ClientEventResponse { Event = awaited, Actions = [new NopBlock()], Handle = new(Guid.NewGuid()) };
        game.Find<ClientEventResponder>().InstallResponse(response);
        act();
        // Three signs that nothing happened: the same offer, still open, and no selection made
        // within it.
        Assert.Equal((asked, true, false), (game.Selection.CurrentOffer, asked!.IsOpen, SelectionUtil.HasPriorSelections(asked.Current)));

        game.Find<ClientEventResponder>().UninstallResponse(response.Handle);
        act();
        // Without the response the same click must work. Choosing an attacker moves Current on
        // within the offer, while ending the turn closes or replaces the offer, so any one of the
        // signs will do.
        Assert.True(game.Selection.CurrentOffer != asked || !asked.IsOpen || asked.Current != asked);

        void act()
        {
            game.Input.Click(what == "an attacker" ? game.Input.PointOf(unit) : game.Input.PointOf(game.Find<PhaseButton>()));
            game.RunFrames(20);
        }
    }

    /// <summary>Its cost is taken off as long as it is held, and doesn't come back until it has landed.</summary>
    [Fact]
    public void CardThatIsHeld_ScattersSparks_AndIsPaidOnce()
    {
        begin("1 30x1.1;health=25;power=7x1.1;hand=1.10 30x1.3;play=1.31 1.begins");
        var card = game.Input.PointOf(AnimationMatchData.Find().Entities!.Player1.Hand!.Children[0]);
        game.Host.Devices.MoveMouse(card);
        game.RunFrame();
        game.Host.Devices.Press(PointerButton.Left);

        // Moves the card by 30 at a time, 300 in ten frames, so that it is carried along under the
        // pressed button and doesn't jump.
        for (var i = 1; i <= 10; i++)
        {
            game.Host.Devices.MoveMouse(card + new Vector2(0, 30 * i));
            game.RunFrame();
        }

        // Fails both if the card leaves no effect and if a second one is started while it is
        // carried.
        Assert.Equal("CarriedFire", Assert.Single(game.All<PersistedEffect>()).Name);
        game.Host.Devices.Release(PointerButton.Left);
        game.WaitForThreads(
            () =>
            {
                // Checked at each poll, not just at the end. The seven power less the cost of
                // three must read 4 throughout, so a label that jumped back to 7 in between would
                // fail the test.
                Assert.Contains("4", game.Find<ManaLabel>().Object.GetComponent<Text>()!.Value);
                return AnimationMatchData.Find().Entities!.Player1.Field!.Children.Count > 0 && game.Selection.CurrentOffer is not null;
            },
            HeadlessGame.FrameTime);
    }

    /// <summary>Their time may run out, and a turn of the opponent's is long.</summary>
    [Fact]
    public void CardThatIsTakenFromThePlayer_CostsNothing()
    {
        begin("1 30x1.1;health=25;power=7x1.1;hand=1.11 30x1.3;play=1.31 1.begins");
        game.Input.Click(game.Input.PointOf(AnimationMatchData.Find().Entities!.Player1.Hand!.Children[0]));
        game.RunFrames(3);
        // The chosen card costs one, which is already taken from the seven before it is played.
        Assert.Contains("6", game.Find<ManaLabel>().Object.GetComponent<Text>()!.Value);
        // Ends the offer without an answer while the card is still chosen. The label must go back
        // to seven, since nothing was paid.
        game.Selection.EndOffer();
        game.RunFrames(3);
        Assert.StartsWith("7", game.Find<ManaLabel>().Object.GetComponent<Text>()!.Value);
    }

    /// <summary>The log would tell of messages that nobody can use.</summary>
    [Fact]
    public void WhatTheOpponentLooksAt_IsNoPartOfTheMatch()
    {
        begin("1 30x1.3;play=1.31 30x1.1;play=1.7 1.begins");
        var unit = AnimationMatchData.Find().Entities!.Player1.Field!.Children[0];
        // Both messages, the look and its end, are handed to the client in the order in which they
        // would come. There is no value to compare: an exception from either, or from the frames
        // after it, fails the test.
        game.Session.DispatchOfflineMessage(new PlayerInteractedWithEntityEffect { GameID = game.Current.GameID, EntityID = unit.EntityID });
        game.RunFrames(2);
        game.Session.DispatchOfflineMessage(new PlayerStoppedInteractingEffect { GameID = game.Current.GameID });
        game.RunFrames(2);
    }

    [Fact]
    public void Plans_AreAskedOnce_HoweverOftenThePlayerPresses()
    {
        begin("1 30x1.3;health=25;power=7x1.3;hand=2.14 30x1.1;play=1.7 1.begins");
        var dialog = game.Find<ChoiceDialog>("Question");
        var site = AnimationMatchData.Find().Entities!.Player1.Hand!.Children[0];
        game.Input.Drag(game.Input.PointOf(site), game.Host.Screen.Size / 2);
        game.WaitForThreads(() => dialog.IsOpen, HeadlessGame.FrameTime);
        game.RunFrames(10);
        // Playing the card has sent messages of its own. They are dropped here, so that only the
        // answers to the dialog are counted.
        game.Session.Written.Clear();

        // The same plan twice and then another, without a frame between them. The first call must
        // close the question to the others, so that one message goes out.
        dialog.Choose(0);
        dialog.Choose(0);
        dialog.Choose(1);
        game.RunFrames(2);

        Assert.Single(written());
        Assert.False(dialog.IsOpen);
    }

    [Fact]
    public void TimeOfDay_StandsBesideAFullBoard()
    {
        begin($"1 30x1.3;health=25 30x1.1;health=25;play={string.Join(',', Enumerable.Repeat("1.7", 12))} 1.begins");
        game.RunFrames(60);
        var (units, time) = (game.All<UnitAnimateStatus>(), ScreenPoints.AreaOf(game.Find<UIClock>().Transform));
        // Makes sure that the twelve units are there, as the check of all would also pass on an
        // empty list.
        Assert.InRange(units.Count, 12, int.MaxValue);
        // The left edge of the clock must not lie before the right edge of any unit, so they don't
        // overlap whatever their height.
        Assert.All(units, unit => Assert.InRange(time.X, ScreenPoints.AreaOf(unit.Transform).XMax, float.MaxValue));
    }

    [Fact]
    public void ListOfAPile_ChangesNothing()
    {
        begin("1 30x1.3;health=25;power=7x1.3;void=1.31,1.32 30x1.1;play=1.7 1.begins");
        game.Session.Written.Clear();
        // The opponent's pile is empty in this setup, so there is nothing to open. The player's
        // has two cards, which the list must show one by one.
        Assert.False(game.Find<Button>("OpenTheirVoid").Interactable);
        game.Input.Click(game.Find<Button>("OpenVoid"));
        Assert.Equal(2, game.All<ChoiceOption>("List").Count);

        game.Input.Click(game.Find<Button>("close"));
        Assert.False(game.Find<ChoiceDialog>("List").IsOpen);
        // Opening and closing the list is a matter of the client alone: nothing is sent, and the
        // question of the turn is still there.
        Assert.Empty(written());
        Assert.NotNull(game.Selection.CurrentOffer);
    }

    /// <summary>Three of one kind, two of another and a single one; there are places for four.</summary>
    [Fact]
    public void Relics_AreListedByAClick_AlikeOnesAsOneCard()
    {
        begin("1 30x1.3;health=25;play=1.41,1.52,1.41,2.27,1.52,1.41 30x1.1;health=25 1.begins");
        var player = AnimationMatchData.Find().Player1Entity!;
        // Six relics and four places leave two, which the board shows as a number.
        Assert.Contains("+2", game.Texts());
        game.Session.Written.Clear();
        var relic = player.Children.First(EntityUtil.IsCard).Composition;
        // Finds the view by the relic's own data. Hidden views can hold the same data, so only an
        // active one is clicked.
        game.Input.Click(game.All<SubscriptionProvider>().First(shown => shown.Object.ActiveInHierarchy && shown.Data == relic));
        game.RunFrames(20);
        Assert.Equal(3, game.All<ChoiceOption>("List").Count);
        // The three kinds give three entries, and two of those have a count. The single 2.27 has
        // none.
        Assert.Equal(["× 3", "× 2"], game.Texts("List").Where(static text => text.StartsWith('×')));
        Assert.Empty(written());

        // So does one on the number of the others, wherever it meets that.
        game.Input.Click(game.Find<Button>("close"));
        // Clicks nine below the middle of the number, as the area that answers must be larger than
        // the digits.
        game.Input.Click(game.Input.PointOf(game.All<Text>().First(static text => text.Value == "+2")) - new Vector2(0, 9));
        game.RunFrames(20);
        Assert.True(game.Find<ChoiceDialog>("List").IsOpen);

        // Keys come to each of them, too.
        game.Input.Click(game.Find<Button>("close"));
        // Most controls have no provider, so the view is tested before its data is read. The relic
        // is then opened by the Return key.
        game.Input.GoTo(Selectable.All.First(control => control.GetComponent<SubscriptionProvider>() is var view && view.Exists() && view.Data == relic));
        game.Input.Press(Key.Return);
        game.RunFrames(20);
        Assert.True(game.Find<ChoiceDialog>("List").IsOpen);
    }

    [Fact]
    public void Relic_ShowsLarge_WhileAFingerStaysOnIt()
    {
        begin("1 30x1.3;health=25;play=1.41 30x1.1;health=25 1.begins");
        var relic = AnimationMatchData.Find().Player1Entity!.Children.First(EntityUtil.IsCard).Composition;
        var place = game.Input.PointOf(game.All<SubscriptionProvider>().First(shown => shown.Object.ActiveInHierarchy && shown.Data == relic));
        // The finger goes down and stays there without moving for 20 frames, long enough to count
        // as holding and not as a tap.
        game.Host.Devices.Touch(1, TouchPhase.Began, place);
        game.RunFrames(20);
        var zoom = Finder.FindOrThrow<MatchMOZ>();
        Assert.Same(relic, zoom.CurrentMOZTarget);
        Assert.NotNull(zoom.MozCard);

        // Whoever has read it needn't see the list of all.
        game.Host.Devices.Touch(1, TouchPhase.Ended, place);
        // Lifting the finger ends the enlarged view. It must not also count as the click that
        // would open the list.
        game.RunFrames(20);
        Assert.Null(zoom.MozCard);
        Assert.False(game.Find<ChoiceDialog>("List").IsOpen);
    }

    /// <summary>
    /// Returns only when the player is asked something, so the tests may read the current offer and
    /// the entities right after it.
    /// </summary>
    private void begin(string match)
    {
        game.Begin(match);
        game.WaitForQuestion();
    }

    /// <summary>
    /// Clicks where the button is on the screen, so the whole way of the input is tested. Calls of
    /// ContinueAction skip that way and run no frame of their own.
    /// </summary>
    private void press()
    {
        game.Input.Click(game.Find<PhaseButton>().Transform);
        game.RunFrame();
    }

    /// <summary>The button does nothing after so many frames, and counts once the player has left it alone.</summary>
    private void expectPause(int frames)
    {
        // The new question must already stand when this is called, because the press is judged by
        // whether this offer is replaced.
        var offer = game.Selection.CurrentOffer;
        game.RunFrames(frames);
        game.Find<PhaseButton>().ContinueAction();
        game.RunFrames(5);
        Assert.Equal(offer, game.Selection.CurrentOffer);

        // With the 5 frames above this makes 50 since the ignored press, long enough for the next
        // one to count.
        game.RunFrames(45);
        press();
        Assert.NotEqual(offer, game.Selection.CurrentOffer);
    }

    /// <summary>
    /// Splitting at the quotation marks puts the first property's name at index 1 and its value at
    /// 3: {"a":"B"} gives {, a, :, B. This needs a first property whose value is a string.
    /// Reconnecting is left out, since it is no answer of the player's.
    /// </summary>
    private List<string> written() => [.. game.Session.Written.Select(static message => JSON.ToJSON(message)).Select(static text => text.Split('"')[3])
        .Where(static name => name != "ReconnectToGame")];
}
