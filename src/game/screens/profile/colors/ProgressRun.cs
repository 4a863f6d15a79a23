using vantrel.data;
using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.profile.colors;

/// <summary>Has a bar run on to where it is told, and over its end to the beginning of the next.</summary>
public sealed class ProgressRun : Component
{
    /// <summary>How long it takes from one end to the other, in seconds.</summary>
    [Authored]
    private float duration = 1.4f;

    /// <summary>Before it begins, in seconds.</summary>
    [Authored]
    private float delay = 0.6f;

    [Authored]
    private Visual bar = null!;

    /// <summary>The bar has gone over its end.</summary>
    [Authored]
    private SceneEvent onFull = new();

    [Authored]
    private SceneEvent onRest = new();

    private float now;
    private float goal;
    private double begins;
    private bool isRunning;

    public void Event_From(float part)
    {
        (now, isRunning) = (part, false);
        bar.Fill = part;
    }

    public void Event_To(float part) => (goal, begins, isRunning) = (part, Time.Now + delay, true);

    protected override void OnFrame()
    {
        if (!isRunning || Time.Now < begins)
        {
            return;
        }

        var before = now;
        now = MathF.Min(goal, now + (Time.Delta / duration));
        bar.Fill = now > 1 ? now - 1 : now;

        if (before <= 1 && now > 1)
        {
            onFull.Invoke();
        }

        if (now >= goal)
        {
            isRunning = false;
            onRest.Invoke();
        }
    }
}

/// <summary>Shows what a new level has brought.</summary>
public sealed class ColorProgressedRewardController : Subscriber<ColorProgressChangeData>
{
    [Authored]
    private Text text = null!;

    [Authored]
    private SceneObject rewardDisplay = null!;

    /// <summary>Says what there is beside money, such as another head for the totem.</summary>
    [Authored]
    private Text others = null!;

    public void Event_ShowReward()
    {
        others.Value = Data!.TryGetOne<BasicImage>()?.ImageName is { Length: > 0 } ? Data.TryGetOne<BasicDescription>()?.Description ?? "" : "";

        if (Model?.CurrencyRewardType is not null)
        {
            text.Value = Model.CurrencyRewardAmount.ToString(System.Globalization.CultureInfo.CurrentCulture);
            rewardDisplay.SetActive(true);
        }
    }

    protected override void modelChanged()
    {
        rewardDisplay.SetActive(false);
        others.Value = "";
    }
}

/// <summary>Shows the steps of something long as dots: those that are done shine.</summary>
public sealed class ProgressSteps : Component
{
    private static readonly Color done = Color.Parse("#FFC53D");
    private static readonly Color ahead = Color.Parse("#3A4468");

    private readonly List<Visual> steps = [];

    /// <summary>What each looks like.</summary>
    [Authored]
    private Visual step = null!;

    public void Event_Count(int count)
    {
        while (steps.Count < count)
        {
            steps.Add(InstantiateUtil.Instantiate(step, Transform, zeroTransform: false));
        }

        for (var i = 0; i < steps.Count; i++)
        {
            steps[i].Object.SetActive(i < count);
            steps[i].Tint = ahead;
        }
    }

    /// <param name="part">How many of them are done, from 0 to 1 for all.</param>
    public void Event_Fill(float part)
    {
        var count = steps.Count(static step => step.Object.ActiveSelf);

        for (var i = 0; i < count; i++)
        {
            steps[i].Tint = i < MathF.Round(part * count) ? done : ahead;
        }
    }
}
