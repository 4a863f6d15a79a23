/*
 * Writes into input fields by keys, mouse, clipboard and input method, and checks the text, what
 * the label shows and which events come. The constructor makes one field, 200 wide and starting at
 * x 100, whose events all go into one log in the order in which they come. An edit begins by a
 * click, a key or Edit(), and ends with one "end", after a "submit" if Enter ended it. What an
 * input method composes is in the label before it is in Text, and many tests turn on that
 * difference.
 */
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.engine.tests.ui;

public sealed class InputFieldTests : IDisposable
{
    private readonly UiScreen screen = new();
    private readonly InputField field;
    private readonly List<string> log = [];

    public InputFieldTests()
    {
        field = add("field", 100);
        field.OnChanged.AddListener(text => log.Add($"changed {text}"));
        field.OnSubmit.AddListener(text => log.Add($"submit {text}"));
        field.OnEndEdit.AddListener(text => log.Add($"end {text}"));
    }

    public void Dispose() => screen.Dispose();

    [Fact]
    public void Writing_BeginsWithAClick_AndEndsWithEnter()
    {
        // The field isn't being edited yet, so these letters must go nowhere.
        screen.Input.Type("no");
        screen.Input.Click(field);
        screen.Input.Type("hi");
        Assert.Equal(("hi", true), (field.Label!.Value, field.IsEditing));
        screen.Input.Press(Key.Return);
        Assert.Equal(["changed h", "changed hi", "submit hi", "end hi"], log);
        // Enter ends the edit but leaves the field selected. That is why the next letters are
        // lost, while the next Enter begins a new edit.
        Assert.Equal((false, field.Object), (field.IsEditing, screen.Events.Selected));

        screen.Input.Type("no");
        screen.Input.Press(Key.Return);
        screen.Input.Type("yo");
        screen.Input.Press(Key.Escape);
        // Escape brings back the text from before the edit.
        Assert.Equal(("hi", true), (field.Text, field.WasCancelled));

        log.Clear();
        field.Edit();
        screen.Input.Click(700, 20);
        // Leaving by a click ends the edit without submitting.
        Assert.Equal(["end hi"], log);
        Assert.Null(screen.Host.Devices.Caret);
    }

    /// <summary>Systems repeat a held key, such as the one that has just opened the dialog in which the field is.</summary>
    [Fact]
    public void Enter_CountsOnce_HoweverLongItIsHeld()
    {
        // Held from before the edit. The second Press without a Release stands for the system's
        // repeat, which must not submit the empty field.
        screen.Host.Devices.Press(Key.Return);
        screen.Game.RunFrame();
        field.Edit();
        screen.Host.Devices.Press(Key.Return);
        screen.Game.RunFrame();
        Assert.Equal((true, 0), (field.IsEditing, log.Count));

        screen.Host.Devices.Release(Key.Return);
        screen.Input.Press(Key.Return);
        Assert.Equal(["submit ", "end "], log);
    }

    /// <summary>However little the hand moves meanwhile. The next press puts the caret where it wants it.</summary>
    [Fact]
    public void PressIntoANameThatIsTakenWhole_HasItWrittenAnew()
    {
        (field.Text, field.IsTakenWhole) = ("hi", true);
        var place = screen.Input.PointOf(field);
        // One unit of movement is a drag, but must not turn "the whole name" into a selection of
        // nothing.
        screen.Input.Drag(place, place + Vector2.UnitX);
        screen.Input.Type("yo");
        Assert.Equal("yo", field.Text);

        // The middle of the field is far behind the two letters, so the caret goes to the end and
        // the "u" makes "you".
        screen.Input.Click(field);
        screen.Input.Type("u");
        Assert.Equal("you", field.Text);
    }

    /// <summary>Up and down are of no use in a single line, so they lead out of it.</summary>
    [Theory]
    [InlineData(false, "hi", "yo")]
    [InlineData(true, "hiyo", "")]
    public void DownKey_LeavesASingleLine(bool isMultiline, string text, string below)
    {
        var other = add("below", 200);
        field.Multiline = isMultiline;
        screen.Input.Click(field);
        screen.Input.Type("hi");

        screen.Input.Press(Key.DownArrow);
        // In the single line the key has already begun the edit of the field below, which takes
        // the letters. In the other case the caret stays on its only line.
        screen.Input.Type("yo");

        Assert.Equal((text, below), (field.Text, other.Text));
    }

