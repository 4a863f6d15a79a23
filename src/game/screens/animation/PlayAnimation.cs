namespace vantrel.animation;

/// <summary>Plays a clip when an event or another animation calls it.</summary>
public sealed class PlayAnimation : Component
{
    [Authored]
    private AnimationWithDirection animation = new();

    public void Play() => AnimationUtil.Play(animation);
}
