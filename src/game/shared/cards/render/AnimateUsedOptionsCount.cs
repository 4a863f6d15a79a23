using vantrel.cards.data;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.cards.render;

/// <summary>Has the animator beside it show how far a site has come with one of its plans.</summary>
public sealed class AnimateUsedOptionsCount : VersionedSubscriber<EntityComponent>
{
    [Authored]
    private string animationParamName = "Done";

    /// <summary>For the plan that the site goes about now.</summary>
    [Authored]
    private string nextParamName = "Next";

    /// <summary>For one that was done before anybody could see it, such as in a match that the player comes back to.</summary>
    [Authored]
    private string reconnectActivateParam = "Already";

    private Animator animator = null!;
    private bool wasDone;

    /// <summary>The number of the plan, from 0.</summary>
    public int OptionId { get; set; }

    protected override ulong version => SitePlans.Of(Data!) is { } plans ? base.version + plans.Version : base.version;

    protected override void start() => animator = this.GetComponentOrThrow<Animator>();

    protected override void modelChanged() => wasDone = SitePlans.Of(Data!)?.IsDone(OptionId) == true;

    protected override void dirtyUpdate()
    {
        if (SitePlans.Of(Data!) is { } plans)
        {
            animator.SetBool(reconnectActivateParam, wasDone);
            animator.SetBool(animationParamName, plans.IsDone(OptionId));
            animator.SetBool(nextParamName, plans.IsNext(OptionId));
            wasDone = false;
        }
    }
}
