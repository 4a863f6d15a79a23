using vrk.engine.animation;

namespace vrk.core.animation.parameters;

/// <summary>
/// Counts clicks for the animator on its object, which gets the count and a number that grows with them: who clicks on and on sees rarer
/// things.
/// </summary>
public sealed class ClickCounter : Component
{
    /// <summary>From which click on the number grows. From twice as many on it grows faster each time.</summary>
    [Authored]
    private int increaseProbabilityAt;

    [Authored]
    private string randomizedParameterName = "Random";

    [Authored]
    private string clickParameterName = "TimesClicked";

    [Authored]
    private float percentageIncrease = 0.1f;

    private float increase;
    private int count;

    public void AddToClickCounter()
    {
        var animator = this.GetComponentOrThrow<Animator>();
        count++;

        if (count >= increaseProbabilityAt)
        {
            increase *= count >= 2 * increaseProbabilityAt ? 1.5f : 1;
            animator.SetFloat(randomizedParameterName, animator.GetFloat(randomizedParameterName) + increase);
        }

        animator.SetInteger(clickParameterName, count);
    }

    public void SetClickCounterTo(int clicks) => (count, increase) = (clicks, percentageIncrease);

    protected override void OnCreated() => increase = percentageIncrease;
}
