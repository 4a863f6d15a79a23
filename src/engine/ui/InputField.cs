using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>
/// Lets the player write. It is being edited from when it is selected until Enter or Escape, or until something else is
/// selected.
/// </summary>
public class InputField : Selectable, IFollower, IWhileSelectedHandler, IClickHandler, ISubmitHandler, IBeforeDragHandler, IDragHandler
{
    private readonly TextEdit edit = new();
    private readonly FieldView view;
    private readonly EditKeys keys;
    private readonly TextIntake intake;
    private Composition composed = Composition.None;
    private Vector2 placedFor;
    private bool isPlaced;
    private string before = "";
    private int endedIn = -1;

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

    /// <summary>Shows the text. Its colour is also that of the caret, unless another one is given.</summary>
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
    public bool IsPassword { get; set; }

    [Authored]
    public Color? CaretColor { get; set; }

    [Authored]
    public Color? SelectionColor { get; set; }

    /// <summary>Several filters can be added: each gets what the one before has left.</summary>
    public CharacterFilter? Filter { get; set; }

    [Authored]
    public SceneEvent<string> OnChanged { get; } = new();

    /// <summary>The player pressed Enter.</summary>
    [Authored]
    public SceneEvent<string> OnSubmit { get; } = new();

    /// <summary>The edit is over, however it ended. See <see cref="WasCancelled"/>.</summary>
    [Authored]
    public SceneEvent<string> OnEndEdit { get; } = new();

    /// <summary>Whether what the player types goes into this field.</summary>
    public bool IsEditing { get; private set; }

    /// <summary>Whether the last edit was given up by Escape, which brought the old text back.</summary>
    public bool WasCancelled { get; private set; }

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
            WasCancelled = false;
            before = edit.Text;
            edit.MoveTo(edit.Text.Length);
            isPlaced = false;
        }
    }

    /// <summary>Ends the edit. The field stays selected.</summary>
    public void EndEdit() => end(isCancelled: false, isSubmitted: false);

    public void HandleWhileSelected(UiEvent frame)
    {
        if (!IsEditing)
        {
            return;
        }

        var keyboard = Object.Game.Input.Keyboard;

        foreach (var stroke in keyboard.Strokes)
        {
            // Listeners may end the edit, or begin it anew.
            if (IsEditing)
            {
                take(stroke);
            }
        }

        // Keys are for writing now. A gamepad can still move on, and so can the keys up and down where there is only one line.
        var movesOn = !Multiline && composed.Text.Length == 0 && (keyboard.IsHeld(Key.UpArrow) || keyboard.IsHeld(Key.DownArrow));

        if (!movesOn && (keyboard.AnyIsHeld || keyboard.Strokes.Length > 0))
        {
            frame.Use();
        }
    }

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

    /// <summary>Enter also begins an edit, but not in the frame in which it ended one.</summary>
    public void HandleSubmit(UiEvent submit)
    {
        submit.Use();

        if (endedIn != Object.Game.Clock.Frame)
        {
            Edit();
        }
    }

    public void HandleBeforeDrag(PointerEvent pointer) => pointer.HasDragThreshold = false;

    public void HandleDrag(PointerEvent pointer)
    {
        if (IsEditing && IsPressed)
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

        if (!isPlaced || placedFor != Label.Area.Size)
        {
            (isPlaced, placedFor) = (true, Label.Area.Size);
            view.Place();
        }

        if (IsEditing)
        {
            keyboard.BeginText(view.CaretOnScreen);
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
            // Players' texts are shown as they write them, in one size.
            Label.Markup = Label.Ellipsis = false;
            Label.MinSize = 0;
            Label.Wrap = Multiline;
            show();
        }
    }

    private protected override void TakeSelect(UiEvent cause)
    {
        Edit();

        // With the keys one mostly comes to write something else; a pointer puts the caret where it wants it.
        if (cause is not PointerEvent)
        {
            edit.Select(0, edit.Text.Length);
        }
    }

    private protected override void TakeDeselect() => EndEdit();

    private protected override void TakeDown(PointerEvent pointer)
    {
        Edit();

        if (IsEditing)
        {
            edit.MoveTo(view.IndexAt(pointer), selects: Object.Game.Input.Keyboard.IsHeld(Key.Shift));
            isPlaced = false;
        }
    }

    private void take(in Keystroke stroke)
    {
        var (key, text) = stroke;
        var changed = false;

        if (key == Key.None)
        {
            changed = Insert(text);
        }
        else if (composed.Text.Length > 0)
        {
            // The input method uses the keys.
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
            else
            {
                end(isCancelled: false, isSubmitted: true);
            }
        }
        else
        {
            changed = keys.Press(stroke);
        }

        isPlaced = false;

        if (changed)
        {
            show();
            OnChanged.Invoke(edit.Text);
        }
    }

    private void end(bool isCancelled, bool isSubmitted)
    {
        if (!IsEditing)
        {
            return;
        }

        IsEditing = false;
        WasCancelled = isCancelled;
        endedIn = Object.Game.Clock.Frame;
        isPlaced = false;
        Object.Game.Input.Keyboard.EndText();

        if (isCancelled)
        {
            Text = before;
        }

        if (isSubmitted)
        {
            OnSubmit.Invoke(edit.Text);
        }

        OnEndEdit.Invoke(edit.Text);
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