    /// <summary>What an input method is working on shows in the field, but is no part of its text yet.</summary>
    [Fact]
    public void DoubleClickBehindAComposition_SelectsTheWordBeforeIt()
    {
        screen.Input.Click(field);
        screen.Input.Type("hi");
        screen.Host.Devices.Compose(new Composition("there", 0, 5));
        screen.Game.RunFrame();
        // The label shows "hithere" while Text was only "hi" before the clicks, so a place in the
        // one need not be a place in the other. The letter typed afterwards must replace the whole
        // word.
        screen.Input.Click(field);
        screen.Input.Click(field);

        screen.Host.Devices.Compose(Composition.None);
        screen.Input.Type("o");
        Assert.Equal("o", field.Text);
    }

    /// <summary>
    /// Each row has a name, the keys to press, and the text expected. Keys in one inner array are
    /// held together. The hand with its skin tone takes four chars but counts as one character, so
    /// a single Backspace removes it. In the row about the side, two letters are selected and Left
    /// goes to the front of them, so Delete takes the "o"; one step from the caret would take the
    /// "n".
    /// </summary>
    public static TheoryData<string, Key[][], string> Edits => new()
    {
        { "backspace takes a whole character", [[Key.Backspace]], "one two three\U0001F44D\U0001F3FD" },
        { "delete a word", [[Key.Backspace], [Key.Backspace], [Key.Control, Key.Backspace]], "one two " },
        { "in the middle", [[Key.Home], [Key.Control, Key.RightArrow], [Key.Delete]], "one wo three\U0001F44D\U0001F3FDé" },
        { "select and overwrite", [[Key.Home], [Key.Shift, Key.End], [Key.Delete]], "" },
        {
            "selection collapses to its side",
            [[Key.Home], [Key.Shift, Key.RightArrow], [Key.Shift, Key.RightArrow], [Key.LeftArrow], [Key.Delete]],
            "ne two three\U0001F44D\U0001F3FDé"
        },
        {
            "cut and paste twice",
            [[Key.Control, Key.A], [Key.Control, Key.X], [Key.Control, Key.V], [Key.Control, Key.V]],
            "one two three\U0001F44D\U0001F3FDéone two three\U0001F44D\U0001F3FDé"
        },
    };

    [Theory]
    [MemberData(nameof(Edits))]
    public void Keys_EditTheText(string what, Key[][] presses, string expected)
    {
        field.Text = "one two three\U0001F44D\U0001F3FDé";
        field.Edit();
        screen.Game.RunFrame();
        // Every row starts with the caret at the end and nothing selected.
        screen.Input.Press(Key.End);

        foreach (var keys in presses)
        {
            screen.Input.Press(keys);
        }

        // The name of the case is only for this message.
        Assert.True(expected == field.Text, $"{what}: {field.Text}");
    }

    [Fact]
    public void Shortcut_CountsHoweverQuicklyItsKeysAreReleased()
    {
        field.Text = "one";
        field.Edit();
        screen.Game.RunFrame();
        // All of it arrives within one frame, at whose end no key is down any more. Control and A
        // must be taken from the order of events for "two" to replace "one".
        screen.Host.Devices.Press(Key.LeftControl);
        screen.Host.Devices.Press(Key.A);
        screen.Host.Devices.Release(Key.A);
        screen.Host.Devices.Release(Key.LeftControl);
        screen.Host.Devices.Type("two");
        screen.Game.RunFrame();
        Assert.Equal("two", field.Text);
    }

