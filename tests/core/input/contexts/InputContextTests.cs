using vrk.core.input.contexts;
using vrk.core.input.modules;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.input.contexts;

public sealed class InputContextTests : IDisposable
{
    private readonly UiScreen screen = new();
    private readonly InputContextManager manager;

    public InputContextTests() => manager = screen.Events.Object.GetComponent<InputContextManager>()!;

    public void Dispose() => screen.Dispose();

    /// <summary>A dialog opens over a button: the keys go to the dialog until it closes, then back to the button.</summary>
    [Fact]
    public void Dialog_KeepsTheKeys_AndAnswersThemAfterAClickBesideItsButtons()
    {
        var first = screen.Add<Button>("first", 0, 0, 100, 50);
        var behind = screen.Add<Button>("behind", 0, 60, 100, 50);
        var chat = screen.Add<InputField>("chat", 110, 0, 100, 50);
        var dialog = screen.Game.Build<CreateHeirarchicalInputContext>(
            """
            <EnterAndEscape id="keys"/>
            <CreateHeirarchicalInputContext layer="1" initialSelectionPriority="@stay">
              <InputActions><InputAction inputId="Submit" action="@keys.Submit"/></InputActions>
            </CreateHeirarchicalInputContext>
            <Object name="leave" anchor="left" size="100 50"><Button/></Object>
            <Object name="stay" anchor="right" size="100 50"><Button id="stay"/></Object>
            """,
            "size='400 100' anchor='center' active='false'");
        dialog.Transform.SetParent(screen.Canvas.Transform, keepWorldPose: false);
        var (leave, stay) = (buttonOf("leave"), buttonOf("stay"));
        var answers = 0;
        stay.OnClick.AddListener(() => answers++);
        screen.Input.GoTo(behind);

        dialog.SetActive(true);
        screen.Game.RunFrames(2);
        Assert.True(stay.IsSelected);
        screen.Input.Press(Key.UpArrow);
        Assert.True(stay.IsSelected);
        screen.Input.Press(Key.Tab);
        Assert.True(leave.IsSelected);

        screen.Input.Click(400, 300);
        Assert.Null(screen.Events.Selected);
        screen.Input.Press(Key.Return);
        Assert.Equal(1, answers);

        // What is written beside the dialog is none of its business.
        screen.Input.Click(chat);
        Assert.True(chat.IsSelected);
        screen.Input.Press(Key.Return);
        Assert.Equal(1, answers);

        screen.Input.GoTo(leave);
        dialog.SetActive(false);
        Assert.True(behind.IsSelected);
        screen.Input.Press(Key.UpArrow);
        Assert.True(first.IsSelected);

        Button buttonOf(string name) => dialog.Transform.Find(name)!.GetComponent<Button>()!;
    }

    /// <summary>A click on what brings the dialog leaves the field. Keys would go nowhere, or write over what is there.</summary>
    [Fact]
    public void WhoeverClosesADialog_WritesOn()
    {
        var (name, words) = (screen.Add<InputField>("name", 0, 0, 100, 50), screen.Add<InputField>("words", 0, 60, 100, 50));
        words.Label = screen.Add<Text>("label", 0, 0, 100, 50, words);
        var send = screen.Add<Button>("send", 0, 120, 100, 50);
        manager.AddContext(new InputContext([name, words, send], [name]));
        screen.Input.Click(words);
        screen.Input.Type("Half");
        screen.Input.Click(send);
        var dialog = new InputContext(layer: 1);
        manager.AddContext(dialog);
        screen.Game.RunFrames(2);
        manager.RemoveContext(dialog);
        screen.Input.Type(" of it");
        Assert.Equal(("", "Half of it"), (name.Text, words.Text));
    }

    /// <summary>What a screen is for may come later than its search, and until then Escape would only leave that.</summary>
    [Fact]
    public void WhoeverPoints_IsInNoField_ThatTheyHaveNotComeFor()
    {
        var (search, main) = (screen.Add<InputField>("search", 0, 0, 100, 50), screen.Add<Button>("main", 0, 60, 100, 50));
        main.Object.SetActive(false);
        manager.AddContext(new InputContext([search, main], [main]));
        screen.Game.RunFrames(2);
        Assert.False(search.IsSelected);
    }

