using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.profile.colors;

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