    [Fact]
    public void LimitAndFilters_DecideWhatComesIn()
    {
        field.Limit = 5;
        // A filter returns the character to take, or '\0' for none. What one drops stays dropped:
        // the second would make an "X" of the first letter.
        field.Filter += (text, index, typed) => char.IsSurrogate(typed) || typed == 'x' ? '\0' : typed;
        field.Filter += (text, index, typed) => text.Length == 0 ? char.ToUpperInvariant(typed) : typed;
        screen.Game.Host.Machine.Clipboard = "xab\ncd\U0001F600ef";
        field.Edit();
        screen.Game.RunFrame();
        screen.Input.Press(Key.Control, Key.V);
        // The "x" is dropped, "a" is the first to come in and becomes "A", the line break becomes
        // a blank in a single line, and "d" is the fifth and last that fits. The whole paste is
        // told as one change.
        Assert.Equal(("Ab cd", 1), (field.Text, log.Count));
    }

    /// <summary>In a field that is 200 wide, the end of a long text is in sight while one writes there, the beginning before and after.</summary>
    [Fact]
    public void Pointer_PutsTheCaretAndSelects_InATextThatIsMovedAlong()
    {
        field.Text = string.Concat(Enumerable.Repeat("mmmm ", 20));
        screen.Game.RunFrame();
        Assert.Equal(0, screen.Host.Devices.Caret?.X ?? 0);

        field.Edit();
        screen.Game.Settle();
        // The field reaches from 100 to 300, so the caret at the end of the long text must be at
        // its right edge, and after Home at its left.
        Assert.InRange(screen.Host.Devices.Caret!.Value.X, 290, 300.1f);
        screen.Input.Press(Key.Home);
        Assert.Equal(100, screen.Host.Devices.Caret!.Value.X, 0.1);

        var middle = screen.Input.PointOf(field);
        screen.Input.Drag(new Vector2(101, middle.Y), middle);
        var wide = screen.ColorAt(150, 120);
        // The drag covers the left half, so 150 lies in the selection and 250 outside it; they
        // must differ in colour.
        Assert.True(wide != screen.ColorAt(250, 120), $"{wide}");
        screen.Input.Type("z");
        // The letter replaces everything from the start to the middle of the field, whatever part
        // of a word that is.
        Assert.Matches("^zm* ", field.Text);

        field.Text = "first second";
        screen.Input.Click(110, middle.Y);
        // Two clicks in a row at one place select the word there.
        screen.Input.Click(110, middle.Y);
        screen.Input.Type("z");
        Assert.Equal("z second", field.Text);
    }

    /// <summary>Letters are larger there, beside all else.</summary>
    [Fact]
    public void Caret_StaysBehindTheText_WhenTheWindowShrinks()
    {
        field.Text = "lantern";
        field.Edit();
        screen.Game.RunFrame();
        screen.Input.Press(Key.End);
        screen.Host.Screen.Size = new Vector2(400, 300);
        screen.Game.Settle();
        var caret = screen.Host.Devices.Caret;

        screen.Input.Press(Key.Home);
        screen.Input.Press(Key.End);
        // Home and End have the place worked out anew. If it was right after the window changed,
        // it is the same.
        Assert.Equal(screen.Host.Devices.Caret, caret);
    }

    [Fact]
    public void InputMethod_WorksAtTheCaret()
    {
        field.Text = "ab";
        field.Edit();
        screen.Game.RunFrame();
        screen.Input.Press(Key.End);
        screen.Input.Press(Key.LeftArrow);
        screen.Host.Devices.Compose(new Composition("ni", 2, 0));
        screen.Game.Settle();
        // While something is being composed, Backspace is the input method's key, so the field's
        // own "a" must stay.
        screen.Input.Press(Key.Backspace);
        Assert.Equal(("anib", "ab"), (field.Label!.Value, field.Text));

        screen.Host.Devices.Compose(Composition.None);
        screen.Host.Devices.Type("你");
        screen.Game.Settle();
        Assert.Equal(("a你b", "a你b"), (field.Label.Value, field.Text));
    }