    /// <summary>
    /// Buttons are grey as long as their question is open, and for a moment longer. What a question takes away, or leaves without use, leads on to what the
    /// screen is mainly for, or else beside it.
    /// </summary>
    /// <param name="stays">Whether what has asked is still there.</param>
    /// <param name="hasMain">Whether the screen is mainly for something.</param>
    /// <param name="frames">After how many frames it can be used again.</param>
    /// <param name="selected">Where keys go on.</param>
    [Theory]
    [InlineData(true, true, 3, "asks")]
    [InlineData(true, true, 60, "main")]
    [InlineData(true, false, 60, "beside")]
    [InlineData(false, false, 3, "beside")]
    public void WhoeverClosesAQuestion_IsWhereTheyWere(bool stays, bool hasMain, int frames, string selected)
    {
        var controls = ((string[])["main", "other", "beside", "asks"]).Select((name, i) => screen.Add<Button>(name, i * 100, 0, 90, 50)).ToList();
        var asks = controls[3];
        manager.AddContext(new InputContext(controls.ToList<Selectable>(), hasMain ? [controls[0]] : []));
        screen.Input.GoTo(asks);
        var question = new InputContext([screen.Add<Button>("no", 0, 200, 100, 50)], layer: 1);
        manager.AddContext(question);
        asks.Interactable = false;
        screen.Game.RunFrames(30);

        asks.Object.SetActive(stays);
        manager.RemoveContext(question);
        screen.Game.RunFrames(frames);
        asks.Interactable = true;
        screen.Game.RunFrames(2);
        Assert.Equal(selected, screen.Events.Selected!.Name);
    }

    /// <summary>Turning pages, they press Enter once too often, however slowly. That must not begin what the screen is for.</summary>
    /// <param name="isNew">Whether the last page brings something new to begin with.</param>
    /// <param name="selected">Where keys are then.</param>
    [Theory]
    [InlineData(false, "next")]
    [InlineData(true, "take")]
    public void WhoeverPressesOnAtTheEnd_PressesNothingElse(bool isNew, string selected)
    {
        var (play, take) = (screen.Add<Button>("play", 0, 0, 90, 50), screen.Add<Button>("take", 300, 100, 90, 50));
        var (back, next) = (screen.Add<Button>("back", 0, 100, 90, 50), screen.Add<Button>("next", 100, 100, 90, 50));
        take.Interactable = false;
        var played = 0;
        play.OnClick.AddListener(() => played++);
        next.OnClick.AddListener(() => (next.Interactable, take.Interactable) = (false, isNew));
        manager.AddContext(new InputContext([play, back, next, take], [take, play]));
        screen.Input.GoTo(next);
        screen.Input.Press(Key.Return);
        screen.Game.RunFrames(120);
        Assert.Equal(selected, screen.Events.Selected!.Name);

        screen.Input.Press(Key.Return);
        Assert.Equal(0, played);
        screen.Input.GoTo(back);
        Assert.True(back.IsSelected);
    }

    /// <summary>What they press goes by that, and keys are on the button that begins a match. The next Enter of a quick player isn't for it.</summary>
    [Theory]
    [InlineData(15, 0)]
    [InlineData(90, 1)]
    public void WhoeverPressesAwayOneNoticeAfterTheOther_BeginsNothing(int pause, int expected)
    {
        var (play, notice) = (screen.Add<Button>("play", 0, 0, 90, 50), screen.Add<Button>("notice", 0, 100, 90, 50));
        play.Consequence = Consequence.Costly;
        var played = 0;
        play.OnClick.AddListener(() => played++);
        notice.OnClick.AddListener(() => notice.Object.SetActive(false));
        manager.AddContext(new InputContext([play, notice], [play]));
        screen.Game.RunFrames(90);
        screen.Input.GoTo(notice);
        screen.Input.Press(Key.Return);
        screen.Game.RunFrames(pause);
        Assert.True(play.IsSelected);

        screen.Game.Host.Devices.Press(Key.Return);
        screen.Game.RunFrame();
        Assert.Equal(expected, played);
    }

