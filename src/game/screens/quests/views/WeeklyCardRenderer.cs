using System.Collections;
using vantrel.data;
using vrk.engine.animation;

namespace vantrel.quests.views;

/// <summary>Has the player see once how they get the card of the week: their last win fills its bar, and then the animator has its turn.</summary>
public sealed class WeeklyCardRenderer : Subscriber<ProgressLookup>
{
    private const string ANIM_GAIN_CARD = "GainCard";

    /// <summary>In seconds.</summary>
    private const float pause = 0.6f;
    private const float duration = 0.7f;

    [Authored]
    private Animator weeklyCardRootAnim = null!;

    private StepTask? gaining;

    protected override void modelChanged() => gaining ??= StartTask(gain());

    /// <summary>The card can be told anew meanwhile.</summary>
    private IEnumerator gain()
    {
        for (var passed = 0f; passed < pause + duration; passed += Time.Delta)
        {
            show(Math.Max(0, passed - pause) / duration);
            yield return null;
        }

        show(1);
        weeklyCardRootAnim.SetTrigger(ANIM_GAIN_CARD);
    }

    private void show(float partOfLastWin) => ((BasicProgress)Model!).Set(Model!.Max - 1 + partOfLastWin);
}
