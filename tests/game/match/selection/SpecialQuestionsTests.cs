/*
 * Drives the board of the scene "test/Choosing" without a window and checks what the player's
 * input makes of the questions that ChoosingDemo asks. A test asks a question by name, lets frames
 * pass until the board is ready, sends input, lets frames pass again and then reads either
 * scene.Heard, the text of the answer, or the controls on the screen. The helpers at the end turn
 * words into input: perform picks the gesture, placeOf and controlOf find where it goes, and find
 * looks up the entity meant. Input acts only as frames run, so a check directly after a gesture
 * would see the old state.
 */
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.input;
using vantrel.match.dialogs;
using vantrel.match.hints;
using vantrel.match.hud;
using vantrel.match.selection.drag;
using vantrel.match.selection.input;
using vantrel.match.selection.pickers;
using vantrel.match.state;
using vantrel.prompts;
using vantrel.ui.cursor;
using vrk.core.data;
using vrk.core.loader;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.tests.selection;

/// <summary>
/// The scene "test/Choosing": each kind of question, also those that no card of the local server asks, is answered by what the player does
/// on the board. Places are "mine 0" and "theirs 0" for units, "hand 0" for cards, "enemy" for the opponent, "table" for an empty place.
/// </summary>
public sealed class SpecialQuestionsTests : IDisposable
{
    /// <summary>
    /// xUnit constructs the class anew for each case, so no case sees the game or the answers of
    /// another.
    /// </summary>
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly ChoosingDemo scene;

    /// <summary>
    /// A question can only be asked once the selection exists and has made its first offer, so the
    /// constructor waits for that offer and lets the board settle before it looks for the demo.
    /// </summary>
    public SpecialQuestionsTests()
    {
        game.Open("test/Choosing");
        game.RunUntil(() => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null);
        game.RunFrames(20);
        scene = game.Find<ChoosingDemo>();
    }