    /// <summary>What a screen is for often has to be loaded first. Keys begin there all the same, unless the player has already moved.</summary>
    [Theory]
    [InlineData(false, "main")]
    [InlineData(true, "other")]
    public void MainControl_IsSelected_WhenItComesLate(bool moves, string selected)
    {
        var controls = ((string[])["bar", "other", "main"]).Select((name, i) => screen.Add<Button>(name, i * 100, 0, 90, 50)).ToList();
        screen.Input.GoTo(controls[0]);
        controls[2].Object.SetActive(false);
        manager.AddContext(new InputContext(controls.ToList<Selectable>(), [controls[2]]));
        screen.Game.RunFrames(2);
        Assert.True(controls[0].IsSelected);

        if (moves)
        {
            screen.Input.Press(Key.RightArrow);
        }

        controls[2].Object.SetActive(true);
        screen.Game.RunFrames(2);
        Assert.True(controls.Find(one => one.Name == selected)!.IsSelected);
    }

    /// <summary>
    /// Who hurries through rewards by pressing a key again and again doesn't begin another match by that, and who presses twice to enter a tournament
    /// hasn't yet seen what it costs. Where nothing is lost players are as quick as they like, and whoever looks for it by keys soon has seen it.
    /// </summary>
    /// <param name="consequence">Of a press.</param>
    /// <param name="isSought">Whether the player comes to it by keys.</param>
    /// <param name="expected">Which press is the first that counts.</param>
    [Theory]
    [InlineData(Consequence.Costly, false, 8)]
    [InlineData(Consequence.Lasting, false, 4)]
    [InlineData(Consequence.None, false, 1)]
    [InlineData(Consequence.Costly, true, 2)]
    public void WhatHasOnlyJustCome_TakesNoPressThatWasMeantForTheLast(Consequence consequence, bool isSought, int expected)
    {
        var (last, next) = (screen.Add<Button>("last", 0, 0, 100, 50), screen.Add<Button>("next", 110, 0, 100, 50));
        var (first, begun) = (screen.Add<Button>("first", 110, 60, 100, 50), 0);
        next.Consequence = consequence;
        next.OnClick.AddListener(() => begun++);
        screen.Input.GoTo(last);
        press(Key.Return);
        manager.AddContext(new InputContext([first, next], [isSought ? first : next], layer: 1));

        if (isSought)
        {
            press(Key.Tab);
        }

        var presses = 0;

        for (; begun == 0; presses++)
        {
            screen.Game.RunFrames(3);
            press(Key.Return);
        }

        Assert.Equal(expected, presses);

        void press(Key key)
        {
            screen.Game.Host.Devices.Press(key);
            screen.Game.RunFrame();
            screen.Game.Host.Devices.Release(key);
        }
    }

    /// <summary>Who presses twice to be rid of a notice doesn't buy what lies below it.</summary>
    [Fact]
    public void WhatANoticeHasCovered_TakesNoPressThatWasMeantForTheNotice()
    {
        var (below, notice) = (screen.Add<Button>("below", 0, 0, 100, 50), screen.Add<Button>("notice", 110, 0, 100, 50));
        var (context, bought) = (new InputContext([notice], layer: 1), 0);
        below.Consequence = Consequence.Lasting;
        below.OnClick.AddListener(() => bought++);
        notice.OnClick.AddListener(() => manager.RemoveContext(context));
        screen.Input.GoTo(below);
        manager.AddContext(context);
        screen.Input.Press(Key.Return);
        Assert.True(below.IsSelected);

        foreach (var expected in (int[])[0, 1])
        {
            screen.Host.Devices.Press(Key.Return);
            screen.Game.RunFrame();
            screen.Host.Devices.Release(Key.Return);
            screen.Game.RunFrames(15);
            Assert.Equal(expected, bought);
        }
    }

