using System.Collections;
using vantrel.rewards;
using vrk.core.collection;
using vrk.core.errors;

namespace vantrel.runs;

/// <summary>Waits until what a message brings is in the player's collection, where the screen of rewards finds it.</summary>
/// <param name="rewards">The message; it may have none.</param>
public sealed class WaitForRewards(IHasRewards? rewards) : Command, IFailable
{
    /// <summary>In seconds.</summary>
    public const float Timeout = 10;

    public ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        if (rewards is null || !rewards.HasNormalPresentableRewards())
        {
            yield break;
        }

        var wait = new While(() => !AvailableRewards.Get().Contains(rewards)).InterruptAfter(Timeout);
        yield return wait;

        if (wait.Status.Failed)
        {
            Status = new ErrorInfo { Exception = new TimeoutException("Waited for rewards but none arrived in time.") };
        }
    }
}