    /// <summary>In Korean an input method is at work up to the end of each word.</summary>
    [Theory]
    [InlineData("the button that sends it")]
    [InlineData("another field")]
    [InlineData("another window")]
    [InlineData("the word before")]
    public void WhoeverTurnsToSomethingElse_KeepsWhatTheyWereComposing(string turnsTo)
    {
        var other = add("below", 200);
        screen.Input.Click(field);
        screen.Host.Devices.Type("한");
        // The first syllable is already text, the second only composed.
        screen.Host.Devices.Compose(new Composition("글", 0, 1));
        screen.Game.Settle();

        switch (turnsTo)
        {
            case "another window":
                screen.Host.Devices.SetFocus(false);
                screen.Game.RunFrame();
                break;
            case "another field":
                screen.Input.Click(other);
                break;
            case "the word before":
                screen.Input.Click(screen.Input.PointOf(field) with { X = 1 });
                break;
            default:
                screen.Input.Click(700, 20);
                break;
        }

        if (turnsTo != "another window")
        {
            // Some methods still send it.
            screen.Host.Devices.Compose(Composition.None);
            // The word was kept when the player turned away, so this late copy must go neither
            // into the field a second time nor into the other one.
            screen.Host.Devices.Type("글");
            screen.Game.RunFrame();
        }

        Assert.Equal(("한글", "한글", ""), (field.Text, field.Label!.Value, other.Text));
        // Listeners must hear of the kept syllable too, not only the label.
        Assert.Equal("changed 한글", log.Last(static line => line.StartsWith("changed", StringComparison.Ordinal)));
    }

    /// <summary>Some methods write whole words without a key, such as those that listen.</summary>
    [Fact]
    public void TheSameWordAgain_IsNoEcho()
    {
        screen.Input.Click(field);
        screen.Host.Devices.Compose(new Composition("글", 0, 1));
        screen.Game.Settle();
        screen.Input.Click(700, 20);
        screen.Game.RunFrame(1);
        // The field is clicked anew before the word comes, so it is a new word and not the late
        // copy of the one just kept.
        screen.Input.Click(field);
        screen.Host.Devices.Type("글");
        screen.Game.RunFrame();
        Assert.Equal("글글", field.Text);
    }

    [Fact]
    public void WhatAFullFieldDoesNotTake_IsNoLongerSeenInIt()
    {
        field.Limit = 1;
        screen.Input.Click(field);
        screen.Host.Devices.Type("한");
        screen.Host.Devices.Compose(new Composition("글", 0, 1));
        screen.Game.Settle();
        screen.Input.Click(700, 20);
        // The limit of 1 is used up, so the composed syllable is refused on leaving and must
        // vanish from the label too.
        Assert.Equal(("한", "한"), (field.Text, field.Label!.Value));
    }

    /// <summary>One that has no use for Enter ends its word by it and passes it on, all at once.</summary>
    [Fact]
    public void Enter_SendsTheWordThatItEnds()
    {
        screen.Input.Click(field);
        screen.Host.Devices.Compose(new Composition("글", 0, 1));
        screen.Game.Settle();
        // All three arrive in one frame. The word has to be in the text before Enter is looked at,
        // or an empty text would be submitted.
        screen.Host.Devices.Compose(Composition.None);
        screen.Host.Devices.Type("글");
        screen.Host.Devices.Press(Key.Return);
        screen.Game.RunFrame();
        Assert.Equal(["changed 글", "submit 글", "end 글"], log);
    }

    [Fact]
    public void Lines_AreMovedThrough()
    {
        field.Multiline = true;
        field.Enabled = false;
        field.Enabled = true;
        field.Edit();
        screen.Game.RunFrame();

        foreach (var part in new[] { "abc", "\n", "d", "\n", "efg" })
        {
            if (part == "\n")
            {
                screen.Input.Press(Key.Return);
            }
            else
            {
                screen.Input.Type(part);
            }
        }

        // From the end of "efg" the caret goes to the end of the shorter "d", so "1" comes behind
        // it.
        screen.Input.Press(Key.UpArrow);
        screen.Input.Type("1");
        screen.Input.Press(Key.UpArrow);
        screen.Input.Press(Key.Home);
        screen.Input.Type("2");
        // There is no line above, so the caret goes to the very start, and "3" comes before the
        // "2" instead of after it.
        screen.Input.Press(Key.UpArrow);
        screen.Input.Type("3");
        Assert.Equal("32abc\nd1\nefg", field.Text);
    }

