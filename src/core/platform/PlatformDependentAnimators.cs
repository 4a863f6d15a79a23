using vrk.core.device;
using vrk.engine.animation;

namespace vrk.core.platform;

/// <summary>Tells the animator on its object the kind of device, as the number "Platform".</summary>
public sealed class PlatformDependentAnimator : Component
{
    public void SetPlatform() => this.GetComponentOrThrow<Animator>().SetInteger("Platform", (int)PlatformUtil.CurrentPlatform);

    protected override void OnCreated() => SetPlatform();
}

/// <summary>Gives the animator on its object another controller on the kinds of device that have one.</summary>
public sealed class OverrideAnimatorControllerForPlatform : Component
{
    [Authored]
    private List<PlatformController> entries = [];

    public void SetPlatformRuntimeAnimatorController()
    {
        if (entries.ForThisDevice(fallsBack: false) is { } entry)
        {
            this.GetComponentOrThrow<Animator>().Controller = entry.Controller;
        }
    }

    protected override void OnCreated() => SetPlatformRuntimeAnimatorController();
}

/// <summary>The controller for one kind of device.</summary>
public sealed class PlatformController : ForPlatform
{
    [Authored]
    public AnimatorController? Controller { get; private set; }
}
