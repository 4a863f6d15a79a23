using vrk.core.data;
using vrk.core.errors;

namespace vrk.core.bundles;

/// <summary>A request for a bundle or something out of one, which can be given up while it is loading.</summary>
public abstract class CancelableRequest : Command, IHasProgress
{
    public AssetRequestStates State { get; protected set; }

    /// <summary>What went wrong last. A request that was loaded in the end may have had trouble on the way.</summary>
    public ErrorInfo Status { get; protected set; }

    /// <summary>How much of the bundle has come, from 0 to 1.</summary>
    public float Progress { get; protected set; }

    public virtual float GetPercent() => Progress;

    /// <summary>Stops a request that is loading, in its next step. A download that is going on goes on.</summary>
    public void Cancel()
    {
        if (State == AssetRequestStates.Loading)
        {
            State = AssetRequestStates.Interrupted;
            Status = CoreErrors.GENERIC_INTERRUPTION;
        }
    }
}