    /// <summary>
    /// These are the entities that the board displays. They are looked up at each use, and the
    /// helpers below need them to be there already.
    /// </summary>
    private static VantrelEntities match => AnimationMatchData.Find().Entities!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A row holds the question's name, the gestures separated by a comma and a space, and a
    /// fragment that the answer must contain. An empty fragment means that nothing may be answered.
    /// In the second row of "Two of them", the second click on "theirs 1" takes the first one back,
    /// so that only "theirs 2" and "theirs 0" are left in the answer.
    /// </summary>
    [Theory]
    [InlineData("Hits each", "click hand 0, click table", "SelectionWithTargetsAndActions selection:[[Belltower Hawk,…],[]]")]
    [InlineData("Ability", "click mine 0, click Wake somebody, click theirs 1", "[{entityList:[theirs 1]")]
    [InlineData("Abilities", "click mine 0, click choosing.ability, listed 1, click theirs 1", "[{entityList:[theirs 1]")]
    [InlineData("Abilities", "click mine 0, click choosing.ability, neither, click mine 0, click choosing.ability, listed 1, click theirs 1", "[{entityList:[theirs 1]")]
    [InlineData("Sings", "drag mine 0 to theirs 1", "")]
    [InlineData("Only sings", "drag mine 0 to theirs 1", "")]
    [InlineData("Harms", "click mine 0, click Wake them all, click theirs 1", "[{entityList:[theirs 1]")]
    [InlineData("Armed", "click me, click choosing.attack, click theirs 1", "[{entityList:[theirs 1]")]
    [InlineData("Armed", "click me, click Sing, click theirs 1", "[{entityList:[theirs 1]")]
    [InlineData("Plan", "option 0", "Selection:[0,[]]")]
    [InlineData("Plan", "option 1, click theirs 1", "Selection:[1,[{entityList:[theirs 1]")]
    [InlineData("Plan", "option 1, right, option 0", "Selection:[0,[]]")]
    [InlineData("Plan", "option 1, back, option 0", "Selection:[0,[]]")]
    [InlineData("Too many", "click mine 2", "Selection:[0,[{entityList:[mine 2]")]
    [InlineData("Too many", "right, click table, drag table to mine 2", "Selection:[0,[{entityList:[mine 2]")]
    [InlineData("Spellcraft", "click theirs 1", "Selection:[0,[{entityList:[theirs 1]")]
    [InlineData("Deck", "option 1", "Selection:[0,[{amount:1")]
    [InlineData("Becomes", "click Nocthaven Whisperer, click mine 1", "Selection:[1,[{entityList:[mine 1]")]
    [InlineData("Becomes", "drag hand 0 to Nocthaven Whisperer, click mine 1", "Selection:[1,[{entityList:[mine 1]")]
    [InlineData("Becomes", "click hand 0, click Reed Oracle, click theirs 0", "Selection:[0,[{entityList:[theirs 0]")]
    [InlineData("Becomes", "drag hand 0 to table", "")]
    [InlineData("Unseen", "drag hand 0 to table, click choosing.shift.unseen", "[{entityList:[")]
    [InlineData("Unseen", "drag hand 0 to table, drag hand 0 to choosing.shift.unseen", "[{entityList:[")]
    [InlineData("Unseen", "drag hand 0 to table, right", "")]
    [InlineData("Unseen", "enter hand 0, enter choosing.shift.unseen", "[{entityList:[")]
    [InlineData("Unseen", "enter hand 0, right arrow, return", "[{entityList:[keywordIMarker]")]
    [InlineData("Unseen", "enter hand 0, tilt LeftX, south", "[{entityList:[keywordIMarker]")]
    [InlineData("Unseen", "enter hand 0, tilt RightX, south", "[{entityList:[keywordIMarker]")]
    [InlineData("New target", "click theirs 3", "targetResponses:[{entityList:[theirs 3]")]
    [InlineData("Weapons", "click enemy, listed 1", "targetResponses:[{entityList:[The Singing Rod]")]
    [InlineData("Breaks", "drag hand 0 to enemy, neither, drag hand 0 to enemy, listed 1", "[{entityList:[The Singing Rod]")]
    [InlineData("Two of them", "click theirs 1, click theirs 2", "targetResponses:[{entityList:[theirs 1,theirs 2]")]
    [InlineData("Two of them", "click theirs 1, click theirs 1, click theirs 2, click theirs 0", "targetResponses:[{entityList:[theirs 2,theirs 0]")]
    [InlineData("If you like", "right", "")]
    [InlineData("If you like", "space", "targetResponses:[{entityList:[]")]
    [InlineData("Number", "option 2", "targetResponses:[{amount:3")]
    [InlineData("Color", "option 1", "GameCustomChoice selection:1")]
    [InlineData("Paid again", "click hand 0, option 1, option 1, option 0, option 2", "[{entityList:[Belltower Hawk],")]
    [InlineData("Paid again", "click hand 0, option 1, option 0, option 0", "")]
    [InlineData("Revealed", "option 2", "targetResponses:[{entityList:[")]
    [InlineData("Search", "no", "targetResponses:[{entityList:[]")]
    [InlineData("Found nothing", "no", "targetResponses:[{entityList:[]")]
    [InlineData("Damage", "click theirs 1", "{entityList:[theirs 1]")]
    [InlineData("Void", "option 0", "targetResponses:[{entityList:[void 4]")]
    [InlineData("Three of the void", "option 0, option 2, option 0, option 0, option 1", "[{entityList:[void 2,void 0,void 1]")]
    [InlineData("Void", "look, pile, listed 1", "targetResponses:[{entityList:[void 3]")]
    [InlineData("Three of the void", "look, pile, listed 1, return to it, option 0, option 2", "[{entityList:[void 3,void 0,void 2]")]
    [InlineData("Three of the void", "option 0, option 2, back 0, option 0, option 1", "[{entityList:[void 2,void 0,void 1]")]
    [InlineData("Digs up", "drag hand 0 to table, option 0", "[{entityList:[void 4]")]
    [InlineData("Digs up", "drag hand 0 to table, no", "")]
    [InlineData("Digs up", "drag hand 0 to table, no, drag hand 0 to table, option 0", "[{entityList:[void 4]")]
    public void Question_IsAnswered(string question, string gestures, string answer)
    {
        scene.Ask(question);
        game.RunFrames(60);
        // The answer lists entities by their names, so "theirs 1" has to become the name of that
        // unit. This happens before the gestures, because they may move cards and so change what a
        // number refers to. All numbers from 0 to 4 are looked up for the three places, whatever
        // the row mentions, so the scene needs five entities in each.
        var expected = answer;

        foreach (var place in new[] { "mine", "theirs", "void" })
        {
            for (var i = 0; i < 5; i++)
            {
                expected = expected.Replace($"{place} {i}", nameOf(find(place, i)), StringComparison.Ordinal);
            }
        }

        foreach (var gesture in gestures.Split(", "))
        {
            // Only the first space splits: "drag hand 0 to table" becomes "drag" and "hand 0 to
            // table", while a lone "right" stays a single word.
            perform(gesture.Split(' ', 2));
            game.RunFrames(20);
        }

        Assert.Contains(expected, scene.Heard, StringComparison.Ordinal);
        // Any text contains the empty one, so the check above says nothing for rows without an
        // answer. This one demands silence there, and some answer everywhere else.
        Assert.Equal(answer.Length == 0, scene.Heard.Length == 0);
    }