    /// <summary>Input methods hear of it, or they would show it in their own window, and learn it.</summary>
    [Fact]
    public void Password_IsNeitherShownNorCopied()
    {
        // Text input is already open when the password field begins, so the field must still get
        // it marked as secret.
        Engine.Current.Input.Keyboard.BeginText(default);
        field.IsPassword = true;
        field.Edit();
        screen.Game.RunFrame();
        screen.Input.Type("secret");
        screen.Input.Press(Key.Control, Key.A);
        screen.Input.Press(Key.Control, Key.C);
        // Six dots for six letters, and the clipboard stays empty though everything was selected
        // and copied.
        Assert.Equal(("••••••", "", "secret"), (field.Label!.Value, screen.Game.Host.Machine.Clipboard, field.Text));

        screen.Input.Press(Key.End);
        screen.Host.Devices.Compose(new Composition("글", 0, 1));
        screen.Game.Settle();
        // The composed syllable adds a seventh dot instead of showing itself.
        Assert.Equal("•••••••", field.Label.Value);

        Assert.True(screen.Host.Devices.IsTextSecret);
        screen.Input.Click(add("below", 200));
        Assert.False(screen.Host.Devices.IsTextSecret);
    }

    /// <summary>A password has them also while the player looks at it.</summary>
    [Theory]
    [InlineData(false, "submit a b")]
    [InlineData(true, "submit  a b ")]
    public void Blanks_StayWhileSomebodyWrites_AndThoseAroundTheTextDontCount(bool isPassword, string expected)
    {
        // Having once been a password is enough: the field keeps the blanks in what it submits
        // after IsPassword is off again. Text holds them in both cases; only the submitted string
        // is trimmed.
        field.IsPassword = isPassword;
        field.IsPassword = false;
        field.Edit();
        screen.Game.RunFrame();
        screen.Input.Type(" a b ");
        screen.Input.Press(Key.Return);
        // The last entry is the "end", so the "submit" is the one before.
        Assert.Equal((" a b ", expected), (field.Text, log[^2]));
    }

    /// <summary>An edit ends exactly once, also if the field is switched off in the middle of it.</summary>
    [Theory]
    [InlineData("disabled")]
    [InlineData("hidden")]
    [InlineData("its canvas is switched off")]
    [InlineData("destroyed")]
    [InlineData("another is selected")]
    [InlineData("left by Tab")]
    public void FieldSwitchedOff_EndsItsEdit(string how)
    {
        var other = add("other", 200);
        field.Edit();
        screen.Game.RunFrame();
        Assert.NotNull(screen.Host.Devices.Caret);

        switch (how)
        {
            case "disabled":
                field.Interactable = false;
                break;
            case "hidden":
                field.SetActive(false);
                break;
            case "its canvas is switched off":
                screen.Canvas.Enabled = false;
                break;
            case "destroyed":
                field.Object.Destroy();
                break;
            case "left by Tab":
                screen.Input.Press(Key.Tab);
                Assert.True(other.IsEditing);
                break;
            default:
                other.Edit();
                break;
        }

        // Destroy takes effect only in a frame, and the second one would bring out an "end" sent
        // twice.
        screen.Game.RunFrames(2);
        Assert.Equal(["end "], log);
        // A caret may remain only if the edit has passed to the other field.
        Assert.Equal(other.IsEditing, screen.Host.Devices.Caret is not null);
    }

    [Fact]
    public void Copy_HasOneCaret_AndItsOwnText()
    {
        field.Text = "original";
        screen.Game.RunFrame();
        var copy = field.Copy(screen.Canvas.Transform);
        screen.Game.RunFrame();
        copy.Text = "copy";
        // The field already had its caret when it was copied. The copy must use the one that came
        // along and not make another, so its children are the caret and the text.
        Assert.Equal((2, "Caret"), (copy.Transform.ChildCount, copy.Transform.GetChild(0).Object.Name));
        Assert.Equal(("original", "copy"), (field.Label!.Value, copy.Label!.Value));
    }

    private InputField add(string name, float y)
    {
        var made = screen.Add<InputField>(name, 100, y, 200, 40);
        made.Label = screen.Add<Text>("text", 0, 0, 200, 40, made);
        // Add made the field run before it had a label; off and on again, it starts with one.
        made.Enabled = false;
        made.Enabled = true;
        return made;
    }
}
