using vrk.core.device;
using vrk.engine.animation;

namespace vrk.core.platform;

/// <summary>Tells the animator on its object the kind of device, as the number "Platform".</summary>
public sealed class PlatformDependentAnimator : Component
{
    public void SetPlatform() => this.GetComponentOrThrow<Animator>().SetInteger("Platform", (int)PlatformUtil.CurrentPlatform);

    protected override void OnCreated() => SetPlatform();
}