    /// <summary>It may come below the mouse just as they press something on the board.</summary>
    [Fact]
    public void Question_IsNotAnswered_BeforeThePlayerCanHaveReadIt()
    {
        // This first showing only serves to learn where the second option will lie. Another
        // question then takes its place, so that "Revealed" can come up anew under a mouse that is
        // already resting there.
        scene.Ask("Revealed");
        game.RunFrames(60);
        var place = game.Input.PointOf(game.All<ChoiceOption>("Question")[1]);
        scene.Ask("Number");
        game.RunFrames(60);
        game.Host.Devices.MoveMouse(place);
        scene.Ask("Revealed");
        game.RunUntil(() => game.All<ChoiceOption>("Question").Count == 3);
        // The first press comes 12 frames after the options are there and must be ignored. It
        // takes 4 frames itself and 20 more follow, so the second begins after 36 frames and must
        // count.
        game.RunFrames(12);
        press();
        Assert.Equal("", scene.Heard);

        game.RunFrames(20);
        press();
        Assert.NotEqual("", scene.Heard);

        // The button stays down for one whole frame, so that the game sees press and release
        // apart. Three more frames let an answer arrive.
        void press()
        {
            game.Host.Devices.Press(PointerButton.Left);
            game.RunFrame();
            game.Host.Devices.Release(PointerButton.Left);
            game.RunFrames(3);
        }
    }

    /// <summary>Also if they change their mind before they have seen the first one.</summary>
    [Fact]
    public void Player_AimsWithTheOptionThatTheyChoseLast()
    {
        scene.Ask("Becomes");
        game.RunFrames(60);
        Assert.Null(aimsWith());

        choose(1, frames: 90);
        // Names are compared here, not entities, so the card that the player aims with need not be
        // the unit itself.
        Assert.Equal(nameOf(find("theirs", 1)), aimsWith());
        takeBack(frames: 60);
        Assert.Null(aimsWith());

        // Two frames are too few for the first option to be shown. The long wait after the second
        // choice gives anything late from the first one time to turn up and spoil the result.
        choose(0, frames: 2);
        takeBack(frames: 2);
        choose(1, frames: 120);
        Assert.Equal(nameOf(find("theirs", 1)), aimsWith());

        // The choice goes straight to the handler, without a pointer, so that the number of frames
        // between two choices is exact.
        void choose(int option, int frames)
        {
            game.Find<ScreenSpaceSelectionHandler>().Choose(option);
            game.RunFrames(frames);
        }

        void takeBack(int frames)
        {
            PlaymatSelections.CancelToStart();
            game.RunFrames(frames);
        }

        // Null means that nobody is asking for a target, as before an option is chosen and after
        // it is taken back.
        string? aimsWith() => game.Find<ClickAndDrag>().Asker is { } card ? nameOf(card) : null;
    }