    /// <summary>Who presses "back" again and again refuses no question by that which has only just come, or which a notice has covered.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Question_IsNotRefusedByHaste(bool isBelowANotice)
    {
        var refusals = 0;
        var question = screen.Game.Build<CreateHeirarchicalInputContext>(
            """
            <EnterAndEscape id="keys"/>
            <CreateHeirarchicalInputContext layer="1">
              <InputActions><InputAction inputId="Cancel" action="@keys.Cancel"/></InputActions>
            </CreateHeirarchicalInputContext>
            <Object name="no" anchor="left" size="100 50"><Button/></Object>
            """,
            "size='400 100' anchor='center' active='false'");
        question.Transform.SetParent(screen.Canvas.Transform, keepWorldPose: false);
        var no = question.Transform.Find("no")!.GetComponent<Button>()!;
        no.Consequence = Consequence.Costly;
        no.OnClick.AddListener(() => refusals++);
        question.Object.GetComponent<EnterAndEscape>()!.Refusal = no;

        if (isBelowANotice)
        {
            question.SetActive(true);
            screen.Game.RunFrames(20);
            var closing = new SceneEvent();
            var notice = new InputContext(inputActions: [new InputAction { InputId = "Cancel", Action = closing }], layer: 2);
            closing.AddListener(() => manager.RemoveContext(notice));
            manager.AddContext(notice);
            screen.Game.RunFrames(20);
        }

        press();
        question.SetActive(true);

        for (var i = 0; i < (isBelowANotice ? 1 : 3); i++)
        {
            screen.Game.RunFrames(5);
            press();
            Assert.Equal(0, refusals);
        }

        screen.Game.RunFrames(30);
        press();
        Assert.Equal(1, refusals);

        void press()
        {
            screen.Game.Host.Devices.Press(Key.Escape);
            screen.Game.RunFrame();
            screen.Game.Host.Devices.Release(Key.Escape);
        }
    }

    /// <summary>They were writing to a friend as the question came, and Enter was to send that.</summary>
    [Fact]
    public void WhoeverTypesOn_AnswersNoQuestionByIt()
    {
        var answers = 0;
        var question = screen.Game.Build<CreateHeirarchicalInputContext>(
            """
            <EnterAndEscape id="keys"/>
            <CreateHeirarchicalInputContext layer="1" initialSelectionPriority="@yes">
              <InputActions><InputAction inputId="Submit" action="@keys.Submit"/></InputActions>
            </CreateHeirarchicalInputContext>
            <Object name="yes" anchor="left" size="100 50"><Button id="yes"/></Object>
            """,
            "size='400 100' anchor='center' active='false'");
        question.Transform.SetParent(screen.Canvas.Transform, keepWorldPose: false);
        var yes = question.Transform.Find("yes")!.GetComponent<Button>()!;
        yes.Consequence = Consequence.Costly;
        yes.OnClick.AddListener(() => answers++);
        question.SetActive(true);

        for (var i = 0; i < 10; i++)
        {
            screen.Input.Press(Key.H);
            screen.Game.RunFrames(15);
        }

        enter();
        Assert.Equal(0, answers);
        screen.Game.RunFrames(35);
        enter();
        Assert.Equal(1, answers);

        void enter()
        {
            screen.Game.Host.Devices.Press(Key.Return);
            screen.Game.RunFrame();
            screen.Game.Host.Devices.Release(Key.Return);
        }
    }

