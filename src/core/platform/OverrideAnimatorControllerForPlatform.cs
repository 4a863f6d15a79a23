using vrk.engine.animation;

namespace vrk.core.platform;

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

public sealed class PlatformController : ForPlatform
{
    [Authored]
    public AnimatorController? Controller { get; private set; }
}
