using vrk.engine.ui;

namespace vrk.core.ui.fields;

/// <summary>
/// Brings back by keys what the player wrote into the <see cref="InputField"/> on its object before. Whoever sends an old text
/// once more goes on from there: the next key shows that same text again. What they were writing meanwhile comes behind the newest.
/// </summary>
public sealed class InputFieldHistory : Component, IWhileSelectedHandler, IMoveHandler
{
    private readonly List<string> inputHistory = [];

    /// <summary>The most texts that are kept.</summary>
    [Authored]
    private int maxHistory = 20;

    [Authored]
    private Key previousKeyCode = Key.UpArrow;

    [Authored]
    private Key nextKeyCode = Key.DownArrow;

    private InputField inputField = null!;

    /// <summary>The text shown. After one was written it is the place behind the newest.</summary>
    private int historyIdx;

    /// <summary>What the player was writing when they began to look back.</summary>
    private string unsent = "";

    /// <summary>The old text that was sent once more. Below 0 it is one that is no longer kept.</summary>
    private int? historyRepeatIdx;

    private static Keyboard keyboard => Engine.Current.Input.Keyboard;

    private bool isRecalling => keyboard.IsHeld(previousKeyCode) || keyboard.IsHeld(nextKeyCode);

    public void HandleWhileSelected(UiEvent frame)
    {
        if (!inputField.IsEditing || inputHistory.Count == 0)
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
        if (inputField.IsEditing && inputHistory.Count > 0 && isRecalling)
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

        historyRepeatIdx = null;

        if (isOld(text))
        {
            historyRepeatIdx = historyIdx;

            if (historyIdx == inputHistory.Count - 1)
            {
                return;
            }
        }

        inputHistory.Add(text);
        var surplus = Math.Max(0, inputHistory.Count - maxHistory);
        inputHistory.RemoveRange(0, surplus);
        historyRepeatIdx -= surplus;
        historyIdx = inputHistory.Count;
    }

    private void recall(int step)
    {
        if (!isOld(inputField.Text))
        {
            unsent = inputField.Text;
        }

        var last = unsent.Length > 0 ? inputHistory.Count : inputHistory.Count - 1;
        historyIdx = historyRepeatIdx ?? (step < 0 ? Math.Max(historyIdx - 1, 0) : Math.Min(historyIdx + 1, last));
        historyRepeatIdx = null;

        if (historyIdx >= 0)
        {
            inputField.Text = historyIdx < inputHistory.Count ? inputHistory[historyIdx] : unsent;
        }
    }

    /// <summary>Whether it is the old text on which the player is, as it was.</summary>
    private bool isOld(string text) => historyIdx >= 0 && historyIdx < inputHistory.Count && inputHistory[historyIdx] == text;
}