    /// <summary>As when the player's time runs out.</summary>
    [Fact]
    public void List_ClosesWithTheQuestion_ForWhichThePlayerChoosesInIt()
    {
        scene.Ask("Weapons");
        game.RunFrames(60);
        game.Input.Click(placeOf("enemy"));
        game.RunFrames(20);
        Assert.True(game.Find<ChoiceDialog>("List").IsOpen);
        // The offer ends without any input from the player, so the list has to notice by itself
        // that its question has gone.
        Selection.Get().EndOffer();
        game.RunFrames(20);
        Assert.False(game.Find<ChoiceDialog>("List").IsOpen);
    }

    /// <summary>Before that there is nothing to be seen of it.</summary>
    [Fact]
    public void Market_CanBeOpened_OnceThereIsAnythingInIt()
    {
        Assert.DoesNotContain(Selectable.All, static control => control.Object.Name == "OpenMarket");
        // A card from the hand is put straight into the displayed pile. No message is sent, so the
        // button has to follow the pile's content alone.
        match.Player1.Conjure!.AddChild(find("hand", 0));
        game.RunFrames(5);
        game.Input.Click(game.Find<Button>("OpenMarket"));
        game.RunFrames(20);
        Assert.True(game.Find<ChoiceDialog>("List").IsOpen);
    }

    /// <summary>
    /// The signs must be absent before the question too, or the later check could pass on one that
    /// is always there.
    /// </summary>
    [Fact]
    public void AttackerWithSeveralBlockers_ShowsHowMuchDamageIsLeft()
    {
        // A renderer may exist while its sign is switched off, so only signs that are active in
        // the hierarchy are read. Comparing the whole list also proves that just one sign is
        // showing.
        string[] shown() => [.. game.All<RemainingStrengthRenderer>().Select(static one => one.Object.Transform.Find("Left")!.Object)
            .Where(static sign => sign.ActiveInHierarchy).Select(static sign => sign.GetComponentInChildren<Text>()!.Value)];
        Assert.Empty(shown());

        scene.Ask("Damage");
        game.RunFrames(60);
        Assert.Equal(["5"], shown());
        Assert.Contains("board.fight.left", game.Find<ContextualPromptRenderer>().Object.GetComponentInChildren<Text>()!.Value, StringComparison.Ordinal);
    }

    /// <summary>The attacker and its blockers shine, and whoever is about to be hit does so in another colour than the other two.</summary>
    [Fact]
    public void WhoeverDividesDamageByKeys_SeesWhomTheyHit()
    {
        scene.Ask("Damage");
        game.RunFrames(60);
        game.Input.Press(Key.LeftArrow);
        game.RunFrames(10);
        // Lights that are on are counted by tint: two share one and two have a tint of their own,
        // four lights in all. Sorting the counts makes the check independent of the colours
        // themselves and of the order in which the lights are found.
        Assert.Equal([2, 1, 1], game.All<HintGlow>().Where(static light => light.Object.ActiveInHierarchy)
            .CountBy(static light => light.Object.GetComponentInChildren<Still>()!.Tint).Select(static color => color.Value).OrderDescending());
    }

    /// <summary>
    /// The same keys could move about the board and take up a card. The drop-down must use them up:
    /// Down and Return leave it closed with value 1, no card is held, and the focus is still on the
    /// drop-down.
    /// </summary>
    [Fact]
    public void OpenDropDown_KeepsKeysFromTheBoard()
    {
        game.Input.Click(game.Find<DropDown>());
        game.RunFrames(10);
        game.Input.Press(Key.DownArrow);
        game.RunFrames(10);
        game.Input.Press(Key.Return);
        game.RunFrames(10);
        Assert.Equal((1, false), (game.Find<DropDown>().Value, game.Find<DropDown>().IsOpen));
        Assert.Null(game.Find<ClickAndDrag>().DraggedCard);
        Assert.Equal(game.Find<DropDown>().Object, EventSystem.Current!.Selected);
    }

