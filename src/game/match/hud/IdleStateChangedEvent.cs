using vantrel.match.flow;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.animation;

namespace vantrel.match.hud;

/// <summary>Tells an animator whether nothing happens in the match until the player decides, who has not begun to.</summary>
public sealed class IdleStateChangedEvent : Component
{
    /// <summary>That of the animator.</summary>
    [Authored]
    private string parameterName = "";

    private int parameterHash;
    private MatchCommandQueue commandQueue = null!;
    private Selection selection = null!;
    private bool cachedActive;

    /// <summary>Passes the parameter on, and whether it is so.</summary>
    [Authored]
    public SceneEvent<int, bool> OnQueueStateChange { get; } = new();

    private bool isIdle =>
        !commandQueue.Active
        && selection.CurrentOffer is { } offer
        && offer.Current == offer
        && offer is not IEntityListSelection { PreviousSelections.Count: > 0 };

    protected override void OnStarted()
    {
        Finder.FindOrThrow(out commandQueue);
        Finder.FindOrThrow(out selection);
        parameterHash = Animator.HashOf(parameterName);
        cachedActive = commandQueue.Active;
    }

    protected override void OnFrame()
    {
        if (isIdle != cachedActive)
        {
            cachedActive = !cachedActive;
            OnQueueStateChange.Invoke(parameterHash, cachedActive);
        }
    }
}
