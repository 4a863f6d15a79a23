using vantrel.context;
using vantrel.match.emotes;
using vrk.core.account;
using vrk.engine.animation;

namespace vantrel.match.totems.triggers;

/// <summary>Keeps a flag of an animator on for as long as totems are to keep still.</summary>
public sealed class SetAnimParamForMutedContext : Component
{
    [Authored]
    private Animator animator = null!;

    [Authored]
    private string animParamName = "Mute";

    private MutedContext? mutedContext;
    private bool isMuted;

    protected override void OnFrame()
    {
        mutedContext ??= ContextObjectUtil.GetContextObjectByComponent<MutedContext>(VantrelEmoteProcessor.ContextName);

        // When the session ends, the board is still there for a moment.
        if (Finder.TryFind(out AccountProvider? account) && account.Initialized && mutedContext is { TickleMuted: var now } && now != isMuted)
        {
            isMuted = now;
            animator.SetBool(animParamName, now);
        }
    }
}
