using System.Collections;
using vantrel.cards.data;
using vantrel.cards.face;

namespace vantrel.match.hud;

/// <summary>Shows a player's health. It runs to its new value, so that one sees how much came or went.</summary>
public sealed class PlayerHealthRendererAnimated : NumberRenderer<CardStatsData>
{
    /// <summary>How long it runs, in seconds.</summary>
    private const float duration = 0.5f;

    private StepTask? running;
    private int? shown;

    /// <summary>Wounds alone are no change: they have effects of their own.</summary>
    protected override int counted => Model!.MaxHealth ?? 0;

    protected override string counterName => "Health";

    protected override void modelChanged()
    {
        base.modelChanged();
        shown = null;
    }

    protected override void dirtyUpdate()
    {
        base.dirtyUpdate();

        // It may have been on its way elsewhere.
        running?.Stop();

        if (Model!.Health is { } now && shown is { } before && now != before && ActiveAndEnabled)
        {
            running = StartTask(run(before, now));
        }
        else
        {
            show(Model.Health);
        }
    }

    private IEnumerator run(int from, int to)
    {
        for (var (start, passed) = (Time.Now, 0.0); passed < duration; passed = Time.Now - start)
        {
            show((int)Math.Round(double.Lerp(from, to, passed / duration)));
            yield return null;
        }

        show(to);
    }

    private void show(int? health)
    {
        shown = health;
        setNumber(health, "0");
    }
}