    /// <summary>Whatever comes and goes in whatever order, the selection lies in the context that is active, where it was when that was left.</summary>
    [Fact]
    public void Contexts_ComeAndGoInAnyOrder()
    {
        var controls = Enumerable.Range(0, 5).Select(i => screen.Add<Button>($"{i}", i * 100, 0, 90, 50)).ToList();
        screen.Input.GoTo(controls[4]);
        var (low, middle, high) = (contextOf(0, 0, 1), contextOf(5, 2), contextOf(10, 3));

        manager.AddContext(low);
        Assert.True(controls[0].IsSelected);
        screen.Input.Press(Key.RightArrow);
        screen.Input.Press(Key.RightArrow);
        Assert.True(controls[1].IsSelected);

        manager.AddContext(high);
        manager.AddContext(middle);
        Assert.Equal((high, controls[3].Object), (manager.ActiveContext, screen.Events.Selected));

        manager.RemoveContext(high);
        Assert.Equal((middle, controls[2].Object), (manager.ActiveContext, screen.Events.Selected));
        manager.AddContext(high);
        manager.RemoveContext(middle);
        Assert.True(controls[3].IsSelected);
        manager.RemoveContext(high);
        Assert.True(controls[1].IsSelected);

        Assert.Throws<InvalidOperationException>(() => manager.AddContext(low));
        Assert.Throws<InvalidOperationException>(() => manager.RemoveContext(high));
        manager.RemoveContext(low);
        Assert.Equal((null, controls[4].Object), (manager.ActiveContext, screen.Events.Selected));

        InputContext contextOf(int layer, params int[] places) => new([.. places.Select(place => controls[place])], layer: layer);
    }

    /// <summary>A name and its password belong to the dialog that asks for them. Who looks for a deck doesn't mean to play with the one beside.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void EnterInAField_IsForDialogsOnly(int layer, int expected)
    {
        var answers = 0;
        var place = screen.Game.Build<CreateHeirarchicalInputContext>(
            $"""
            <EnterAndEscape id="keys"/>
            <CreateHeirarchicalInputContext layer="{layer}" initialSelectionPriority="@begin">
              <InputActions><InputAction inputId="Submit" action="@keys.Submit"/></InputActions>
            </CreateHeirarchicalInputContext>
            <Object name="begin" anchor="right" size="100 50"><Button id="begin"/></Object>
            """,
            "size='400 100' anchor='center'");
        place.Transform.SetParent(screen.Canvas.Transform, keepWorldPose: false);
        place.Object.GetComponentInChildren<Button>()!.OnClick.AddListener(() => answers++);
        var field = screen.Add<InputField>("search", 0, 0, 100, 50, place);
        screen.Game.RunFrames(3);

        screen.Input.Click(field);
        screen.Game.RunFrames(12);
        screen.Input.Press(Key.Return);
        Assert.Equal(expected, answers);
    }

    /// <summary>
    /// Whoever presses where something costly has only just come, or come out from under a notice, means what was there before. Whoever goes there has
    /// seen it.
    /// </summary>
    /// <param name="consequence">Of a press.</param>
    /// <param name="aside">How far the pointer moves before it is pressed.</param>
    /// <param name="expected">What each of three presses brings, a third of a second apart, and another right after them.</param>
    [Theory]
    [InlineData(Consequence.Costly, 0, "0011")]
    [InlineData(Consequence.Costly, 30, "1111")]
    [InlineData(Consequence.None, 0, "1234")]
    public void WhatComesUnderThePointer_LeavesTimeToReadIt(Consequence consequence, float aside, string expected)
    {
        var (pay, notice, paid) = (screen.Add<Button>("pay", 0, 0, 100, 50), screen.Add<Button>("notice", 0, 0, 100, 50), 0);
        pay.Consequence = consequence;
        pay.OnClick.AddListener(() => paid++);
        screen.Input.MoveMouse(screen.Input.PointOf(pay));
        screen.Game.RunFrames(40);
        notice.SetActive(false);
        screen.Game.RunFrame();
        screen.Game.Host.Devices.MoveMouse(screen.Input.PointOf(pay) + new Vector2(aside, 0));
        var found = "";

        foreach (var pause in (int[])[9, 9, 11, 1])
        {
            screen.Game.RunFrames(pause);
            pressOnce();
            found += paid;
        }

        Assert.Equal(expected, found);
    }

