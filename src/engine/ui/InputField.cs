using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>
/// Lets the player write. It is being edited from when it is selected until Enter or Escape, or until something else is
/// selected.
/// </summary>
public class InputField : Selectable, IFollower, IWhileSelectedHandler, IClickHandler, ISubmitHandler, ICancelHandler, IBeforeDragHandler, IDragHandler
{
    private readonly TextEdit edit = new();
    private readonly FieldView view;
    private readonly EditKeys keys;
    private readonly TextIntake intake;
    private Composition composed = Composition.None;
    private (Vector2 Place, Vector2 Screen) placedFor;
    private bool isPlaced;
    private string before = "";
    private int begunIn = -1;
    private int endedIn = -1;

    /// <summary>Whether the pointer that is down has taken all, so that a hand that isn't quite still leaves it at that.</summary>
    private bool hasTakenAll;

    /// <summary>The last frame in which a key moved the caret.</summary>
    private int movedIn = -1;

    /// <summary>How small the label's text may get to fit, for as long as nobody writes.</summary>
    private float leastSize;

    public InputField()
    {
        view = new FieldView(this, edit);
        keys = new EditKeys(this, edit, view);
        intake = new TextIntake(this, edit);
    }

    [Authored]
    public string Text
    {
        get => edit.Text;
        set => set(value, isQuiet: false);
    }

    /// <summary>
    /// The text for whoever uses it: the blanks around it were never meant, and what was copied often brings some. The field itself keeps them, since
    /// more may follow. Passwords and texts of several lines have them all.
    /// </summary>
    public string FinalText => Multiline || IsSecret ? edit.Text : edit.Text.Trim();

    /// <summary>Shows the text. Its colour is also that of the caret.</summary>
    [Authored]
    public Text? Label { get; set; }

    /// <summary>Shows while the field is empty.</summary>
    [Authored]
    public Visual? Placeholder { get; set; }

    /// <summary>The most characters; 0 sets no limit.</summary>
    [Authored]
    public int Limit { get; set; }

    /// <summary>Enter begins a new line instead of ending the edit.</summary>
    [Authored]
    public bool Multiline { get; set; }

    /// <summary>Shows a dot for each character, and gives nothing to the clipboard.</summary>
    [Authored]
    public bool IsPassword
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                IsSecret |= value;

