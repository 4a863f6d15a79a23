using System.Collections;
using vrk.engine.drawing;

namespace vantrel.ui.values;

/// <summary>A number that counts up or down to its new value, so that the player sees what came or went.</summary>
public sealed class AnimatedNumericText : Component
{
    /// <summary>How far it counts in a second.</summary>
    [Authored]
    private float intPerSecond = 50;

    /// <summary>How long it waits before it begins to count, in seconds.</summary>
    [Authored]
    private float delay = 1;

    /// <summary>In how many seconds it counts to the end at the latest, however far that is.</summary>
    [Authored]
    private float longest = float.PositiveInfinity;

    private StepTask? animatedRoutine;
    private int shown;
    private int target;

    public string Text => uiTextArea.Value;

    private Text uiTextArea => this.GetComponentOrThrow<Text>();

    /// <param name="newValue">What to show in the end.</param>
    /// <param name="snap">Whether to show it at once.</param>
    public void SetValue(int newValue, bool snap)
    {
        target = newValue;
        animatedRoutine?.Stop();
        animatedRoutine = null;

        if (snap || !ActiveAndEnabled)
        {
            show(newValue);
        }
        else
        {
            animatedRoutine = StartTask(count(newValue));
        }
    }

    /// <summary>It stopped counting when it went out of sight.</summary>
    protected override void OnEnabled()
    {
        if (animatedRoutine is not null)
        {
            show(target);
        }
    }

    private IEnumerator count(int to)
    {
        yield return Pause.Seconds(delay);
        var (from, start) = (shown, Time.Now);
        var duration = Math.Min(longest, Math.Abs((double)to - from) / intPerSecond);

        while (Time.Now - start < duration)
        {
            show((int)Math.Round(from + (((double)to - from) * (Time.Now - start) / duration)));
            yield return null;
        }

        show(to);
    }

    private void show(int number)
    {
        shown = number;
        uiTextArea.Value = L.Amount(number);
    }
}