    /// <summary>On slow machines the game hears late of a press. It was made on the picture of that moment.</summary>
    [Theory]
    [InlineData(0.8, 0)]
    [InlineData(0.2, 1)]
    public void WhatIsPressedDuringALongFrame_WasReadUntilThen(double age, int expected)
    {
        var (pay, notice, paid) = (screen.Add<Button>("pay", 0, 0, 100, 50), screen.Add<Button>("notice", 0, 0, 100, 50), 0);
        pay.Consequence = Consequence.Costly;
        pay.OnClick.AddListener(() => paid++);
        screen.Input.MoveMouse(screen.Input.PointOf(pay));
        notice.SetActive(false);
        screen.Game.RunFrame();

        screen.Game.Host.Devices.Press(PointerButton.Left, age);
        screen.Game.Host.Devices.Release(PointerButton.Left);
        screen.Game.RunFrame(1.5);
        Assert.Equal(expected, paid);
    }

    /// <summary>The frame in which a button comes to do something else may take so long that players press what they still read there.</summary>
    [Fact]
    public void WhatChangesInALongFrame_IsReadAfterIt()
    {
        var purpose = new ChangingPurpose();
        purpose.Change(Consequence.Lasting);
        screen.Game.Host.Devices.Press(PointerButton.Left, age: 0.1);
        screen.Game.RunFrame(2);
        Assert.True(purpose.RefuseIfHasty());
        screen.Game.RunFrame(0.6);
        Assert.False(purpose.RefuseIfHasty());
    }

    /// <summary>The button had only just come to do something else when it was pressed, however late the game hears of that.</summary>
    [Theory]
    [InlineData("mouse")]
    [InlineData("finger")]
    public void WhatIsHeardOfLate_WasPressedTooEarly(string device)
    {
        var (purpose, devices) = (new ChangingPurpose(), screen.Game.Host.Devices);
        purpose.Change(Consequence.Lasting);
        screen.Game.RunFrame();

        if (device == "mouse")
        {
            devices.Press(PointerButton.Left, age: 1.9);
        }
        else
        {
            devices.Touch(1, TouchPhase.Began, new Vector2(5), age: 1.9);
        }

        screen.Game.RunFrame(2);
        Assert.True(purpose.RefuseIfHasty());
    }

    /// <summary>A friend's question comes while players are on their way elsewhere. What they press in the same breath was meant for what was there.</summary>
    [Fact]
    public void QuestionThatComesByItself_TakesNoPressOnItsWay()
    {
        var (yes, answers) = (screen.Add<Button>("yes", 0, 0, 100, 50), 0);
        yes.Consequence = Consequence.Lasting;
        yes.OnClick.AddListener(() => answers++);
        screen.Input.MoveMouse(400, 300);
        screen.Game.RunFrames(40);
        manager.AddContext(new InputContext([yes], layer: 1));
        screen.Game.Host.Devices.MoveMouse(screen.Input.PointOf(yes));

        foreach (var expected in (int[])[0, 1])
        {
            screen.Game.RunFrames(6);
            pressOnce();
            Assert.Equal(expected, answers);
        }
    }

    /// <summary>On a screen that goes on by itself, too. Whoever goes on pressing is heard, and presses the same control as quickly as they like.</summary>
    [Fact]
    public void DoubleClick_IsForOneControl()
    {
        var (hurry, leave, presses) = (screen.Add<Button>("hurry", 0, 0, 100, 50), screen.Add<Button>("leave", 0, 0, 100, 50), "");
        hurry.OnClick.AddListener(() => presses += "h");
        leave.OnClick.AddListener(() => presses += "l");
        leave.SetActive(false);
        screen.Input.MoveMouse(screen.Input.PointOf(hurry));

        for (var i = 0; i < 6; i++)
        {
            leave.SetActive(i > 2);
            presses += " ";
            pressOnce();
            screen.Game.RunFrames(3);
        }

        Assert.Equal(" h h h  l l", presses);
    }

