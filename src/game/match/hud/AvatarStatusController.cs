using vantrel.cards.data;
using vantrel.match.state;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.hud;

/// <summary>Tells the animator of a player's portrait in what state the player is. Most animators show only some of it.</summary>
public abstract class AvatarStatusController : VersionedSubscriber<EntityComponent>
{
    [Authored]
    private Animator animator = null!;

    private (int Hash, Func<bool> Applies)[] parameters = [];
    private CardStatusData? statusData;

    /// <summary>What each flag of the animator is called, and when it is set.</summary>
    protected abstract (string Name, Func<bool> Applies)[] AnimParams { get; }

    protected AnimationMatchData match { get; private set; } = null!;

    protected override ulong version => base.version + Versions.Of(statusData) + match.ActivePlayer.Version;

    protected override void start()
    {
        match = AnimationMatchData.Find();
        parameters = Array.ConvertAll(AnimParams, static flag => (Animator.HashOf(flag.Name), flag.Applies));
    }

    protected override void modelChanged() => statusData = Model!.TryGetOne<CardStatusData>();

    protected override void dirtyUpdate()
    {
        foreach (var (hash, applies) in parameters)
        {
            if (animator.HasParameter(hash))
            {
                animator.SetBool(hash, applies());
            }
        }
    }

    protected bool hasStatus(string status) => statusData?.CardStatuses.Contains(status) == true;
}