    [Fact]
    public void PowerAndInfluence_AreHidden_WhereTheMatchSaysSo()
    {
        Assert.Equal(2, game.All<ManaLabel>().Count(static label => label.Object.ActiveInHierarchy));
        // The attribute is set on the match of the selection timeline, not on the displayed one
        // that the helpers read. Two frames are enough for the labels to follow.
        MatchQueues.Find().GetSelectionTimeline!.Entities!.Playmat!.ModifyAttribute(VantrelAttributes.DontShowPowerInfluence.Factory(true));
        game.RunFrames(2);
        Assert.DoesNotContain(game.All<ManaLabel>(), static label => label.Object.ActiveInHierarchy);
    }

    /// <summary>
    /// Only the difference is checked, so the card's own cost may change without breaking the test.
    /// The first cost has to be read while the dialog is open, since it is taken from the card
    /// shown there.
    /// </summary>
    [Fact]
    public void SpellThatIsPaidForAgain_ShowsWhatItCostsThen()
    {
        scene.Ask("Paid again");
        game.RunFrames(60);
        game.Input.Click(placeOf("hand 0"));
        game.RunFrames(20);
        var before = cost();
        game.Find<ChoiceDialog>("Question").Choose(1);
        game.RunFrames(2);
        Assert.Equal(before + 2, cost());

        // Exactly one card named "large" must be in the dialog. None or several would make Single
        // throw.
        int cost() => game.All<SubscriptionProvider>("Question").Single(static card => card.Object.Name == "large").Data!.GetOne<CardCostData>().Cost;
    }

    /// <summary>They were asked which of two things they mean, and meant neither.</summary>
    [Fact]
    public void Player_GoesOnAiming_OnceADialogHasGone()
    {
        // The way to the dialog is the unit, its menu button and then the opponent, which opens
        // the list. The arrow is let go while the list is open, and closing it without a choice
        // must bring back the same unit.
        scene.Ask("Killer");
        game.RunFrames(60);
        game.Input.Click(placeOf("mine 0"));
        game.RunFrames(20);
        game.Input.Click(game.Find<Button>("killer"));
        game.RunFrames(20);
        game.Input.Click(placeOf("enemy"));
        game.RunFrames(20);
        Assert.Null(game.Find<ClickAndDrag>().DraggedCard);
        game.Find<ChoiceDialog>("List").Close();
        game.RunFrames(20);
        Assert.Equal(find("mine", 0), game.Find<ClickAndDrag>().DraggedCard);
    }

    /// <summary>
    /// The mark has to exist as a child of the button in both cases, as the test looks it up each
    /// time. Only whether it is active tells the two questions apart.
    /// </summary>
    [Theory]
    [InlineData("Harms", true)]
    [InlineData("Ability", false)]
    public void MenuOfAUnit_WarnsOfWhatHarmsThePlayer(string question, bool warns)
    {
        scene.Ask(question);
        game.RunFrames(60);
        game.Input.Click(placeOf("mine 0"));
        game.RunFrames(20);
        Assert.Equal(warns, game.Find<Button>("ability").Object.Transform.Find("abilityHarm")!.Object.ActiveInHierarchy);
    }

    /// <summary>Which has left by then, and there is no mouse.</summary>
    [Fact]
    public void MenuOfAUnit_OpensUnderTheFinger()
    {
        scene.Ask("Killer");
        game.RunFrames(60);
        // The place is taken before the touch, so the menu is measured against where the finger
        // was and not against where the unit may be afterwards.
        var unit = placeOf("mine 0");
        game.Input.Touch(unit);
        game.RunFrames(20);
        Assert.InRange(Vector2.Distance(unit, game.Input.PointOf(game.Find<Button>("killer"))), 0, 200);
    }

