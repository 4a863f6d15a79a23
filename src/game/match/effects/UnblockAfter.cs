using System.Collections;

namespace vantrel.match.effects;

/// <summary>Has the match wait for an effect for a while.</summary>
public sealed class UnblockAfter : Component
{
    /// <summary>In seconds.</summary>
    [Authored]
    public float UnblockTime = 1;

    public bool Blocking { get; private set; } = true;

    protected override void OnStarted() => StartTask(unblock());

    private IEnumerator unblock()
    {
        yield return Pause.Seconds(UnblockTime);
        Blocking = false;
    }
}
