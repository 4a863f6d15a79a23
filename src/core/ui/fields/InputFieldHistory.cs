using vrk.engine.ui;

namespace vrk.core.ui.fields;

/// <summary>
/// Brings back by keys what the player wrote into the <see cref="InputField"/> on its object before. Whoever sends an old text
/// once more goes on from there: the next key shows that same text again. What they were writing meanwhile comes behind the newest.
/// </summary>
public sealed class InputFieldHistory : Component, IWhileSelectedHandler, IMoveHandler
{
    private readonly Dictionary<object, Past> pasts = [];
    private Past past = new();

    /// <summary>The most texts that are kept.</summary>
    [Authored]
    private int maxHistory = 20;

    [Authored]
    private Key previousKeyCode = Key.UpArrow;

    [Authored]
    private Key nextKeyCode = Key.DownArrow;

    private InputField inputField = null!;

    private static Keyboard keyboard => Engine.Current.Input.Keyboard;

    private bool isRecalling => keyboard.IsHeld(previousKeyCode) || keyboard.IsHeld(nextKeyCode);

    /// <summary>From now on the player writes to somebody else, and finds what they wrote to them alone.</summary>
    public void TurnTo(object receiver) => pasts[receiver] = past = pasts.GetValueOrDefault(receiver) ?? new Past();

    public void HandleWhileSelected(UiEvent frame)
    {
        if (!inputField.IsEditing || past.Texts.Count == 0)
        {
            return;
        }

        if (keyboard.WentDown(previousKeyCode))
        {
            recall(-1);
        }
        else if (keyboard.WentDown(nextKeyCode))
        {
            recall(1);
        }

        // They would lead to the next control.
        if (isRecalling)
        {
            frame.Use();
        }
    }

    /// <summary>A gamepad leads out of the field all the same.</summary>
    public void HandleMove(MoveEvent move)
    {
        if (inputField.IsEditing && past.Texts.Count > 0 && isRecalling)
        {
            move.Use();
        }
    }

    protected override void OnCreated()
    {
        inputField = this.GetComponentOrThrow<InputField>();
        inputField.OnEndEdit.AddListener(keep);
    }

    private void keep(string text)
    {
        if (text.Length == 0 || inputField.WasCancelled)
        {
            return;
        }

        past.Repeated = null;

        if (isOld(text))
        {
            past.Repeated = past.Place;

            if (past.Place == past.Texts.Count - 1)
            {
                return;
            }
        }

        past.Texts.Add(text);
        var surplus = Math.Max(0, past.Texts.Count - maxHistory);
        past.Texts.RemoveRange(0, surplus);
        past.Repeated -= surplus;
        past.Place = past.Texts.Count;
    }

    private void recall(int step)
    {
        if (!isOld(inputField.Text))
        {
            past.Unsent = inputField.Text;
        }

        var last = past.Unsent.Length > 0 ? past.Texts.Count : past.Texts.Count - 1;
        past.Place = past.Repeated ?? (step < 0 ? Math.Max(past.Place - 1, 0) : Math.Min(past.Place + 1, last));
        past.Repeated = null;

        if (past.Place >= 0)
        {
            inputField.Text = past.Place < past.Texts.Count ? past.Texts[past.Place] : past.Unsent;
        }
    }

    /// <summary>Whether it is the old text on which the player is, as it was.</summary>
    private bool isOld(string text) => past.Place >= 0 && past.Place < past.Texts.Count && past.Texts[past.Place] == text;

    private sealed class Past
    {
        public List<string> Texts { get; } = [];

        /// <summary>Of the text shown. After one was written it is the place behind the newest.</summary>
        public int Place { get; set; }

        /// <summary>What the player was writing when they began to look back.</summary>
        public string Unsent { get; set; } = "";

        /// <summary>Of the old text that was sent once more. Below 0 it is one that is no longer kept.</summary>
        public int? Repeated { get; set; }
    }
}