    /// <summary>They know where it comes, and have pressed something else before.</summary>
    [Fact]
    public void WhoeverWaitsWhereSomethingComes_PressesItAtOnce()
    {
        var (leads, comes, presses) = (screen.Add<Button>("leads", 0, 0, 100, 50), screen.Add<Button>("comes", 300, 0, 100, 50), 0);
        comes.OnClick.AddListener(() => presses++);
        var place = screen.Input.PointOf(comes);
        comes.SetActive(false);
        screen.Input.MoveMouse(screen.Input.PointOf(leads));
        pressOnce();
        screen.Game.Host.Devices.MoveMouse(place);
        screen.Game.RunFrame();
        comes.SetActive(true);
        screen.Game.RunFrames(2);
        pressOnce();
        Assert.Equal(1, presses);
    }

    /// <summary>The screen after a match comes while they press its result away. Once they have gone to something there, every press counts.</summary>
    [Fact]
    public void WhoeverOnlyPressesOn_IsHeardOnceTheyGoToSomething()
    {
        var (near, far, presses) = (screen.Add<Button>("near", 0, 0, 100, 50), screen.Add<Button>("far", 300, 0, 100, 50), "");
        near.OnClick.AddListener(() => presses += "n");
        far.OnClick.AddListener(() => presses += "f");
        pressAt(near);
        screen.Events.NoteArrival();

        foreach (var button in (Button[])[near, far, near, near])
        {
            pressAt(button);
        }

        Assert.Equal("nfnn", presses);

        void pressAt(Button button)
        {
            screen.Game.Host.Devices.MoveMouse(screen.Input.PointOf(button));
            screen.Game.RunFrames(12);
            pressOnce();
        }
    }

    [Fact]
    public void DoubleClick_DoesNotCloseWhatItOpens()
    {
        var (menu, opens) = (new InputContext(layer: 1), screen.Add<Button>("opens", 0, 0, 100, 50));
        opens.OnClick.AddListener(() => (manager.ActiveContext == menu ? manager.RemoveContext : (Action<InputContext>)manager.AddContext)(menu));

        screen.Input.DoubleClick(screen.Input.PointOf(opens));
        Assert.Same(menu, manager.ActiveContext);
        screen.Input.Click(opens);
        Assert.Null(manager.ActiveContext);
    }

    /// <summary>
    /// What always works comes first, then what works here. A context can silence all of the former or a part, also while another one lies over it,
    /// and a text field the hotkeys.
    /// </summary>
    [Fact]
    public void NamedInputs_DoWhatIsRegisteredForThem()
    {
        var done = new List<string>();
        var global = screen.Events.Object.GetComponent<GlobalInputDispatcher>()!;
        var once = actionOf("once");
        once.Action!.AddListener(() => global.UnregisterInput(once));
        global.RegisterInput(once);
        global.RegisterInput(actionOf("global"));

        manager.AddContext(new InputContext(inputActions: [actionOf("here")]));
        screen.Input.Press(Key.Escape);
        var dialog = new InputContext(inputActions: [actionOf("dialog")], suppressGlobalInput: true);
        manager.AddContext(dialog);
        screen.Input.Press(Key.Escape);
        manager.RemoveContext(dialog);
        manager.AddContext(new InputContext(inputActions: [actionOf("own")]) { OwnInputs = ["Cancel"] });
        screen.Input.Press(Key.Escape);
        manager.AddContext(new InputContext(inputActions: [actionOf("above")]));
        screen.Input.Press(Key.Escape);
        Assert.Equal(["once", "global", "here", "dialog", "own", "above"], done);

        InputAction actionOf(string name)
        {
            var action = new InputAction { InputId = "Cancel", Action = new SceneEvent() };
            action.Action.AddListener(() => done.Add(name));
            return action;
        }
    }

    private void pressOnce()
    {
        screen.Game.Host.Devices.Press(PointerButton.Left);
        screen.Game.RunFrame();
        screen.Game.Host.Devices.Release(PointerButton.Left);
        screen.Game.RunFrame();
    }
}
