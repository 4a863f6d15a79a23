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

    /// <summary>From 1 on the end is reached: 1.2 is a fifth of the next level or step.</summary>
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

    /// <summary>Where the player has come to. Null at the highest level.</summary>
    private Stretch? reached;

    /// <summary>Says why it was more than usual, until a prize stands there.</summary>
    private Text? bonus;
    private ColorProgressionDataProvider known = null!;

    /// <summary>The bar has come to its end: that of the level, or only of a step.</summary>
    public void Event_ShowNewLevel()
    {
        if (Model is { LeveledUp: true } change)
        {
            removeBonus();
            onCurLevelDisplayTextChange.Invoke(textOf(change.NewLevel));
            showPips(reached, filled: 0);
        }
    }

    public void Event_Leave() => Object.SetActive(false);

    /// <summary>The bar has come to rest.</summary>
    public void Event_FinishedProgressGained() => showPips(reached, reached?.Filled ?? 0);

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
        removeBonus();
        onCurLevelDisplayTextChange.Invoke(textOf(change.OldLevel));

        if (change.XPBonusType.Length > 0 && progressFlyTextProto.Exists())
        {
            bonus = InstantiateUtil.Instantiate(progressFlyTextProto, progressFlyTextProto.Transform.Parent!, zeroTransform: false);
            bonus.Value = L.LT(bonusFlyTextLocPrefix + change.XPBonusType);
            bonus.Object.SetActive(true);
        }

        var begun = stretchOf(change.OldLevel, change.OldXP);
        reached = stretchOf(change.NewLevel, change.NewXP);
        showPips(begun, begun?.Filled ?? 0);

        // Beyond the highest level there is nothing to run to.
        if (begun is not { } stretch)
        {
            oldProgressAsPercent.Invoke(1);
            newProgressAsPercent.Invoke(1);
            onMaxLevel.Invoke();
            return;
        }

        var before = stretch.PartOf(change.OldXP);
        var isOver = change.NewXP >= stretch.End;
        oldProgressAsPercent.Invoke(before);
        newProgressAsPercent.Invoke(isOver
            ? 1 + (reached is { } next ? MathF.Max(next.PartOf(change.NewXP), minShownProgressPercent) : 0)
            : MathF.Max(stretch.PartOf(change.NewXP), MathF.Min(before + minShownProgressPercent, 1 - minShownProgressPercent)));

        if (change.LeveledUp)
        {
            onLevelIncrease.Invoke();
        }
        else if (isOver)
        {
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

    /// <summary>What the bar stands for while the player has so many points.</summary>
    private Stretch? stretchOf(int level, int points)
    {
        if (known.GetLevelData(Model!.Color, level + 1) is not { XPToLevel: var length })
        {
            return null;
        }

        var start = known.GetMinXPThreshholdForLevel(Model.Color, level);
        var pips = level >= firstLong && length / pipXPThreshhold is >= fewestPips and var steps ? steps : 0;
        var filled = Math.Clamp((points - start) / pipXPThreshhold, 0, Math.Max(0, pips - 1));
        var from = start + (filled * pipXPThreshhold);
        return new Stretch(pips, filled, from, filled < pips - 1 ? from + pipXPThreshhold : start + length);
    }

    private void showPips(Stretch? stretch, int filled)
    {
        var count = stretch?.Pips ?? 0;
        innerPipCount.Invoke(count);
        innerPipFillAsPercent.Invoke(count > 0 ? (float)filled / count : 0);
    }

    /// <summary>A level, or a step of a long one.</summary>
    /// <param name="Pips">The steps of the level; 0 if it has none.</param>
    /// <param name="Filled">Those before this one.</param>
    /// <param name="Start">The points at which it begins, of all that the player has.</param>
    private readonly record struct Stretch(int Pips, int Filled, int Start, int End)
    {
        public float PartOf(int points) => Math.Clamp((float)(points - Start) / (End - Start), 0, 1);
    }
}