                if (IsPlaced)
                {
                    show();
                }
            }
        }
    }

    /// <summary>Whether it is for a password, also while the player looks at what they have written.</summary>
    public bool IsSecret { get; private set; }

    /// <summary>Whether the press that begins an edit takes all of the text, for names that players mostly write anew.</summary>
    [Authored]
    public bool IsTakenWhole { get; set; }

    /// <summary>
    /// Whether an edit goes on behind the last word, as in messages. Otherwise keys that lead here take all of the text, for names and
    /// numbers that players mostly write anew. Several lines are always written on.
    /// </summary>
    [Authored]
    public bool IsWrittenOn { get; set; }

    /// <summary>Whether it is for more than a name or a number: nobody wants to lose what they have begun there.</summary>
    public bool IsLetter => Multiline || IsWrittenOn;

    /// <summary>Several filters can be added: each gets what the one before has left.</summary>
    public CharacterFilter? Filter { get; set; }

    [Authored]
    public SceneEvent<string> OnChanged { get; } = new();

    /// <summary>The player pressed Enter. Gets the <see cref="FinalText"/>.</summary>
    [Authored]
    public SceneEvent<string> OnSubmit { get; } = new();

    /// <summary>The edit is over, however it ended, see <see cref="WasCancelled"/>. Gets the <see cref="FinalText"/>.</summary>
    [Authored]
    public SceneEvent<string> OnEndEdit { get; } = new();

    /// <summary>Whether what the player types goes into this field.</summary>
    public bool IsEditing { get; private set; }

    /// <summary>Whether the last edit was given up by Escape, which brought the old text back unless it is a letter.</summary>
    public bool WasCancelled { get; private set; }

    /// <summary>Whether an edit has ended in this frame, perhaps by a key that means something to others too.</summary>
    public bool HasJustEnded => endedIn == Object.Game.Clock.Frame;

    public override bool KeepsKeys => true;

    public void SetQuietly(string text) => set(text, isQuiet: true);

    /// <summary>Selects the field, if it isn't yet, and begins to edit it.</summary>
    public void Edit()
    {
        if (IsEditing || !ActiveAndEnabled || !IsInteractable())
        {
            return;
        }

        if (!IsSelected)
        {
            Select();
        }

        if (IsSelected && !IsEditing)
        {
            IsEditing = true;
            begunIn = Object.Game.Clock.Frame;
            WasCancelled = false;
            before = edit.Text;
            holdSize();
            edit.MoveTo(edit.Text.Length);
            isPlaced = false;
        }
    }

    /// <summary>For whoever was led away from the field and comes back: what they type follows what stands there, and doesn't replace it.</summary>
    public void WriteOn()
    {
        edit.MoveTo(edit.Text.Length);
        isPlaced = false;
    }

    /// <summary>Ends the edit. The field stays selected.</summary>
    public void EndEdit() => end(isCancelled: false, isSubmitted: false);

    public void HandleWhileSelected(UiEvent frame)
    {
        if (!IsEditing)
        {
            return;
        }

        foreach (var stroke in Object.Game.Input.Keyboard.Strokes)
        {
            // Listeners may end the edit, or begin it anew.
            if (IsEditing)
            {
                take(stroke);
            }
        }
    }

    /// <summary>
    /// Whether a key leads out of the field, since it is of no use in it: up and down are of none where there is only one line, and left
    /// and right of none at its ends.
    /// </summary>
    public bool IsLeftBy(Key key) =>
        !IsEditing || key == Key.Tab || (!Multiline && composed.Text.Length == 0 && key switch
        {
            Key.UpArrow or Key.DownArrow => true,
            Key.LeftArrow => restsAt(0),
            Key.RightArrow => restsAt(edit.Text.Length),
            _ => false,
        });

    public void HandleClick(PointerEvent pointer)
    {
        if (IsEditing && pointer.Button == PointerButton.Left && pointer.ClickCount > 1)
        {
            if (pointer.ClickCount == 2)
            {
                edit.SelectWord(view.IndexAt(pointer));
            }
            else
            {
                edit.Select(0, edit.Text.Length);
            }

            isPlaced = false;
        }
    }

    /// <summary>Enter also begins an edit. Where it has just ended one it is for what lies around, like the dialog that the text is for.</summary>
    public void HandleSubmit(UiEvent submit)
    {
        if (!HasJustEnded)
        {
            submit.Use();
            Edit();

            if (IsTakenWhole)
            {
                edit.Select(0, edit.Text.Length);
            }
        }
    }

    /// <summary>An input method has its own use for Escape.</summary>
    public void HandleCancel(UiEvent cancel)
    {
        if (composed.Text.Length > 0)
        {
            cancel.Use();
        }
    }

    public void HandleBeforeDrag(PointerEvent pointer) => pointer.HasDragThreshold = false;

    public void HandleDrag(PointerEvent pointer)
    {
        if (IsEditing && IsPressed && !hasTakenAll)
        {
            edit.MoveTo(view.IndexAt(pointer), selects: true);
            isPlaced = false;
        }
    }

    void IFollower.Follow()
    {
        if (!Label.Exists())
        {
            return;
        }

        if (IsEditing && !IsInteractable())
        {
            EndEdit();
        }

        var keyboard = Object.Game.Input.Keyboard;
        var now = IsEditing ? keyboard.Composition : Composition.None;

        if (now != composed)
        {
            composed = now;
            show();
        }

        // In a small window letters are larger beside all else.
        var room = (Label.Area.Size, Object.Game.Drawing.ScreenSize);

        if (!isPlaced || placedFor != room)
        {
            (isPlaced, placedFor) = (true, room);
            view.Place();
        }

        if (IsEditing)
        {
            keyboard.BeginText(view.CaretOnScreen, IsSecret);
        }
    }

    /// <inheritdoc cref="TextIntake.Insert"/>
    internal bool Insert(string typed) => intake.Insert(typed);

    internal override void Switched(bool on)
    {
        if (!on)
        {
            EndEdit();
        }

        base.Switched(on);
        Object.Game.Ui.Switch(this, on);

        if (on && Label.Exists())
        {
            // Players' texts are shown as they write them.
            Label.Markup = Label.Ellipsis = false;
            Label.Wrap = Multiline;
            show();
        }
    }

    private protected override void TakeSelect(UiEvent cause)
    {
        Edit();

        // With the keys one mostly comes to write something else; a pointer puts the caret where it wants it.
        if (cause is not PointerEvent && !IsLetter)
        {
            edit.Select(0, edit.Text.Length);
        }
    }

    private protected override void TakeDeselect() => EndEdit();

    private protected override void TakeDown(PointerEvent pointer)
    {
        Edit();

        hasTakenAll = IsTakenWhole && begunIn == Object.Game.Clock.Frame;
        keepComposed();

        if (!IsEditing)
        {
            return;
        }

        if (hasTakenAll)
        {
            edit.Select(0, edit.Text.Length);
        }
        else
        {
            edit.MoveTo(view.IndexAt(pointer), selects: Object.Game.Input.Keyboard.IsHeld(Key.Shift));
        }

        isPlaced = false;
    }

    private void take(in Keystroke stroke)
    {
        var (key, text) = stroke;
        var changed = false;

        if (key == Key.None)
        {
            changed = Insert(text);
        }
        else if (stroke.IsComposing)
        {
            return;
        }
        else if (key == Key.Escape)
        {
            end(isCancelled: true, isSubmitted: false);
        }
        else if (key is Key.Return or Key.PadEnter)
        {
            if (Multiline)
            {
                changed = Insert("\n");
            }
            else if (!stroke.IsRepeated)
            {
                // Who still holds the key that has brought the field hasn't yet seen what it asks.
                end(isCancelled: false, isSubmitted: true);
            }
        }
        else
        {
            var caret = (edit.Caret, edit.Anchor);
            changed = keys.Press(stroke);
            movedIn = caret == (edit.Caret, edit.Anchor) ? movedIn : Object.Game.Clock.Frame;
        }

        isPlaced = false;

        if (changed)
        {
            show();
            OnChanged.Invoke(edit.Text);
        }
    }

    /// <summary>Whether the caret was at a place before the keys of this frame too.</summary>
    private bool restsAt(int place) =>
        edit.Caret == place && !edit.HasSelection && movedIn != Object.Game.Clock.Frame && !Object.Game.Input.Keyboard.IsHeld(Key.Shift);

    private void end(bool isCancelled, bool isSubmitted)
    {
        keepComposed();

        if (!IsEditing)
        {
            return;
        }

        IsEditing = false;
        releaseSize();
        WasCancelled = isCancelled;
        endedIn = Object.Game.Clock.Frame;
        isPlaced = false;
        Object.Game.Input.Keyboard.EndText();

        // Whoever leaves a letter by Escape doesn't mean to lose all of it.
        if (isCancelled && !IsLetter)
        {
            Text = before;
        }

        // Whoever sends the text may clear the field.
        var written = FinalText;

        if (isSubmitted)
        {
            OnSubmit.Invoke(written);
        }

        OnEndEdit.Invoke(written);
    }

    /// <summary>
    /// Whoever turns to something else, such as the button that sends the text, has written what an input method is still working on. In Korean that is
    /// the end of every word.
    /// </summary>
    private void keepComposed()
    {
        if (IsEditing && Object.Game.Input.Keyboard.TakeComposition() is { Length: > 0 } begun)
        {
            composed = Composition.None;
            var changed = Insert(begun);

            // Where there is no room for it, it was seen until now.
            show();

            if (changed)
            {
                OnChanged.Invoke(edit.Text);
            }
        }
    }

    /// <summary>While somebody writes, the text keeps its size and moves instead.</summary>
    private void holdSize()
    {
        if (Label.Exists())
        {
            (leastSize, Label.MinSize) = (Label.MinSize, 0);
        }
    }

    private void releaseSize()
    {
        if (Label.Exists())
        {
            Label.MinSize = leastSize;
        }
    }

    private void set(string? text, bool isQuiet)
    {
        text ??= "";
        text = IsPlaced && Limit > 0 && text.Length > Limit ? text[..Limit] : text;

        if (text == edit.Text)
        {
            return;
        }

        edit.Reset(text);

        if (IsPlaced)
        {
            show();

            if (!isQuiet)
            {
                OnChanged.Invoke(text);
            }
        }
    }

    private void show()
    {
        isPlaced = false;

        if (Label.Exists())
        {
            view.Show(composed);
        }
    }
}
