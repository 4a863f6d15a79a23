using vrk.engine.animation;

namespace vrk.core.animation;

/// <summary>Plays one of the clips of its object, by chance.</summary>
public sealed class AnimationSpeedRandomizer : Component
{
    protected override void OnStarted()
    {
        var player = this.GetComponentOrThrow<ClipPlayer>();
        player.Play(player.States[Random.Shared.Next(player.States.Count)].Name);
    }
}
