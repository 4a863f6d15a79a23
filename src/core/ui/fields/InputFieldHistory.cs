using vrk.engine.ui;

namespace vrk.core.ui.fields;

/// <summary>
/// Brings back by keys what the player wrote into the <see cref="InputField"/> on its object before. Whoever sends an old text
/// once more goes on from there: the next key shows that same text again.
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
            recall(Math.Max(historyIdx - 1, 0));
        }
        else if (keyboard.WentDown(nextKeyCode))
        {
            recall(Math.Min(historyIdx + 1, inputHistory.Count - 1));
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

        if (historyIdx >= 0 && historyIdx < inputHistory.Count && inputHistory[historyIdx] == text)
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

    private void recall(int index)
    {
        historyIdx = historyRepeatIdx ?? index;
        historyRepeatIdx = null;

        if (historyIdx >= 0)
        {
            inputField.Text = inputHistory[historyIdx];
        }
    }
}
