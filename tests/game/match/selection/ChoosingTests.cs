/*
 * Plays matches against a local server through simulated mouse, finger, key and gamepad input, and
 * compares what the client writes to its session with short strings. begin or beginBlocks sets up
 * a board, waits for the first question and clears the record; perform then runs a script of
 * gestures, and describe turns each written message into text. placeOf, controlOf and describe use
 * the same card names, so scripts and expectations can be read side by side. The tests share one
 * MatchClient, whose Session.Written is the record, and gestures need an open question before they
 * can be answered.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.context;
using vantrel.data;
using vantrel.input;
using vantrel.match.cards;
using vantrel.match.combat;
using vantrel.match.dialogs;
using vantrel.match.flow;
using vantrel.match.guidance;
using vantrel.match.guidance.triggers;
using vantrel.match.hints;
using vantrel.match.hud;
using vantrel.match.selection;
using vantrel.match.selection.combat;
using vantrel.match.selection.messages;
using vantrel.match.state;
using vantrel.preferences;
using vantrel.prompts;
using vantrel.server;
using vrk.core.input.presses;
using vrk.core.loader;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;
using vrk.core.rendering;
using vrk.engine.drawing;
using vrk.engine.ui;
using Group = vrk.engine.drawing.Group;

namespace vantrel.match.tests.selection;

/// <summary>
/// What the player does on the board, and all that the server hears of it. Cards have their numbers here, those of the opponent with an
/// "e"; "enemy" is the opponent, "table" an empty place.
/// </summary>
public sealed class ChoosingTests : IDisposable
{
    /// <summary>The player has seven power, a Cinderling and a Spit of Flame in the hand, and two Kiln Hounds that can attack a Gate Warden.</summary>
    private const string main = "1 30x1.1;health=25;power=7x1.1;hand=1.7,1.11;play=1.10,1.8 30x1.3;play=1.31 1.begins";

    /// <summary>
    /// xUnit makes a new instance for each test case, so each case has a server, a client and a
    /// record of its own.
    /// </summary>
    private readonly LocalServer server = LocalServer.Start();
    private readonly MatchClient game;

    public ChoosingTests() => game = new MatchClient(server, "ann", MatchClient.Board);

    public void Dispose()
    {
        // The client goes first, while the server that it talks to is still there.
        game.Dispose();
        server.Dispose();
    }

    /// <summary>On a slow line the server hears of it only after the player's time was up, and has nothing to take back.</summary>
    [Fact]
    public void AttackThatWasntAnsweredInTime_IsShownNoLonger()
    {
        game.Begin(main);
        game.WaitForQuestion();
        Finder.FindOrThrow<ToggleSelectAllAttackers>().Toggle();
        game.RunFrames(10);
        Assert.True(AnimationMatchData.Find().AttackEffects.HasAttackers());

        // Ends the question without an answer. No frame runs before the next check, so the attack
        // has to be gone by the time EndOffer returns.
        game.Selection.EndOffer();
        Assert.False(AnimationMatchData.Find().AttackEffects.HasAttackers());
    }

    /// <summary>
    /// The first string is the script for perform, the second all messages that it causes, joined
    /// by commas. "[[7,play],[]]" is card 7 played without a target, "[[11,play],[e31]]" card 11
    /// played at e31, and "null" a pass. An empty string means that nothing may be sent at all,
    /// which is as strict a check as the others.
    /// </summary>
    [Theory]
    [InlineData("drag 7 table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("click 7, click table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("drag 11 e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("click 11, click e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("drag 11 table", "")]
    [InlineData("drag 11 table, click e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("drag 11 10", "SelectionWithTargetsAndActions [[11,play],[10]]")]
    [InlineData("hold 11, release 10", "")]
    [InlineData("hold 11, release 10, click 10", "SelectionWithTargetsAndActions [[11,play],[10]]")]
    [InlineData("next 11 table 10", "")]
    [InlineData("hold 11, release e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("hold 11, wait, release 10", "")]
    [InlineData("click 11, late 10 8, press, let go", "")]
    [InlineData("hold 11, late 10 8, let go", "")]
    [InlineData("click 11, tremble 10 8", "SelectionWithTargetsAndActions [[11,play],[10]]")]
    [InlineData("click 11, click 10", "SelectionWithTargetsAndActions [[11,play],[10]]")]
    [InlineData("click 7, right", "")]
    [InlineData("click 7, sun", "")]
    [InlineData("click 7, click rim", "")]
    [InlineData("click 7, click rim, click table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("touch 7, touch rim", "")]
    [InlineData("drag 7 hand", "")]
    [InlineData("click 7, space twice", "")]
    [InlineData("click 7, space, click 11, click e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("click 11, right, drag 7 table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData(
        "click 10, click 8, click 10, continue",
        "DeclareAttacker 10 enemy, DeclareAttacker 8 enemy, ClearAttacker 10, MultipleSelectionWithTargets {8:[enemy]}")]
    [InlineData("click 10, wait, click 10", "DeclareAttacker 10 enemy, ClearAttacker 10, BacktrackCombatSelection")]
    [InlineData("double 10, double 8, continue", "DeclareAttacker 10 enemy, DeclareAttacker 8 enemy, MultipleSelectionWithTargets {10:[enemy],8:[enemy]}")]
    [InlineData("double 7, click table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("double 11, double e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData(
        "click 10, click 8, escape", "DeclareAttacker 10 enemy, DeclareAttacker 8 enemy, ClearAttacker 10, ClearAttacker 8, BacktrackCombatSelection")]
    [InlineData("keys", "DeclareAttacker 10 enemy, DeclareAttacker 8 enemy, MultipleSelectionWithTargets {10:[enemy],8:[enemy]}")]
    [InlineData("continue", "SelectionWithTargetsAndActions null")]
    [InlineData("blink 10, continue", "DeclareAttacker 10 enemy, MultipleSelectionWithTargets {10:[enemy]}")]
    [InlineData("quickly 10 8 10, continue", "DeclareAttacker 10 enemy, DeclareAttacker 8 enemy, ClearAttacker 10, MultipleSelectionWithTargets {8:[enemy]}")]
    [InlineData("enter 10, enter 8, wait", "SelectionWithTargetsAndActions [[10,attack],[enemy]], DeclareAttacker 10 enemy, DeclareAttacker 8 enemy")]
    [InlineData("stall 10, continue", "DeclareAttacker 10 enemy, MultipleSelectionWithTargets {10:[enemy]}")]
    [InlineData("swipe 7 table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("swipe 11 enemy", "SelectionWithTargetsAndActions [[11,play],[enemy]]")]
    [InlineData("touch 10, touch 8, continue", "DeclareAttacker 10 enemy, DeclareAttacker 8 enemy, MultipleSelectionWithTargets {10:[enemy],8:[enemy]}")]
    [InlineData("touch 7, touch table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("touch 11, touch e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("touch 11, touch 10, continue", "DeclareAttacker 10 enemy, MultipleSelectionWithTargets {10:[enemy]}")]
    [InlineData("touch 7, touch 10, continue", "DeclareAttacker 10 enemy, MultipleSelectionWithTargets {10:[enemy]}")]
    [InlineData("touch 7, touch 11, touch e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("touch 11, look e31", "")]
    [InlineData("touch 11, stall finger e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("touch 11, look e31, touch enemy", "SelectionWithTargetsAndActions [[11,play],[enemy]]")]
    [InlineData("touch 11, look 10, touch e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("touch 7, look 10, touch table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("touch 7, touch sun", "SelectionWithTargetsAndActions null")]
    [InlineData("click 25, killer, click e31", "SelectionWithTargetsAndActions [[25,killer],[e31]]")]
    [InlineData("click 25, killer, right", "")]
    [InlineData("drag 25 e31", "SelectionWithTargetsAndActions [[25,killer],[e31]]")]
    [InlineData("drag 25 table, click e31", "SelectionWithTargetsAndActions [[25,killer],[e31]]")]
    [InlineData("click 25, wait, click enemy, drag 7 table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("click 25, wait, click 11, click e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("click 25, wait, sun, drag 7 table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("click 25, attack, continue", "DeclareAttacker 25 enemy, MultipleSelectionWithTargets {25:[enemy]}")]
    [InlineData("enter 7", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("enter 11, enter e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("south 11, south e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("enter 11, escape, enter 7", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("enter 10, wait, enter 8, enter 10, space",
        "SelectionWithTargetsAndActions [[10,attack],[enemy]], DeclareAttacker 10 enemy, DeclareAttacker 8 enemy, ClearAttacker 10, MultipleSelectionWithTargets {8:[enemy]}")]
    [InlineData(
        "south 10, wait, south 10",
        "SelectionWithTargetsAndActions [[10,attack],[enemy]], DeclareAttacker 10 enemy, ClearAttacker 10, BacktrackCombatSelection")]
    [InlineData("enter 10, wait, enter 8, east 8, space",
        "SelectionWithTargetsAndActions [[10,attack],[enemy]], DeclareAttacker 10 enemy, DeclareAttacker 8 enemy, ClearAttacker 8, "
        + "MultipleSelectionWithTargets {10:[enemy]}")]
    [InlineData("enter 10, wait, enter 8, escape, space",
        "SelectionWithTargetsAndActions [[10,attack],[enemy]], DeclareAttacker 10 enemy, DeclareAttacker 8 enemy, ClearAttacker 8, "
        + "MultipleSelectionWithTargets {10:[enemy]}")]
    [InlineData("two, enter 11, enter e31, east e31, enter 10, enter e31", "SelectionWithTargetsAndActions [[11,play],[10,e31]]")]
    [InlineData("enter 25, return, space", "DeclareAttacker 25 enemy, MultipleSelectionWithTargets {25:[enemy]}")]
    [InlineData("enter 25, down, return, enter e31", "SelectionWithTargetsAndActions [[25,killer],[e31]]")]
    [InlineData("change 7, drag 7 table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("click 11, space, wait, keys", "DeclareAttacker 10 enemy, DeclareAttacker 8 enemy, MultipleSelectionWithTargets {10:[enemy],8:[enemy]}")]
    [InlineData("hold 7, escape, release 10, keys", "DeclareAttacker 10 enemy, DeclareAttacker 8 enemy, MultipleSelectionWithTargets {10:[enemy],8:[enemy]}")]
    [InlineData("hold 7, told, release table", "")]
    [InlineData("two, drag 11 e31, click e31, click enemy, click e31", "SelectionWithTargetsAndActions [[11,play],[enemy,e31]]")]
    [InlineData("attack at once", "DeclareAttacker 10 enemy, MultipleSelectionWithTargets {10:[enemy]}")]
    public void MainPhase(string gestures, string sent)
    {
        // A script with "25" in it gets card 2.25 in place of 1.10, so such a row can't use 10 as
        // well.
        begin(mainFor(gestures));
        // Taken before the gestures, because a later question brings another message. "two" and
        // "change" offer the same message object again, so the counter still holds for them.
        var counter = game.Selection.OfferMessage!.Counter;
        perform(gestures);
        Assert.Equal(sent, string.Join(", ", game.Session.Written.Select(describe)));

        // The first answer is for the question that was open.
        var answers = game.Session.Written.Select(static message => Regex.Match(JSON.ToJSON(message), "\"counter\":(\\d+)"))
            .Where(static match => match.Success);
        // Messages without a counter have been filtered out. If none is left, Take(1) gives
        // nothing and Assert.All passes, as it must for the rows that expect no answer.
        Assert.All(answers.Take(1), answer => Assert.Equal($"{counter}", answer.Groups[1].Value));
    }

    /// <summary>Cards make room for one that is played, and close up where one has been. Nobody sees that so soon.</summary>
    [Theory]
    [InlineData("next 7 table 10", "DeclareAttacker 10 enemy")]
    [InlineData("next 7 table 8", "DeclareAttacker 8 enemy")]
    [InlineData("next 7 table 22", "DeclareAttacker 22 enemy")]
    [InlineData("next 7 table 11, click e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("next 7 table 12, click table", "SelectionWithTargetsAndActions [[12,play],[]]")]
    public void WhoeverIsOnTheirWayToACard_ReachesIt(string gestures, string sent)
    {
        // More cards lie here than in the usual match, so that playing 7 moves neighbours on both
        // the board and in the hand. The play of 7 comes first in each row, and only what the
        // click afterwards does differs.
        begin("1 30x1.1;health=25;power=7x1.1;hand=1.7,1.11,1.12,1.13;play=1.10,1.8,1.22 30x1.3;play=1.31 1.begins");
        perform(gestures);
        Assert.Equal($"SelectionWithTargetsAndActions [[7,play],[]], {sent}", string.Join(", ", game.Session.Written.Select(describe)));
    }

    [Fact]
    public void WhoeverIsOnTheirWayToATarget_HitsIt()
    {
        begin("1 30x1.1;health=25;power=7x1.1;hand=1.11,1.15 30x1.3;play=1.7,1.31,1.8 1.begins");
        // Kept from before the spell is played. e31 lies elsewhere later, and the swipe below must
        // go to this old point.
        var aimed = placeOf("e31");
        perform("hold 11, wait, release e7");
        // Waits until e31 has begun to move, so that the next five frames fall within the time in
        // which the old place still counts as its own.
        game.RunUntil(() => placeOf("e31") != aimed);
        game.RunFrames(5);
        // The spell is picked up from where it lies now, but aimed at where e31 lay before. Were
        // both points taken anew, nothing would be tested.
        swipe(placeOf("15"), aimed);
        game.RunFrames(2);
        // The last message is looked at, since playing 11 has been written before it.
        Assert.Equal("SelectionWithTargetsAndActions [[15,play],[e31]]", describe(game.Session.Written[^1]));
    }

    /// <summary>It has just made room there, and they see no warning on the free board.</summary>
    [Fact]
    public void WhereTheirOwnUnitLay_NobodyHitsIt()
    {
        begin("1 30x1.1;health=25;power=7x1.1;hand=1.7,1.11;play=1.10 30x1.3;play=1.31 1.begins");
        // Both points are taken before 7 is played, since 10 makes room for it and lies elsewhere
        // afterwards.
        var (place, table) = (placeOf("10"), placeOf("table"));
        hold(placeOf("7"), table);
        release(table);
        game.RunUntil(() => placeOf("10") != place);
        game.RunFrames(8);
        // Spell 11 needs a target. It is dropped where 10 lay a moment ago, and that must count as
        // free board and not as a hit on the player's own unit.
        swipe(placeOf("11"), place);
        game.RunFrames(2);
        // Assert.Single also proves that the swipe with 11 has sent nothing: the only message is
        // the play of 7.
        Assert.Equal("SelectionWithTargetsAndActions [[7,play],[]]", describe(Assert.Single(game.Session.Written)));
    }

    /// <summary>Players can read two cards at once, and let go of them in any order.</summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    public void SecondFinger_CanReadToo(int first, int last)
    {
        begin(main);
        // Finger 1 rests on the first place and finger 2 on the second, which is why the lines
        // below use the finger's number less one as the index.
        Vector2[] places = [placeOf("7"), placeOf("10")];
        game.Host.Devices.Touch(1, TouchPhase.Began, places[0]);
        game.RunFrame();
        game.Host.Devices.Touch(2, TouchPhase.Began, places[1]);
        // Far longer than a tap. The script word "look" stays for 15 frames and already counts as
        // reading, while "touch" stays for one and counts as a click.
        game.RunFrames(60);
        game.Host.Devices.Touch(first, TouchPhase.Ended, places[first - 1]);
        game.RunFrames(2);
        game.Host.Devices.Touch(last, TouchPhase.Ended, places[last - 1]);
        game.RunFrames(20);
        Assert.Empty(game.Session.Written);
    }

    /// <summary>It is the other hand, or a palm: what was tapped meanwhile came only once that had gone, and the card lay large over the board.</summary>
    [Fact]
    public void FingerThatRestsOnACard_KeepsNobodyFromAttacking()
    {
        begin(main);
        game.Host.Devices.Touch(1, TouchPhase.Began, placeOf("7"));
        game.RunFrames(60);
        // Makes sure that the first finger really has a card open before the second one comes;
        // without that the rest would pass for the wrong reason.
        Assert.NotNull(game.Find<MatchMOZ>().CurrentMOZTarget);
        game.Host.Devices.Touch(2, TouchPhase.Began, placeOf("10"));
        game.RunFrames(3);
        game.Host.Devices.Touch(2, TouchPhase.Ended, placeOf("10"));
        game.RunFrames(10);
        // The first finger is still down here. The tap of the second one has to arrive without
        // waiting for it, and it closes the card that was shown.
        Assert.Equal(["DeclareAttacker 10 enemy"], game.Session.Written.Select(describe));
        Assert.Null(game.Find<MatchMOZ>().CurrentMOZTarget);
        game.Host.Devices.Touch(1, TouchPhase.Ended, placeOf("7"));
        game.RunFrames(10);
        // Still the one message from above: lifting the finger that rested on 7 neither plays that
        // card nor repeats the attack.
        Assert.Single(game.Session.Written);
    }

    [Theory]
    [InlineData("hold 11", "11", true)]
    [InlineData("hold 7", "7", false)]
    public void CardThatIsAimed_IsPlayedInItsOwnWay(string gestures, string card, bool isAimed)
    {
        begin(main);
        perform(gestures);
        game.RunFrames(2);
        // Read while the button is still down, as "hold" never lets go. Spell 11 is aimed with an
        // arrow, and unit 7 is carried to the board without one.
        Assert.Equal(isAimed, shownAs(card).Composition!.GetOne<TargetingData>().IsArrow);
    }

    /// <summary>A plan asks for a target after it is chosen. Whoever holds to play holds the plan too.</summary>
    [Fact]
    public void WhoAnswersAQuestionByKeys_GoesOnWithAnEnemy()
    {
        begin("1 30x1.1;health=25;power=7x1.1;hand=2.4;play=1.10 30x1.3;play=1.31 1.begins");
        // "careful" makes a short press on a card insufficient, so the plan itself is played by
        // leaning on it for 20 frames. The wait then brings its question.
        perform("careful, lean 4 20, wait");
        var plan = game.All<ChoiceOption>("Question")[1].Object.GetComponentInChildren<Button>()!;
        game.Session.Written.Clear();
        // Twelve frames are too few to choose and twenty below are enough, the same bounds that
        // apply to a card in the hand.
        lean(plan, 12, () => { });
        Assert.Empty(game.Session.Written);

        lean(plan, 20, () => { });
        Assert.Single(game.Session.Written);
        perform("wait");
        // The choice is followed by the aim, and the keys must start on the enemy's unit and not
        // on the player's own 10.
        Assert.Equal("e31", nameOf(selected()));
    }

    /// <summary>A spell that hits every unit also hits the player's own two, and these shine in another light than the enemy's.</summary>
    [Fact]
    public void HeldSpell_ShowsWhomItWouldHarm()
    {
        begin(main.Replace("1.11", "1.12", StringComparison.Ordinal));
        perform("hold 12");
        game.RunFrames(5);
        // Counts the lit glows by colour. The held card gives one, e31 gives one, and 10 and 8
        // share a third colour, which makes the counts 1, 1 and 2. They are sorted, so it doesn't
        // matter which colour comes first.
        var lights = game.All<HintGlow>().FindAll(static glow => glow.Object.ActiveInHierarchy)
            .CountBy(static glow => glow.Object.GetComponentInChildren<Still>()!.Tint);

        // The card itself has its own.
        Assert.Equal([1, 1, 2], lights.Select(static light => light.Value).Order());
    }

    /// <summary>A Gate Warden can't be stunned, and a Shield Sister has Aegis.</summary>
    [Fact]
    public void TargetOfWhichNothingWouldCome_DoesNotLookLikeAGoodOne()
    {
        begin("1 30x1.4;hand=1.47;power=2x1.4 30x1.3;play=1.31,1.32,1.7 1.begins");
        perform("click 47");
        // The pointer visits the three units one after the other while the spell stays aimed. Only
        // e7, on which it would have an effect, may turn to the colour checked below.
        Assert.Equal((false, false, true), (shinesUnderThePointer("e31"), shinesUnderThePointer("e32"), shinesUnderThePointer("e7")));

        bool shinesUnderThePointer(string target)
        {
            game.Input.MoveMouse(placeOf(target));
            game.RunFrames(5);
            // Looks at all active glows and not only at that of the unit. The two negative results
            // therefore also say that nothing else on the board is lit in exactly this colour.
            return game.All<HintGlow>().Exists(static glow =>
                glow.Object.ActiveInHierarchy && glow.Object.GetComponentInChildren<Still>()!.Tint == Color.Parse("#7BEB94"));
        }
    }

    /// <summary>Who wants no card to be played by mistake holds the button for half a second. What is aimed needs a second press anyway.</summary>
    [Theory]
    [InlineData("careful, lean 7 20", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("careful, south 7, lean 7 12", "")]
    [InlineData("careful, lose 7", "")]
    [InlineData("careful, lean 7 12, careless, south 7", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("careful, south 11, south e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("careful, drag 7 table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    public void HoldingToPlay(string gestures, string sent)
    {
        // Twenty frames play the card; a plain press or twelve frames don't. "lose" ends the
        // question in the middle of a hold that would otherwise be long enough, so nothing may be
        // sent when the button is let go. A drag is not affected by the setting.
        begin(main);
        perform(gestures);
        Assert.Equal(sent, string.Join(", ", game.Session.Written.Select(describe)));
    }

    /// <summary>Whoever can do nothing worth while is not asked. Their own turn they end themselves.</summary>
    [Theory]
    [InlineData("1 30x1.1;hand=1.25;power=1x1.1 30x1.3 1.begins", "wait", "")]
    [InlineData("1 30x1.1;hand=1.11;power=3x1.1 30x1.3 1.begins", "continue, wait", "SelectionWithTargetsAndActions null, SelectionWithTargetsAndActions null")]
    public void Passing_IsLeftToThePlayer_OnlyWhereItMatters(string match, string gestures, string sent)
    {
        begin(match);
        perform(gestures);
        // In the second row the script passes once, yet two passes are expected: the client sends
        // the other one by itself during the wait. In the first row it is the player's own turn,
        // and nothing is sent for them though they can't do anything.
        Assert.Equal(sent, string.Join(", ", game.Session.Written.Select(describe)));
    }

    /// <summary>The opponent attacks with all they have, and the player can block.</summary>
    [Theory]
    [InlineData("continue", "SelectionWithTargetsAndActions null")]
    [InlineData("drag 31 e22, wait", "SelectionWithTargetsAndActions [[31,block],[e22]], DeclareDefender 31 e22")]
    [InlineData("click 31, click e22, wait", "SelectionWithTargetsAndActions [[31,block],[e22]], DeclareDefender 31 e22")]
    [InlineData("double 31, double e22, wait", "SelectionWithTargetsAndActions [[31,block],[e22]], DeclareDefender 31 e22")]
    [InlineData("drag 31 e22, wait, drag 7 e22, continue",
        "SelectionWithTargetsAndActions [[31,block],[e22]], DeclareDefender 31 e22, DeclareDefender 7 e22, MultipleSelectionWithTargets {31:[e22],7:[e22]}")]
    [InlineData("touch 31, touch 7, touch e22, wait", "SelectionWithTargetsAndActions [[7,block],[e22]], DeclareDefender 7 e22")]
    [InlineData("touch 31, touch e22, wait, touch 7, touch e22, wait",
        "SelectionWithTargetsAndActions [[31,block],[e22]], DeclareDefender 31 e22, DeclareDefender 7 e22")]
    [InlineData("enter 31, enter e22, wait", "SelectionWithTargetsAndActions [[31,block],[e22]], DeclareDefender 31 e22")]
    [InlineData(
        "drag 31 e22, wait, click 31", "SelectionWithTargetsAndActions [[31,block],[e22]], DeclareDefender 31 e22, ClearDefender 31, BacktrackCombatSelection")]
    [InlineData("quickly 31 e22 7 e22, wait, wait",
        "SelectionWithTargetsAndActions [[31,block],[e22]], DeclareDefender 7 e22, DeclareDefender 31 e22")]
    [InlineData("click 31, click e22, drag 7 e22, wait, wait",
        "SelectionWithTargetsAndActions [[31,block],[e22]], DeclareDefender 31 e22, DeclareDefender 7 e22")]
    public void Blocks(string gestures, string sent)
    {
        // The opponent has two units called e22, and the expected text doesn't tell them apart.
        // The first block is written as an answer with the action "block" and then declared;
        // further ones are only declared until "continue" sends the whole map.
        beginBlocks("play=1.31,1.7", "play=1.22,1.22");
        perform(gestures);
        Assert.Equal(sent, string.Join(", ", game.Session.Written.Select(describe)));
    }

    /// <summary>From there it isn't far to the next unit, and the player sees what would be taken back.</summary>
    [Theory]
    [InlineData("south 31, escape")]
    [InlineData("south 31, south e22, wait")]
    public void Keys_ComeBackToWhoBlocks(string gestures)
    {
        // The first script gives up the aim and the second completes the block. Both must end on
        // blocker 31 and not on the attacker that was selected in between.
        beginBlocks("play=1.31,1.7", "play=1.22,1.22");
        perform(gestures);
        game.RunFrames(10);
        Assert.Equal("31", nameOf(selected()));
    }

    /// <summary>Who wants two to block the same one can still go there.</summary>
    [Fact]
    public void NextBlocker_IsOfferedAnAttackerWhomNobodyBlocks()
    {
        beginBlocks("play=1.31,1.7", "play=1.22,1.22");
        // "south 31" begins the aim, and "return" confirms whichever attacker the keys have been
        // led to. "south 7" then aims the second blocker, and the game picks where its selection
        // starts.
        perform("south 31, return, wait, south 7");
        game.RunFrames(10);
        var fights = AnimationMatchData.Find().AttackEffects;
        // The selected unit must attack and must not be the one that 31 already blocks, though
        // both are allowed as targets.
        Assert.Equal((true, false), (fights.IsAttacking(selected().EntityID), fights.IsBlocked(selected().EntityID)));
    }

    /// <summary>A unit that has just come can do nothing yet.</summary>
    [Fact]
    public void Keys_StayInTheHandFromWhichAUnitWasPlayed()
    {
        begin(main);
        perform("south 7, wait");
        game.RunFrames(60);
        // 11 is the card left in the hand. The selection may neither follow 7 to the board nor
        // jump to a unit that could attack.
        Assert.Equal("11", nameOf(selected()));
    }

    /// <summary>A press doesn't give up all blocks then.</summary>
    [Fact]
    public void BigButton_TakesBackWhoAims()
    {
        beginBlocks("play=1.31,1.7", "play=1.22,1.22");
        perform("click 31");
        game.RunFrame();
        // With a blocker aimed, the button offers to cancel instead of confirming the blocks.
        Assert.Equal("actionButton.cancel", game.Find<Text>("Words").Value);
        perform("space");
        game.RunFrames(2);
        Assert.Empty(game.Session.Written);
        // The current choice is the offer itself again, so only the aim was undone. The question
        // is still open, and as no block was made the button now says so.
        Assert.Equal((game.Selection.CurrentOffer, "actionButton.noBlocks"), (game.Selection.CurrentChoice, game.Find<Text>("Words").Value));
    }

    /// <summary>Whom all attack is asked after they are chosen. Whoever goes back from there is among their attackers again.</summary>
    [Theory]
    [InlineData("click enemy", "target [enemy]")]
    [InlineData("click e4", "target [e4]")]
    [InlineData("sun, wait, click 8, continue, wait, click e4", "target null, MultipleSelectionWithTargets {10:[enemy]}, target [e4]")]
    [InlineData("right, wait, continue, wait, click e4", "target null, MultipleSelectionWithTargets {10:[enemy],8:[enemy]}, target [e4]")]
    [InlineData("escape, wait, escape", "target null, BacktrackCombatSelection")]
    public void TargetOfAnAttack_CanWait(string gestures, string sent)
    {
        begin("1 30x1.1;health=25;play=1.10,1.8 30x1.3;play=2.4 1.begins");
        perform("click 10, click 8, continue, wait");
        // Makes sure that the follow-up question is open before the gestures start; they would
        // otherwise fall on the choice of attackers.
        Assert.EndsWith("attackTarget", game.Selection.CurrentChoice!.Prompt!.ID, StringComparison.Ordinal);
        // Drops the attackers that were declared on the way here, so that only the answers to the
        // follow-up question are compared.
        game.Session.Written.Clear();
        perform(gestures);
        // Messages about single attackers are left out, and an answer to the follow-up is cut down
        // to its targets. One that ends in "null" becomes "target null", since only one of the two
        // groups is ever filled. A MultipleSelectionWithTargets keeps its text, because it has no
        // targetResponses for the pattern to find.
        Assert.Equal(sent, string.Join(", ", game.Session.Written.Select(describe).Where(static one => !one.Contains("Attacker", StringComparison.Ordinal))
            .Select(static one => Regex.Replace(one, @"SelectionWithTargets (?:\{.*?targetResponses:(.*)\}|(null))$", "target $1$2"))));
    }

    /// <summary>Though the pointer still rests on the first one, and the player counts what the other will do to them.</summary>
    [Fact]
    public void WhoBlocksOneAttacker_SeesTheOtherOneComing()
    {
        beginBlocks("play=1.31,1.7", "play=1.22,1.22");
        // The drag leaves the pointer on the attacker that has just been blocked, which is the
        // state in which the other arrow might fade.
        perform("drag 31 e22, wait");
        game.RunFrames(20);
        var arrows = game.All<CombatArrow>().FindAll(static arrow => arrow.Object.ActiveInHierarchy);
        Assert.Equal(2, arrows.Count);
        // An arrow without a Group has no opacity of its own and counts as fully shown. One with a
        // Group has to be at more than 0.99.
        Assert.All(arrows, static arrow => Assert.True(arrow.GetComponent<Group>() is var light && (!light.Exists() || light.Opacity > 0.99f)));
    }

    /// <summary>In the last two the opponent attacks.</summary>
    [Theory]
    [InlineData("hand=1.1,1.10;power=3x1.1;play=1.10", "", "", "board.turn.power")]
    [InlineData("hand=1.1,1.10;power=3x1.1;play=1.10", "", "drag 1 table, wait", "MainPhase.selectCards")]
    [InlineData("hand=3.21;power=3x1.1,1.2,1.3,1.4,1.5", "", "drag 21 table", "card.3.21.rules1.1")]
    [InlineData("play=1.31,1.7", "play=1.22,1.22", "", "DefendPhase.DoState.TargetSelectionPrompt")]
    [InlineData("play=1.31,1.7", "play=1.22,1.22", "click 31", "board.turn.blocked")]
    public void LineOnTheBoard_SaysWhatToDoNext(string mine, string theirs, string gestures, string line)
    {
        // An empty string for the opponent's units means the player's own turn. Otherwise both
        // sides get units and the match is brought to the block phase first.
        if (theirs.Length > 0)
        {
            beginBlocks(mine, theirs);
        }
        else
        {
            begin($"1 30x1.1;health=25;{mine} 30x1.3 1.begins");
        }

        perform(gestures);
        game.RunFrames(5);
        // Only the end is compared, so the expected string may leave out whatever stands before it
        // in the text.
        Assert.EndsWith(line, game.Find<ContextualPromptRenderer>().Object.GetComponentInChildren<Text>()!.Value, StringComparison.Ordinal);
    }

    /// <summary>Whom the player must not leave to others is pointed at.</summary>
    [Fact]
    public void OnlyBlocker_IsKeptForWhoTaunts()
    {
        beginBlocks("play=1.31", "play=1.22,1.67,1.22");
        var taunts = Finder.FindOrThrow<TauntSelectionStatus>();
        var called = new List<string?>();
        // Each call adds to the same list, so the single entry expected below proves that there
        // was one call and that it named one unit.
        taunts.OnCallOut += these => called.AddRange(these.Select(id => nameOf(game.Match!.Entities!.Find(id)!)));

        // The only blocker goes to a unit that needn't be blocked while e67 is still free. That
        // must be refused before anything is sent.
        perform("drag 31 e22");
        Assert.Empty(game.Session.Written);
        Assert.Equal(["e67"], called);
        Assert.Equal("tauntfilter.mustblocktaunt.label", game.Find<Text>("Reason").Value);
        Assert.Equal(1, taunts.TauntsLeftToBlock);
        Assert.Single(game.All<Transform>(), static mark => mark.Object is { Name: "First", ActiveInHierarchy: true });

        // A press that comes too early says how many are left.
        Assert.DoesNotContain(game.Texts(), static text => text.Contains("tauntblockcount", StringComparison.Ordinal));
        // The same key is pressed again later with another result. So soon it only brings up the
        // count, which is why the text must be missing before and present after.
        perform("space");
        game.RunFrames(150);
        Assert.Contains(game.Texts(), static text => text.Contains("tauntblockcount", StringComparison.Ordinal));

        // Whoever has had enough time leaves it to the button.
        game.RunFrames((int)(30 / HeadlessGame.FrameTime));
        // Thirty seconds of game time have passed in between. Now the press assigns 31 to e67 by
        // itself instead of warning again.
        perform("space");
        Assert.Equal("SelectionWithTargetsAndActions [[31,block],[e67]]", describe(game.Session.Written[0]));
    }

    /// <summary>When all are busy, somebody comes who isn't needed where they are.</summary>
    [Fact]
    public void WhoTaunts_IsBlockedByWhoeverCanBeSpared()
    {
        beginBlocks("play=1.8,1.7,1.45", "play=1.22,1.70,1.67+1.13+1.13");
        // All three blockers are busy after this: 8 with e22, and both 7 and 45 with e70. Nobody
        // is left for e67.
        perform("drag 8 e22, wait, drag 7 e70, drag 45 e70");
        game.Session.Written.Clear();
        game.RunFrames((int)(30 / HeadlessGame.FrameTime));
        perform("space");
        // 7 is moved because e70 still has 45 after that. Had 8 been taken, e22 would have come
        // through unblocked.
        Assert.Equal("ClearDefender 7, DeclareDefender 7 e67", string.Join(", ", game.Session.Written.Select(describe)));
    }

    /// <summary>Only one can stop those that fly. That another flier gets through is no reason to let the next one pass, too.</summary>
    [Fact]
    public void WhoTauntsBehindOneThatNobodyCanBlock_IsBlockedAllTheSame()
    {
        beginBlocks("play=1.34,1.8", "play=1.22,1.67,1.67,2.11");
        var match = AnimationMatchData.Find();
        // The children lie in the order of the setup string, so the first is 34, the one that can
        // stop fliers, and the second is 8.
        var (hawk, courier) = (match.Entities!.Player1.Field!.Children[0], match.Entities.Player1.Field.Children[1]);
        // Leaves out e22, which attacks as well but matters to nobody here. What remains is e67,
        // e67 and e11, in that order.
        var taunting = match.Entities.Player2.Field!.Children.Skip(1).ToArray();

        foreach (var attacker in taunting)
        {
            match.AttackEffects.BeginAttack(attacker.EntityID, match.Player1Entity!.EntityID);
        }

        foreach (var flier in taunting.Take(2))
        {
            // The two e67 become fliers and e11 doesn't. One of the fliers is bound to get
            // through, as only 34 can be sent against them.
            flier.SetAttribute(VantrelAttributes.KeywordList, ["BattleSkillH", "Flying"]);
        }

        // The server's question is replaced by one made here, so that it fits the attackers and
        // keywords that were changed by hand above.
        game.Selection.EndOffer();
        // 34 may block any of the three, 8 only the last one. If the search gave up at the flier
        // that nobody can stop, e11 would go unblocked although 8 is free.
        game.Selection.BeginOffer(new MultipleSelectionWithTargetsRequired
        {
            GameID = game.Match!.GameID,
            TargetMap = new() { [hawk.EntityID] = targets(taunting), [courier.EntityID] = targets(taunting[^1..]) },
        });
        game.Session.Written.Clear();
        CommandUtil.Execute(new AutoBlockTauntAttackers());
        // 34 takes a flier and 8 takes e11. The remaining e67 is passed over without a message.
        Assert.Equal("DeclareDefender 34 e67, DeclareDefender 8 e11", string.Join(", ", game.Session.Written.Select(describe)));

        static MultipleTargetInformation targets(EntityComponent[] attackers) => new()
        {
            NumberToSelect = 1,
            Targets = [.. attackers.Select(static attacker => new ExternalAttackersBlockersTargetInfo { Entity = attacker.EntityID })],
        };
    }

    /// <summary>Nobody can take it back once they have kept it.</summary>
    [Fact]
    public void Keys_ShowEachCardOfTheFirstHand()
    {
        game.Begin("7 kindling high-water");
        game.WaitForQuestion();
        game.Input.Press(Key.RightArrow);
        // One step to the right leads to the button, from which the way up to the cards is tried
        // next.
        Assert.Equal("Keep", EventSystem.Current!.Selected!.Name);

        var hand = AnimationMatchData.Find().Entities!.Player1.MulliganPile!.Children;
        game.Input.Press(Key.UpArrow);
        Assert.Contains(selected(), hand);
        // Shift stays down, as reading a card lasts while it is held. The card shown large has to
        // be the one that is selected.
        game.Host.Devices.Press(Key.LeftShift);
        game.RunFrames(20);
        Assert.Equal(selected().Composition, game.Find<MatchMOZ>().CurrentMOZTarget);

        // Nothing comes of choosing one.
        game.Input.Press(Key.Return);
        // Filters by name and doesn't expect an empty record, because this match was begun without
        // clearing what was written before.
        Assert.DoesNotContain(game.Session.Written.Select(describe), static one => one.Contains("Mulligan", StringComparison.Ordinal));
    }

    /// <summary>A frame goes with the card to which the player has come.</summary>
    [Fact]
    public void WhoLooksAround_SeesWhereTheyAre()
    {
        begin(main);
        // The selection has to be on the card before F9 is pressed, since the frame goes to
        // whatever is selected.
        game.Input.GoTo(controlOf("10"));
        game.Input.Press(Key.F9);
        game.RunFrames(20);
        var place = ScreenPoints.PointOf(game.Find<Transform>("Reticle"), default);
        // The frame follows the card on the screen, and a distance of up to 3 is allowed for the
        // two ways of finding the point.
        Assert.InRange(Vector2.Distance(placeOf("10"), place), 0, 3);

        // The same key ends it again, and the frame has to be gone without another frame of the
        // game being run by the test.
        game.Input.Press(Key.F9);
        Assert.False(game.Find<Transform>("Reticle").Object.ActiveInHierarchy);
    }

    /// <summary>Whoever is asked whether they answer a card can read it first, and looking around begins with it.</summary>
    [Fact]
    public void Keys_LeadToTheCardThatCanBeAnswered()
    {
        begin("1 30x1.1;hand=1.11;power=3x1.1;play=1.10 30x1.1;hand=1.15;power=7x1.1 1.begins");
        // The player passes, and the opponent answers the free turn with card 15. The wait ends
        // when the player is asked about it.
        perform("continue, wait");
        game.Input.Press(Key.RightArrow);
        game.Input.Press(Key.F9);
        game.RunFrames(5);
        // Looking around may lead to a card that can't be chosen, and here it must begin with the
        // one that is waiting for an answer.
        Assert.Equal("e15", nameOf(selected()));

        game.Input.Press(Key.F9);
        game.RunFrames(5);
        // Once F9 has ended it, the selection must not stay on something that can't be pressed, or
        // the keys would be stuck there.
        Assert.True(EventSystem.Current!.Selected!.GetComponent<Selectable>()!.IsInteractable());
    }

    /// <summary>Wherever they were in the opponent's.</summary>
    [Fact]
    public void WhoUsesKeys_BeginsTheirTurnWithTheHand()
    {
        begin("1 30x1.1;health=25;power=3x1.1;hand=1.1,1.7;play=1.10,1.8,1.10,1.8 30x1.3 1.begins");
        // Puts the selection on a control outside the hand, so that the return to the hand below
        // can't be explained by it having been there all along.
        game.Input.GoTo(game.Find<Selectable>("OpenVoid"));
        perform("space");
        // The opponent's turn has to be seen first. The next condition would otherwise hold at
        // once, as it is still the player's turn when the key is pressed.
        game.WaitForThreads(() => game.Match!.ActivePlayer == game.Match.Player2, HeadlessGame.FrameTime);
        game.WaitForThreads(() => game.Match!.ActivePlayer == game.Match.Player1 && game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
        // The question can be open while commands are still being played on the board. The
        // selection is only looked at once the queue has come to rest.
        game.WaitForThreads(() => !Finder.FindOrThrow<MatchCommandQueue>().Active, HeadlessGame.FrameTime);
        game.RunFrames(5);
        Assert.Equal(EntityUtil.HAND, selectedArea());

        // From power, which is gone then, they go on to the next card.
        perform("return, wait");
        // "return" plays the selected card, which then leaves the hand. The selection has to find
        // another card there.
        Assert.Equal(EntityUtil.HAND, selectedArea());

        static string? selectedArea() => EntityUtil.AreaOf(selected().Parent);
    }

    /// <summary>They come there from the choice of their hand, and have selected nothing in it.</summary>
    [Fact]
    public void WhoUsesKeys_BeginsTheirFirstTurnWithACardThatCanBePlayed()
    {
        game.Begin("4 24x1.18,6x1.7;power=1x1.1 30x1.3 1.begins hands");
        game.WaitForQuestion();
        // Right and Return keep the hand, by the same way that the test of the first hand takes to
        // the button.
        game.Input.Press(Key.RightArrow);
        game.Input.Press(Key.Return);
        // Keeping the hand is answered by a question of another kind. Waiting for any offer could
        // end too soon, with the old one still open.
        game.WaitForThreads(() => game.Selection.CurrentOffer is SelectionWithTargetsAndActionsNode, HeadlessGame.FrameTime);
        game.WaitForThreads(() => !Finder.FindOrThrow<MatchCommandQueue>().Active, HeadlessGame.FrameTime);
        game.RunFrames(20);
        // Most of the deck is card 18, which is not where the keys may start. With one power the
        // selection has to be on a 7.
        Assert.Equal("7", nameOf(selected()));
    }

    [Fact]
    public void WhoTurnsToTheKeys_BeginsWithACardThatCanBePlayed()
    {
        // The first card in the hand is again an 18, so starting simply at the left end would give
        // the wrong answer.
        begin("1 30x1.1;health=25;power=1x1.1;hand=1.18,1.7,1.7;play=1.8,1.8,1.8 30x1.3;play=1.8,1.8 1.begins");
        game.Input.Press(Key.RightArrow);
        game.RunFrames(2);
        Assert.Equal("7", nameOf(selected()));

        // Who comes back from the mouse goes on where they were.
        game.Input.Press(Key.RightArrow);
        var second = selected();
        game.Input.MoveMouse(game.Host.Screen.Size / 2);
        game.RunFrames(5);
        game.Input.Press(Key.RightArrow);
        game.RunFrames(2);
        // Compares entities and not names, as the hand holds two cards called 7. The first key
        // press after the mouse only brings the selection back and doesn't move it on.
        Assert.Equal(second, selected());
    }

    /// <summary>Who has to attack is pointed at, and then attacks with the others.</summary>
    [Fact]
    public void Attack_WaitsForWhoMustAttack()
    {
        begin("1 30x1.1;health=25;power=7x1.1;play=1.10,2.1 30x1.3 1.begins");
        var called = new List<string?>();
        Finder.FindOrThrow<TauntSelectionStatus>().OnCallOut += these => called.AddRange(these.Select(id => nameOf(game.Match!.Entities!.Find(id)!)));

        // The press of space is refused because the other unit has to attack as well. Only the
        // attacker clicked before is in the record, and no final answer.
        perform("click 10, space");
        Assert.Equal(["1"], called);
        Assert.Equal(["DeclareAttacker 10 enemy"], game.Session.Written.Select(describe));

        perform("click 1, space");
        // With both units attacking the same key is accepted, and the last message holds the
        // complete map.
        Assert.Equal("MultipleSelectionWithTargets {10:[enemy],1:[enemy]}", describe(game.Session.Written[^1]));
    }

    [Theory]
    [InlineData("1 30x1.1;health=25;power=5x1.1;hand=1.16 30x1.3 1.begins", "click 16", "power")]
    [InlineData("1 30x1.1;health=25;power=5x1.1;hand=1.1,1.6 30x1.3 1.begins", "drag 1 table, wait, click 6", "secondPower")]
    [InlineData("1 30x1.1;health=25;power=5x1.1;hand=1.13 30x1.3 1.begins", "click 13", "nothing")]
    [InlineData(main, "click 10, click 7", "attack")]
    [InlineData("1 30x1.1;health=25;power=7x1.1;hand=2.25;play=1.10 30x1.3 1.begins", "click 25", "CannotPayInfluence")]
    [InlineData("1 30x1.1;health=25;power=7x1.1;hand=1.59;play=3.22 30x1.3 1.begins", "click 59", "nothing")]
    [InlineData("1 30x1.1;health=25;power=7x1.1;hand=1.7;play=1.10 30x1.3 1.begins", "drag 7 table, wait, click 7", "CannotAttackOnTurnPlayed")]
    [InlineData(main, "drag 10 enemy", "CannotDragAttacker.click")]
    [InlineData("1 30x1.1;health=25;power=7x1.1;play=2.25 30x1.3;play=1.31 1.begins", "drag 25 enemy", "CannotDragAttacker.click")]
    public void RefusedClick_SaysWhy(string match, string gestures, string reason)
    {
        begin(match);
        perform(gestures);
        var shown = game.Find<Text>("Reason");
        // The dot in front makes sure that a whole part of the text's name is compared, not just
        // its last letters.
        Assert.EndsWith($".{reason}", shown.Value, StringComparison.Ordinal);
        game.RunFrames(250);
        // The reason goes by itself. After 250 frames it must be hidden although the question is
        // still open.
        Assert.False(shown.Object.ActiveInHierarchy);
    }

    /// <summary>Swords are for units. Whoever drops one on their own picture sees whom they can give it to.</summary>
    [Fact]
    public void CardThatIsDroppedOnNoTarget_AimsOn()
    {
        begin(main.Replace("1.11", "1.13", StringComparison.Ordinal));
        // "me" is the picture of the player, no valid target for this card. It must stay aimed
        // after the drop, so that a click on 10 completes the play.
        perform("drag 13 me, click 10");
        Assert.Equal("SelectionWithTargetsAndActions [[13,play],[10]]", string.Join(", ", game.Session.Written.Select(describe)));
    }

    [Fact]
    public void WhyClickWasRefused_IsSaidNoLongerThanThatIsAsked()
    {
        begin("1 30x1.1;health=25;power=5x1.1;hand=1.16 30x1.3 1.begins");
        perform("click 16");
        var shown = game.Find<Text>("Reason");
        Assert.True(shown.Object.ActiveInHierarchy);

        // Ending the question hides the reason within two frames, long before it would have run
        // out.
        game.Selection.EndOffer();
        game.RunFrames(2);
        Assert.False(shown.Object.ActiveInHierarchy);
    }

    /// <summary>
    /// The server's script lets the player do only certain things. Cards and targets in brackets stand for their identifiers. Whatever is
    /// held back gets its reason, and all else goes on as ever.
    /// </summary>
    [Theory]
    [InlineData(
        "SelectionStepOne", "'archetypeID':[7],'isReverse':true", "click 10, drag 11 enemy, drag 7 table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("SelectionStepOne", "'entityID':<10>", "click 10, click 8, click 10", "DeclareAttacker 8 enemy")]
    [InlineData(
        "SelectionStepTwo", "'archetypeID':[11],'invalidTargets':[[e31]]", "drag 11 enemy, drag 11 e31", "SelectionWithTargetsAndActions [[11,play],[e31]]")]
    [InlineData("SelectionStepTwo", "'archetypeID':[7],'invalidTargets':[[e31]]", "drag 11 enemy", "SelectionWithTargetsAndActions [[11,play],[enemy]]")]
    [InlineData("SelectionStepTwo", "'archetypeID':[25],'invalidTargets':[[e31]]", "click 25, attack, click 25, killer, click e31",
        "SelectionWithTargetsAndActions [[25,killer],[e31]]")]
    [InlineData(
        "ContinueClick", "'stateChecks':[{'name':'NoUnitAttacking'}]", "space, click 10, space",
        "DeclareAttacker 10 enemy, MultipleSelectionWithTargets {10:[enemy]}")]
    [InlineData("ContinueClick", "'stateChecks':[{'name':'NotAttackedWith','archID':[8]}]", "click 10, space, click 8, space",
        "DeclareAttacker 10 enemy, DeclareAttacker 8 enemy, MultipleSelectionWithTargets {10:[enemy],8:[enemy]}")]
    [InlineData("CombatUnselectionStepOne", "'archetypeID':[10]", "click 10, click 10", "DeclareAttacker 10 enemy")]
    [InlineData("OrClientEvent", "'subevents':[{'name':'Nop'},{'name':'NeverClientEvent'}]", "drag 7 table", "SelectionWithTargetsAndActions [[7,play],[]]")]
    [InlineData("OrClientEvent", "'subevents':[{'name':'AnyClientEvent'}]", "enter 10, drag 7 table, space, click 10", "")]
    public void GuidedMatch_HoldsBack_WhatItsScriptForbids(string name, string members, string gestures, string sent)
    {
        begin(mainFor(gestures));
        // The handle is what the response is removed by at the end, so both messages have to carry
        // the same one.
        var handle = Guid.NewGuid();
        // Replaces a number together with its brackets: "[7]" becomes the quoted ArchID of card 7,
        // and "[[e31]]" becomes a list with one such ID, since only the inner pair is matched.
        // "<10>" becomes the quoted entity ID of that one card.
        var awaited = Regex.Replace(members, @"\[(e?\d+)\]|<(\d+)>", card => card.Groups[1].Success
            ? $"'{shownAs(card.Groups[1].Value).GetAttribute(VantrelAttributes.ArchID).Value}'"
            : $"'{shownAs(card.Groups[2].Value).EntityID}'");
        // The first string is interpolated, so its doubled braces stand for single ones. The
        // second is not, and its two closing braces really are two. The single quotes are turned
        // into double ones by guide.
        guide($"{{'name':'InstallEventResponse','eventResponse':{{'handle':'{handle}','event':{{'name':'{name}',{awaited}}},"
            + "'action':[{'name':'FailFeedback','text':{'id':'Not now'}},{'name':'NopBlock'}]}}");
        perform(gestures);
        Assert.Equal(sent, string.Join(", ", game.Session.Written.Select(describe)));

        // Shows that the block goes away with its handle: the same kind of trigger is let through
        // afterwards.
        guide($"{{'name':'UninstallEventResponse','handle':'{handle}'}}");
        Assert.False(isDenied(new ConfirmClickTrigger()));
    }

    /// <summary>It may want something else first, so nobody reads yet how units attack.</summary>
    [Fact]
    public void GuidedMatch_HasTheFirstWord_OnAUnitThatIsDragged()
    {
        begin(main);
        guide($"{{'name':'InstallEventResponse','eventResponse':{{'handle':'{Guid.NewGuid()}','event':{{'name':'AnyClientEvent'}},"
            + "'action':[{'name':'FailFeedback','text':{'id':'Not now'}},{'name':'NopBlock'}]}}");
        perform("drag 10 enemy");
        // Without a script this drag gives the hint that attackers are clicked, as the test of
        // refused clicks shows. Here the script's own text has to be on display instead.
        Assert.Equal("Not now", ContextObjectUtil.GetContextObjectByComponent<BasicDescription>(DisplayFailFeedback.Context)?.Description);
    }

    private static bool isDenied(ClientTrigger trigger)
    {
        // Denied is read only after the command that Ask returns has been run.
        CommandUtil.Execute(ClientEventResponder.Ask(trigger));
        return trigger.Denied;
    }

    private void guide(string action)
    {
        // Single quotes keep the scripts readable and become double ones here, so no text in an
        // action may contain an apostrophe. The ID of the running match is filled in, since the
        // message has to belong to it.
        var message = JSON.Deserialize<RunClientAction>($"{{'gameID':'{game.Match!.GameID}','clientAction':{action}}}".Replace('\'', '"'))!;
        // Handed to the session as though the server had sent it, and then given one frame to take
        // effect.
        game.Session.DispatchOfflineMessage(new SequenceMessage { Msg = message });
        game.RunFrame();
    }

    /// <summary>
    /// Needs a selected control that shows a card or a player. With nothing selected, or a plain
    /// button, it throws instead of returning null.
    /// </summary>
    private static EntityComponent selected() => EventSystem.Current!.Selected!.GetComponent<SubscriptionProvider>()!.Data!.GetOne<EntityComponent>();

    /// <summary>Units fight from the second turn on.</summary>
    private void beginBlocks(string mine, string theirs)
    {
        begin($"1 30x1.1;health=99;{mine} 30x1.1;health=99;{theirs} 1.begins");
        // The player passes their own turn, and the wait lasts until the next question, which is
        // the one about blocks.
        perform("continue, wait");
        game.Session.Written.Clear();
        // Fails here, and not somewhere in the gestures, if the opponent has not attacked and the
        // match stands in another phase.
        Assert.Equal(Phases.BlockPhase, game.Match!.CurrentPhase);
    }

    /// <summary>The unit with a menu is only there for those who use it.</summary>
    private static string mainFor(string gestures) =>
        gestures.Contains("25", StringComparison.Ordinal) ? main.Replace("1.10", "2.25", StringComparison.Ordinal) : main;

    private void begin(string match)
    {
        game.Begin(match);
        game.WaitForQuestion();
        // Has to come after the wait, so that what was written while the match began doesn't count
        // as the player's doing.
        game.Session.Written.Clear();
    }

    /// <summary>
    /// Gestures are parted by a comma and a space, and their words by single spaces. Points and
    /// controls are looked up when a gesture's turn comes, so a card that moved because of the one
    /// before is found where it lies now.
    /// </summary>
    private void perform(string gestures)
    {
        foreach (var gesture in gestures.Split(", "))
        {
            var words = gesture.Split(' ');

            // There is no default case: a word that isn't listed does nothing and only lets a
            // frame pass. Cases with a condition stand before the plain ones of the same word, or
            // they would never be reached.
            switch (words[0])
            {
                case "click": game.Input.Click(placeOf(words[1])); break;
                case "double": game.Input.DoubleClick(placeOf(words[1]), pause: 10); break;
                case "drag": game.Input.Drag(placeOf(words[1]), placeOf(words[2])); break;
                // All three points are found before the drag begins, so the last one is where that
                // card lay until then.
                case "next": goOnAtOnce(placeOf(words[1]), placeOf(words[2]), placeOf(words[3])); break;
                case "touch": touch(placeOf(words[1]), frames: 1); break;
                case "look": touch(placeOf(words[1]), frames: 15); break;
                case "swipe": swipe(placeOf(words[1]), placeOf(words[2])); break;
                case "blink": blink(placeOf(words[1])); break;
                case "quickly": clickAtOnce(words[1..]); break;
                // Matches only three words such as "stall finger e31". "stall 10" goes on to the
                // mouse version below.
                case "stall" when words is [_, "finger", _]: tapWhileItStalls(placeOf(words[2])); break;
                case "stall": clickWhileItStalls(placeOf(words[1])); break;
                case "late": comeBelow(words[1], words[2]); break;
                // Pressing and letting go are words of their own, so that other gestures can come
                // between them. The second word of "let go" is not looked at.
                case "press": game.Host.Devices.Press(PointerButton.Left); break;
                case "let": game.Host.Devices.Release(PointerButton.Left); break;
                case "tremble": tremble(words[1], words[2]); break;
                case "change": change(placeOf(words[1]), placeOf("table")); break;
                case "two": wantTwoTargets(); break;
                case "hold": hold(placeOf(words[1]), placeOf("table")); break;
                case "release": release(placeOf(words[1])); break;
                case "told":
                    // Whoever reads that lets go of the mouse without a thought.
                    Loader.LoadAndInstantiate<SceneObject>("prompts/Prompters");
                    game.RunFrame();
                    CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Scene, new OkPrompt("Something has happened.")));
                    game.RunFrames(2);
                    // The prompt has to cover the board before the script goes on to release the
                    // button, or nothing would be tested.
                    Assert.True(PrompterUtil.IsShading);
                    break;
                // Stands before the menu's "attack", which would take this phrase for a click on a
                // button.
                case "attack" when words is [_, "at", "once"]: attackAndBeAskedAtOnce(); break;
                case "killer" or "attack": game.Input.Click(game.Find<Button>(words[0])); break;
                case "wait":
                    // Returns at once if a question is already open. The twenty frames afterwards
                    // are run in either case and let the board settle.
                    game.WaitForThreads(() => game.Selection.CurrentOffer is not null, HeadlessGame.FrameTime);
                    game.RunFrames(20);
                    break;
                case "right": game.Input.Click(placeOf("table"), PointerButton.Right); break;
                case "enter" or "south" or "east":
                    game.Input.GoTo(controlOf(words[1]));
                    // Makes sure that the selection has arrived, since the key or button below
                    // acts on whatever is selected and not on the named card.
                    Assert.Equal(controlOf(words[1]).Object, EventSystem.Current!.Selected);

                    if (words[0] == "enter")
                    {
                        game.Input.Press(Key.Return);
                    }
                    else
                    {
                        // South confirms like Return. East takes back, as "east 8" does with an
                        // attacker that was declared.
                        game.Input.Press(words[0] == "south" ? GamepadButton.South : GamepadButton.East);
                    }

                    break;
                case "careful" or "careless":
                    // Applies to the gestures after it, until the other word turns it round.
                    // Nothing is written to the stored preferences.
                    Prefs.Instance.UseDelayedConfirmationForGamepad.SetWithoutSave(words[0] == "careful");
                    break;
                case "lean": lean(words[1], int.Parse(words[2], CultureInfo.InvariantCulture), () => { }); break;
                // The question ends after ten of the twenty frames, while the button is still
                // down.
                case "lose": lean(words[1], 20, game.Selection.EndOffer); break;
                case "return": game.Input.Press(Key.Return); break;
                case "down": game.Input.Press(Key.DownArrow); break;
                // Fails if there is nothing to go back from, so a script can't pass because the
                // step did nothing.
                case "escape": Assert.True(Finder.FindOrThrow<IGoBackHandler>().TryGoBack()); break;
                case "sun": game.Input.Click(game.Find<PhaseButton>().Transform); break;
                case "space" when words is [_, "twice"]:
                    // Two presses in quick succession. After "click 7" the first one takes back
                    // the card, and the second must not be taken for a pass.
                    for (var i = 0; i < 2; i++)
                    {
                        game.Host.Devices.Press(Key.Space);
                        game.RunFrame();
                        game.Host.Devices.Release(Key.Space);
                        game.RunFrames(3);
                    }

                    break;
                case "space": game.Input.Press(Key.Space); break;
                // Both keys go down in the same frame, yet all attackers have to be declared
                // before the answer that contains them.
                case "keys": pressAtOnce(Key.A, Key.Space); break;
                // Runs the command itself, so scripts with this word don't depend on where the
                // button is or whether a key reaches it.
                case "continue": CommandUtil.Execute(new ContinueAction(ContinueAction.Kind.Confirm)); break;
            }

            // One frame after each gesture, on which those rely that end with an input and run
            // none of their own.
            game.RunFrame();
        }
    }

    /// <summary>The player points at a unit, and another one comes there.</summary>
    private void comeBelow(string name, string comes)
    {
        game.Host.Devices.MoveMouse(placeOf(name));
        game.RunFrames(10);
        var camera = Camera.Main!;
        var (there, here) = (placeOf(comes), placeOf(name));
        // The depth of the card that comes is needed to turn both screen points into places in the
        // world at its distance.
        var depth = camera.WorldToScreen(Finder.FindOrThrow<RendererManager>().GetCards(int.MaxValue)[shownAs(comes).Composition!].Transform.position).Z;
        // Moves the camera and not the card. The shift is the way from the named unit to the other
        // one, so the other one appears under the pointer while the mouse stays still.
        camera.Transform.Position += camera.ScreenToWorld(new Vector3(there, depth)) - camera.ScreenToWorld(new Vector3(here, depth));
        game.RunFrames(2);
    }

    /// <summary>Clicks on the edge of a unit, and lets go where the one beside it begins.</summary>
    private void tremble(string name, string beside)
    {
        var (from, to) = (placeOf(name), placeOf(beside));
        // 101 points from the first unit to the second, in steps of a hundredth of the way.
        var way = Enumerable.Range(0, 101).Select(step => Vector2.Lerp(from, to, step / 100f)).ToArray();
        // Visits all these points with the mouse and notes what lies under each. ToArray makes
        // that happen here and in order, before the real click begins.
        var pointed = way.Select(point).ToArray();
        // The last point at which the first unit is still hit, which is its outermost edge on that
        // side.
        game.Host.Devices.MoveMouse(way[Array.LastIndexOf(pointed, pointed[0])]);
        game.RunFrames(10);
        game.Host.Devices.Press(PointerButton.Left);
        game.RunFrame();
        // The first point at which the second unit is hit. The button thus goes down on one and up
        // on the other with little movement between, and the click has to count for the first.
        game.Host.Devices.MoveMouse(way[Array.IndexOf(pointed, pointed[^1])]);
        game.RunFrame();
        game.Host.Devices.Release(PointerButton.Left);
        game.RunFrame();

        EntityComponent? point(Vector2 place)
        {
            game.Host.Devices.MoveMouse(place);
            game.RunFrame();
            // Null where the pointer is over no card, which parts the two units if there is a gap
            // between them.
            return SelectionUtil.GetEntityFromHit(InputManager.Find().Cursor!.Value.Hit);
        }
    }

    /// <summary>Holds the button on a card for so many frames. Something happens in the middle of it.</summary>
    private void lean(string name, int frames, Action meanwhile) => lean(controlOf(name), frames, meanwhile);

    private void lean(Selectable control, int frames, Action meanwhile)
    {
        game.Input.GoTo(control);
        var gamepad = game.Input.PlugGamepad();
        game.Host.Devices.Press(gamepad, GamepadButton.South);
        // The hold is split so that something can happen in its middle. Twelve frames run as six
        // and six; an odd number would lose one to the division.
        game.RunFrames(frames / 2);
        meanwhile();
        game.RunFrames(frames / 2);
        game.Host.Devices.Release(gamepad, GamepadButton.South);
        game.RunFrames(2);
    }

    private void pressAtOnce(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
        {
            game.Host.Devices.Press(key);
        }

        // The one frame in which the game sees all the keys down together.
        game.RunFrame();

        foreach (var key in keys)
        {
            game.Host.Devices.Release(key);
        }
    }

    /// <summary>A finger touches something for so many frames, though a card may still be on its way back.</summary>
    private void touch(Vector2 place, int frames)
    {
        game.Host.Devices.Touch(1, TouchPhase.Began, place);
        // The length decides what the touch means: one frame is a tap, and 15 frames are a look at
        // the card.
        game.RunFrames(frames);
        game.Host.Devices.Touch(1, TouchPhase.Ended, place);
        game.RunFrame();
    }

    /// <summary>Drags with a finger.</summary>
    private void swipe(Vector2 from, Vector2 to)
    {
        // Each step gets a frame of its own, and the point halfway makes it a movement and not a
        // jump from one card to the next.
        foreach (var (phase, place) in new[] { (TouchPhase.Began, from), (TouchPhase.Moved, (from + to) / 2), (TouchPhase.Moved, to), (TouchPhase.Ended, to) })
        {
            game.Host.Devices.Touch(1, phase, place);
            game.RunFrame();
        }
    }

    /// <summary>A click that is over within a frame, as some touchpads make them.</summary>
    private void blink(Vector2 place)
    {
        game.Input.MoveMouse(place);
        game.Host.Devices.Press(PointerButton.Left);
        // No frame runs between press and release, so the game never sees the button as held and
        // has to notice the click from the events alone.
        game.Host.Devices.Release(PointerButton.Left);
        game.RunFrame();
    }

    /// <summary>Drags a card, and clicks 0.3 seconds later where another one lay.</summary>
    private void goOnAtOnce(Vector2 from, Vector2 to, Vector2 next)
    {
        hold(from, to);
        release(to);
        // The other cards are still moving to their new places at this moment, while the next
        // click goes to a point taken before the drag.
        game.RunFrames(10);
        game.Input.ClickAtOnce(next);
    }

    /// <summary>Clicks while the game stands still, and is seen by it afterwards.</summary>
    private void clickAtOnce(string[] names)
    {
        // The points are all found first, and no frame runs inside the loop, so the clicks pile up
        // and reach the game together.
        foreach (var place in names.Select(placeOf).ToArray())
        {
            game.Host.Devices.MoveMouse(place);
            game.Host.Devices.Press(PointerButton.Left);
            game.Host.Devices.Release(PointerButton.Left);
        }

        // Two frames for each click, so three clicks get six. Each of them has to count, even the
        // second one on the same unit.
        game.RunFrames(2 * names.Length);
    }

    /// <summary>A short click, but the frame in which it begins takes long.</summary>
    private void clickWhileItStalls(Vector2 place)
    {
        game.Input.MoveMouse(place);
        game.Host.Devices.Press(PointerButton.Left);
        game.RunFrame();
        game.Host.Devices.Release(PointerButton.Left);
        // The button was already up when this frame of half a second began, so it must be taken
        // for a click and not for a long hold.
        game.RunFrame(0.5);
    }

    /// <summary>The same by a finger, which has left long before the game hears of it.</summary>
    private void tapWhileItStalls(Vector2 place)
    {
        game.Host.Devices.Touch(1, TouchPhase.Began, place);
        game.RunFrame();
        // The touch ended 0.45 seconds before the game hears of it. Judged by the time of arrival,
        // it would look like a finger that stayed to read.
        game.Host.Devices.Touch(1, TouchPhase.Ended, place, age: 0.45);
        game.RunFrame(0.5);
        game.RunFrame();
    }

    /// <summary>Drags while the question is over and another one comes.</summary>
    private void change(Vector2 from, Vector2 to)
    {
        // Lets go only after the same question has been asked again, and the card that is being
        // dragged must survive the change.
        hold(from, (from + to) / 2);
        askAnew();
        release(to);
    }

    /// <summary>For each card that can be aimed.</summary>
    private void wantTwoTargets()
    {
        // Works only while the question is one about playing cards; the cast throws for any other.
        var offer = (SelectionWithTargetsAndActionsRequired)game.Selection.OfferMessage!;

        foreach (var step in offer.TargetMap.SelectMany(static row => row.TargetInfoList).OfType<EntityListTargetInformation>())
        {
            // Changes the message in place, so the number holds when it is offered again below.
            // Steps with another kind of target are left out by OfType.
            step.NumberToSelect = 2;
        }

        askAnew();
    }

    private void askAnew()
    {
        // Taken before EndOffer, because the same message has to be offered again after it.
        var offer = game.Selection.OfferMessage!;
        game.Selection.EndOffer();
        game.Selection.BeginOffer(offer);
    }

    /// <summary>The next question comes in the frame of the answer.</summary>
    private void attackAndBeAskedAtOnce()
    {
        var next = game.Selection.OfferMessage!;
        game.Input.Click(placeOf("10"));
        CommandUtil.Execute(new ContinueAction(ContinueAction.Kind.Confirm));
        // No frame runs between the confirmation and this, so the client must not mix up the old
        // answer and the new question.
        game.Selection.BeginOffer(next);
        game.RunFrames(10);
    }

    /// <summary>Begins to drag.</summary>
    private void hold(Vector2 from, Vector2 to)
    {
        game.Input.MoveMouse(from);
        game.Host.Devices.Press(PointerButton.Left);
        // The press is seen at the starting point before the mouse moves on. The button stays
        // down, and the caller has to release it.
        game.RunFrame();
        game.Host.Devices.MoveMouse(to);
        game.RunFrame();
    }

    private void release(Vector2 place)
    {
        game.Host.Devices.MoveMouse(place);
        // The game sees the pointer at the new place before the button goes up, so the drop counts
        // there.
        game.RunFrame();
        game.Host.Devices.Release(PointerButton.Left);
        game.RunFrame();
    }

    private Selectable controlOf(string name)
    {
        var shown = shownAs(name);
        // Single throws if no control shows the card, or if more than one does. Controls without a
        // provider, such as plain buttons, are passed over.
        return Selectable.All.Single(control => control.GetComponent<SubscriptionProvider>() is var provider
            && provider.Exists()
            && provider.Data == shown.Composition);
    }

    /// <summary>
    /// "table" is the middle of the screen, "hand" a fixed share of its size, and "rim" lies 5 to
    /// the left of the round button's edge, just outside it. Any other word is the name of a card
    /// or player, looked up where it is at the time of the call.
    /// </summary>
    private Vector2 placeOf(string name) => name switch
    {
        "table" => game.Host.Screen.Size / 2,
        "sun" => game.Input.PointOf(game.Find<PhaseButton>()),
        "rim" => ScreenPoints.AreaOf(game.Find<PhaseButton>().Transform) is var sun ? new Vector2(sun.XMin - 5, sun.Center.Y) : default,
        "hand" => game.Host.Screen.Size * new Vector2(0.45f, 0.215f),
        _ => game.Input.PointOf(shownAs(name)),
    };

    private EntityComponent shownAs(string name)
    {
        // Of several alike, one that attacks.
        var match = game.Match!;
        // The match's own data decides which entity is meant. True ranks above false in MaxBy, and
        // where none or several attack, the first of them is taken.
        var entity = match.Entities!.All.Values.Where(entity => nameOf(entity) == name).MaxBy(entity => match.AttackMap!.IsAttacking(entity.EntityID))!;
        // The same ID leads to the entity that is shown on the board, whose state may lag behind
        // the match while commands are played.
        return AnimationMatchData.Find().Entities!.Find(entity.EntityID)!;
    }

    /// <summary>
    /// Everything but the three fixed actions reads "play", also an ID that belongs to nothing
    /// known here.
    /// </summary>
    private static string nameOf(AbilityID action) =>
        action == SelectionConstants.AttackAbility ? "attack"
        : action == SelectionConstants.BlockAbility ? "block"
        : action == SelectionConstants.KillerAbility ? "killer"
        : "play";

    private string? nameOf(EntityComponent entity)
    {
        var isMine = entity.OwningPlayerID == game.Match!.Player1;

        if (EntityUtil.IsPlayer(entity))
        {
            return isMine ? "me" : "enemy";
        }

        // "card.1.31.name" gives "31", and the opponent's gives "e31". The first number is
        // dropped, so 1.1 and 2.1 both read "1". An entity without such a name gets null.
        var number = Regex.Match(entity.GetAttribute(VantrelAttributes.Name).Value?.ID ?? "", @"^card\.\d+\.(\d+)\.name$").Groups[1].Value;
        return number.Length == 0 ? null : isMine ? number : $"e{number}";
    }

    private string describe(object message)
    {
        // Replaces each ID of 36 characters: entities by their names, the match's own ID by
        // nothing, and all others by the name of an action. This has to come first, as the pattern
        // below expects the gameID to be empty.
        var text = Regex.Replace(JSON.ToJSON(message), "[0-9a-f-]{36}", id =>
            game.Match!.Entities!.Find(new EntityID(id.Value)) is { } entity
                ? nameOf(entity)!
                : id.Value == $"{game.Match.GameID}" ? "" : nameOf(new AbilityID(id.Value)));
        // Splits the message into its name, its selection if it has one, and the members that are
        // left. The counter is passed over, so expectations don't depend on it.
        var parts = Regex.Match(text, """^{"name":"(\w+)","value":{"gameID":""(?:,"selection":(.*),"counter":\d+)?(.*)}}$""");
        // A list of targets is cut down to its entries. In the remaining members each name gives
        // way to a space, so ',"a":"10","b":"enemy"' ends as "10 enemy" once the quotes are gone.
        text = Regex.Replace(parts.Groups[2].Value, """{"entityList":\[(.*?)\],"name":"EntityListTargetResponse"}""", "$1")
            + Regex.Replace(parts.Groups[3].Value, ",\"\\w+\":", " ").Trim();
        // The last Trim removes the space behind a name without members, as in
        // BacktrackCombatSelection. A message that doesn't fit the pattern comes out as an empty
        // string.
        return $"{parts.Groups[1].Value} {text.Replace("\"", "")}".Trim();
    }
}
