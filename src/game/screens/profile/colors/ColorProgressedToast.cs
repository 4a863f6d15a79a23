using System.Globalization;
using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.profile.colors;

/// <summary>
/// The notice of one colour: a bar that runs on from where it was. Where a level takes long, the bar is for a step of it, and pips count the
/// steps.
/// </summary>
public sealed class ColorProgressedToast : Subscriber<ColorProgressChangeData>
{
    private const int highestLevel = 100;

    /// <summary>Levels below that have no steps.</summary>
    private const int firstLong = 6;

    private const int fewestPips = 3;

    /// <summary>Says why it was more than usual. It is the template of what is seen.</summary>
    [Authored]
    private Text? progressFlyTextProto;

    [Authored]
    private string bonusFlyTextLocPrefix = "toast.colorprogress.pointsearned.bonus.";

    /// <summary>However little it was, the bar moves so far.</summary>
    [Authored]
    private float minShownProgressPercent = 0.01f;

    /// <summary>The points of a step.</summary>
    [Authored]
    private int pipXPThreshhold = 500;

    [Authored]
    private SceneEvent<float> oldProgressAsPercent = new();

    /// <summary>Above 1 for what leads beyond the end.</summary>
    [Authored]
    private SceneEvent<float> newProgressAsPercent = new();

    [Authored]
    private SceneEvent<string> onCurLevelDisplayTextChange = new();

    [Authored]
    private SceneEvent<int> innerPipCount = new();

    [Authored]
    private SceneEvent<float> innerPipFillAsPercent = new();

    [Authored]
    private SceneEvent onLevelIncrease = new();

    [Authored]
    private SceneEvent onPipIncrease = new();

    [Authored]
    private SceneEvent onMaxLevel = new();

    private int shownPipCount;
    private int numFilledPips;
    private bool completedPip;

    /// <summary>Says why it was more than usual, until a prize stands there.</summary>
    private Text? bonus;
    private ColorProgressionDataProvider known = null!;

    /// <summary>The bar has reached the next level.</summary>
    public void Event_ShowNewLevel()
    {
        if (Model is { } change)
        {
            removeBonus();
            onCurLevelDisplayTextChange.Invoke(textOf(change.NewLevel));
            countPips(change.NewLevel);
            innerPipFillAsPercent.Invoke(0);
        }
    }

    public void Event_Leave() => Object.SetActive(false);

    /// <summary>The bar has come to rest.</summary>
    public void Event_FinishedProgressGained()
    {
        if (completedPip && shownPipCount > 0)
        {
            innerPipFillAsPercent.Invoke((numFilledPips + 1f) / shownPipCount);
        }
    }

    protected override void start()
    {
        Finder.FindOrThrow(out known);

        if (progressFlyTextProto.Exists())
        {
            progressFlyTextProto.Object.SetActive(false);
        }
    }

    protected override void modelChanged()
    {
        var change = Model!;
        completedPip = false;
        removeBonus();
        onCurLevelDisplayTextChange.Invoke(textOf(change.OldLevel));

        if (change.XPBonusType.Length > 0 && progressFlyTextProto.Exists())
        {
            bonus = InstantiateUtil.Instantiate(progressFlyTextProto, progressFlyTextProto.Transform.Parent!, zeroTransform: false);
            bonus.Value = L.LT(bonusFlyTextLocPrefix + change.XPBonusType);
            bonus.Object.SetActive(true);
        }

        var from = known.GetMinXPThreshholdForLevel(change.Color, change.OldLevel);
        var to = known.GetMinXPThreshholdForLevel(change.Color, change.OldLevel + 1);
        countPips(change.OldLevel);
        numFilledPips = shownPipCount >= fewestPips ? Math.Min(shownPipCount - 1, (change.OldXP - from) / pipXPThreshhold) : 0;
        shownPipCount = shownPipCount >= fewestPips ? shownPipCount : 0;
        innerPipFillAsPercent.Invoke(shownPipCount > 0 ? (float)numFilledPips / shownPipCount : 0);

        if (shownPipCount > 0 && numFilledPips < shownPipCount - 1)
        {
            to = from + (pipXPThreshhold * (numFilledPips + 1));
        }

        // Beyond the highest level there is nothing to run to.
        if (known.GetLevelData(change.Color, change.OldLevel + 1) is null)
        {
            oldProgressAsPercent.Invoke(1);
            newProgressAsPercent.Invoke(1);
            onMaxLevel.Invoke();
            return;
        }

        var next = known.GetLevelData(change.Color, change.NewLevel)!;
        var start = from + (numFilledPips * pipXPThreshhold);
        var before = between(start, to, change.OldXP);
        var after = MathF.Max(
            between(start, to, change.NewXP) + between(to, to + Math.Min(pipXPThreshhold, next.XPToLevel), change.NewXP),
            before + minShownProgressPercent);
        oldProgressAsPercent.Invoke(before);
        newProgressAsPercent.Invoke(next.Level == highestLevel ? MathF.Min(after, 1) : after);

        if (change.LeveledUp)
        {
            onLevelIncrease.Invoke();
        }
        else if (change.NewXP >= to)
        {
            completedPip = true;
            onPipIncrease.Invoke();
        }
    }

    private void removeBonus()
    {
        if (bonus.Exists())
        {
            bonus.Object.Destroy();
        }
    }

    private static string textOf(int level) => L.LT("toast.colorprogress.level", level.ToString(CultureInfo.CurrentCulture));

    private static float between(int start, int end, int value) => end > start ? Math.Clamp((float)(value - start) / (end - start), 0, 1) : 1;

    private void countPips(int level)
    {
        shownPipCount = level >= firstLong && known.GetLevelData(Model!.Color, level + 1) is { } next ? next.XPToLevel / pipXPThreshhold : 0;
        innerPipCount.Invoke(shownPipCount);
    }
}
