using System.Collections;
using vrk.engine.drawing;

namespace vantrel.ui.values;

/// <summary>An amount that runs to another one in a given time, as gold does that comes out of a chest.</summary>
public sealed class CountdownSpinner : Component
{
    [Authored]
    public int Amount = 100;

    [Authored]
    public int Target;

    [Authored]
    private Text? text;

    /// <summary>Nothing is shown for less than one.</summary>
    public void SetAmount(int amount)
    {
        if (text.Exists())
        {
            Amount = amount;
            show(amount);
        }
    }

    /// <param name="duration">In seconds of the game.</param>
    public void Animate(float duration) => StartTask(run(duration));

    private IEnumerator run(float duration)
    {
        var (from, to, start) = (Amount, Target, Time.Now);

        while (Time.Now - start < duration)
        {
            show((int)(from + (((double)to - from) * (Time.Now - start) / duration)));
            yield return null;
        }

        SetAmount(to);
    }

    private void show(int amount)
    {
        if (text.Exists())
        {
            text.Value = amount < 1 ? "" : L.Amount(amount);
        }
    }
}