    /// <summary>Its own head shows where an arrow points.</summary>
    [Fact]
    public void Pointer_IsHidden_WhileAnArrowIsAimed()
    {
        // The controller is added by the test and has to be there before the arrow, as both checks
        // below look it up and throw without it.
        game.AddService<CursorController>();
        scene.Ask("Killer");
        game.RunFrames(60);
        game.Input.Click(placeOf("mine 0"));
        game.RunFrames(20);
        game.Input.Click(game.Find<Button>("killer"));
        game.RunFrames(20);
        Assert.Equal((false, true), (game.Host.Window.IsPointerVisible, Finder.FindOrThrow<CursorController>().Dragging));
        // A right click on an empty place drops the arrow, after which the pointer must be back
        // and nothing may count as dragged.
        game.Input.Click(placeOf("table"), PointerButton.Right);
        game.RunFrames(20);
        Assert.Equal((true, false), (game.Host.Window.IsPointerVisible, Finder.FindOrThrow<CursorController>().Dragging));
    }

    /// <summary>Players who aim because of a question hold nothing that they could put back for it.</summary>
    [Fact]
    public void Pointer_IsThere_ForAPromptBeforeTheArrow()
    {
        game.AddService<CursorController>();
        // This question makes the player aim at once, so the pointer is hidden without any click.
        scene.Ask("Too many");
        game.RunFrames(60);
        Assert.False(game.Host.Window.IsPointerVisible);
        Loader.LoadAndInstantiate<SceneObject>("prompts/Prompters");
        game.RunFrame();
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Scene, new OkPrompt("Something has happened.")));
        game.RunFrames(20);
        // The shade proves that the prompt is really up. Without this check a prompt that never
        // came would look like a fault of the pointer.
        Assert.True(PrompterUtil.IsShading);
        Assert.True(game.Host.Window.IsPointerVisible);
    }

    /// <summary>Nothing would happen to a target that is protected. Whoever lets the time for it pass isn't asked any longer.</summary>
    [Theory]
    [InlineData("yes", true)]
    [InlineData("no", false)]
    [InlineData(null, false)]
    public void ProtectedTarget_IsOnlyChosen_IfThePlayerMeansIt(string? answer, bool isChosen)
    {
        Loader.LoadAndInstantiate<SceneObject>("prompts/Prompters");
        scene.Ask("Protected");
        game.RunFrames(60);
        game.Input.Click(placeOf("theirs 1"));
        game.RunFrames(20);
        Assert.True(PrompterUtil.IsShading);

        // Null stands for the time running out: the offer ends while the prompt is still open. In
        // all three cases the prompt must be gone afterwards, but only "yes" may lead to an
        // answer.
        if (answer is null)
        {
            Selection.Get().EndOffer();
        }
        else
        {
            game.Input.Click(textOf($"playmat.prompt.protectedTarget.{answer}"));
        }

        game.RunFrames(60);
        Assert.False(PrompterUtil.IsShading);
        Assert.Equal(isChosen, scene.Heard.Length > 0);
    }

    [Fact]
    public void Pointer_SaysWhoCanBeChosen()
    {
        game.AddService<CursorController>();
        scene.Ask("Killer");
        game.RunFrames(60);
        // Before an attacker is chosen, the player's own unit can be picked and the opponent
        // can't. The calls run from left to right, each moving the mouse before it looks.
        Assert.Equal((true, false), (isHandOver("mine 0"), isHandOver("enemy")));

        // The mouse only hovers, and a pointer image set on the window counts as the hand.
        bool isHandOver(string name)
        {
            game.Host.Devices.MoveMouse(placeOf(name));
            game.RunFrames(2);
            return game.Host.Window.Pointer.Exists();
        }
    }

    /// <summary>
    /// The first page shows four options and the second the one that remains. Turning back must
    /// show four again.
    /// </summary>
    [Fact]
    public void PageKeys_TurnThePagesOfADialog()
    {
        scene.Ask("Three of the void");
        game.RunFrames(60);
        Assert.Equal(4, game.All<ChoiceOption>("Question").Count);

        // Whoever turns to the gamepad first gets a place to begin.
        game.Input.Press(GamepadButton.Up);
        game.Input.Press(GamepadButton.RightShoulder);
        game.RunFrames(10);
        Assert.Single(game.All<ChoiceOption>("Question"));
        game.Input.Press(GamepadButton.LeftShoulder);
        game.RunFrames(10);
        Assert.Equal(4, game.All<ChoiceOption>("Question").Count);
    }

    /// <summary>They begin in a pile, to which nothing else leads.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHasLookedAround_GoesOnWithTheirCard(bool isInterrupted)
    {
        Loader.LoadAndInstantiate<SceneObject>("prompts/Prompters");
        // Both objects are remembered at the start, so that the last check asks for the very same
        // card control and not for one that merely looks alike.
        var (card, pile) = (controlOf("hand 2").Object, game.Find<Selectable>("OpenVoid").Object);
        game.Input.GoTo(controlOf("hand 2"));
        game.Input.Press(Key.F9);
        game.RunFrames(5);
        Assert.Equal(pile, EventSystem.Current!.Selected);

        // There are two ways back to the card: the same key once more, or a prompt that takes the
        // focus and is then confirmed. The prompt must have completed before the focus is checked,
        // as it holds the focus until then.
        if (isInterrupted)
        {
            var told = new DisplayVantrelPrompt(VantrelModalScope.Scene, new OkPrompt("Something has happened."));
            CommandUtil.Execute(told);
            game.RunFrames(20);
            Assert.NotEqual(pile, EventSystem.Current.Selected);
            game.Input.Press(Key.Return);
            game.RunUntil(() => told.Completed);
        }
        else
        {
            game.Input.Press(Key.F9);
        }

        game.RunFrames(20);
        Assert.Equal(card, EventSystem.Current.Selected);
    }

    [Fact]
    public void Question_CanBeOpenedAgain()
    {
        scene.Ask("Color");
        game.RunFrames(60);
        // Closing the dialog gives no answer, so the selection still has its current choice and
        // the same one can be handed to the dialog again.
        game.Find<RevealDialogInstantiator>().CloseDialog();
        game.RunFrames(20);
        Assert.False(game.Find<RevealDialogInstantiator>().IsAsking);

        game.Find<RevealDialogInstantiator>().Ask(Selection.Get().CurrentChoice!);
        game.RunFrames(20);
        perform(["option", "1"]);
        Assert.Contains("selection:1", scene.Heard, StringComparison.Ordinal);
    }

    /// <summary>A finger can read before it chooses.</summary>
    [Fact]
    public void OptionThatIsHeld_IsOnlyLookedAt()
    {
        scene.Ask("Revealed");
        game.RunFrames(60);
        var option = game.Input.PointOf(game.All<ChoiceOption>("Question")[1]);
        // A touch of 60 frames counts as holding and must not choose. The touch of ordinary length
        // below, at the same point, must.
        game.Input.Touch(option, frames: 60);
        game.RunFrames(20);
        Assert.Empty(scene.Heard);

        game.Input.Touch(option);
        game.RunFrames(20);
        Assert.NotEmpty(scene.Heard);
    }

    /// <summary>They aim with a copy, on which all that befalls the spell shows too.</summary>
    [Fact]
    public void Copy_OfASpellThatGetsAnotherTarget_FollowsIt()
    {
        scene.Ask("New target");
        game.RunFrames(60);
        // The cost is changed on the spell in the hand only. That the copy shows 9 two frames
        // later proves that it follows the spell instead of keeping the values it began with.
        var (spell, copy) = (find("hand", 0), game.Find<ClickAndDrag>().Asker!);
        spell.ModifyAttribute(VantrelAttributes.Cost.Factory(9));
        game.RunFrames(2);
        Assert.Equal(9, copy.GetAttribute(VantrelAttributes.Cost).Value);
        Assert.True(EntityUtil.ControlledBy(copy, match.Player2.Player));
    }

    private static string nameOf(EntityComponent entity) => entity.GetOne<NameData>().Name!;

    /// <summary>
    /// The number is the position among the children of that pile. Any word but the first three
    /// means the player's own hand.
    /// </summary>
    private static EntityComponent find(string place, int number) => (place switch
    {
        "mine" => match.Player1.Field,
        "theirs" => match.Player2.Field,
        "void" => match.Player1.Discard,
        _ => match.Player1.Hand,
    })!.Children[number];

    /// <summary>
    /// The patterns tell gestures apart by the number of parts as well as by the word: "back" alone
    /// goes back a step, "back 0" works on an option. A new gesture needs its own case, as there is
    /// no default.
    /// </summary>
    private void perform(string[] gesture)
    {
        switch (gesture)
        {
            case ["click", var place]: game.Input.Click(placeOf(place)); break;
            // "hand 0 to theirs 1" splits into exactly two places, both of which are looked up
            // before the drag begins.
            case ["drag", var way] when way.Split(" to ") is [var from, var to]: game.Input.Drag(placeOf(from), placeOf(to)); break;
            case ["option", var number]: game.Find<ChoiceDialog>("Question").Choose(int.Parse(number)); break;
            case ["back", var number]:
                // Going back from an option needs the focus on its button first, because the
                // gamepad's button acts on whatever has the focus.
                game.Input.GoTo(game.All<ChoiceOption>("Question")[int.Parse(number)].Object.GetComponentInChildren<Button>()!);
                game.Input.Press(GamepadButton.East);
                break;
            // The handler tells whether there was anything to go back from, and a refusal fails
            // the test here instead of later at the answer.
            case ["back"]: Assert.True(Finder.FindOrThrow<IGoBackHandler>().TryGoBack()); break;
            case ["neither"]: game.Find<ChoiceDialog>("List").Close(); break;
            case ["listed", var number]: game.Find<ChoiceDialog>("List").Choose(int.Parse(number)); break;
            case ["right"]: game.Input.Click(placeOf("table"), PointerButton.Right); break;
            case ["no"]: game.Input.Click(game.Find<Button>("CloseButton")); break;
            case ["look"]: game.Input.Click(game.Find<Button>("look")); break;
            case ["pile"]: game.Input.Click(game.Find<Button>("OpenVoid")); break;
            case ["return", "to it"]: game.Input.Click(game.Find<Button>("back")); break;
            case ["space"]: game.Input.Press(Key.Space); break;
            case ["right", "arrow"]: game.Input.Press(Key.RightArrow); break;
            case ["tilt", var stick]: game.Input.Tilt(Enum.Parse<GamepadAxis>(stick), 1); break;
            case ["south"]: game.Input.Press(GamepadButton.South); break;
            case ["return"]: game.Input.Press(Key.Return); break;
            // Keys act on the selected control, so the focus moves there before Return is pressed.
            case ["enter", var place]:
                game.Input.GoTo(controlOf(place));
                game.Input.Press(Key.Return);
                break;
        }
    }

    /// <summary>
    /// A name that ends in a digit is a card, found by the data its control shows: "hand 0" gives
    /// the place "hand" and the number 0. Two characters are cut off, so numbers have a single
    /// digit. Other names are texts, and the control is the nearest one around the text.
    /// </summary>
    private Selectable controlOf(string name) => char.IsAsciiDigit(name[^1])
        ? Selectable.All.Single(control => control.GetComponent<SubscriptionProvider>() is var card
            && card.Exists()
            && card.Data == find(name[..^2], name[^1] - '0').Composition)
        : textOf(name).Object.GetComponentInParents<Selectable>()!;

    /// <summary>
    /// Just one visible text may read exactly like this. Clicking on a text therefore also checks
    /// that it is shown, and shown once.
    /// </summary>
    private Text textOf(string words) => game.All<Text>().Single(text => text.Value == words && text.Object.ActiveInHierarchy);

    private Vector2 placeOf(string name)
    {
        if (name == "table")
        {
            // The empty place is given as a share of the screen, so it holds for any size: on 1000
            // by 500 it is 500, 280.
            return game.Host.Screen.Size * new Vector2(0.5f, 0.56f);
        }

        // "enemy" and "me" have no digit either but mean the players themselves, so they must be
        // kept from being searched for as texts.
        if (name is not ("enemy" or "me") && !char.IsAsciiDigit(name[^1]))
        {
            return game.Input.PointOf(textOf(name));
        }

        return game.Input.PointOf(name switch
        {
            "enemy" => match.Player2.Player!,
            "me" => match.Player1.Player!,
            _ => find(name[..^2], name[^1] - '0'),
        });
    }
}
