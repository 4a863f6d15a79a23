using vrk.core.input.modules;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.navigation;

/// <summary>Has the emitter beside it pause once the player does nothing any more, so that a screen which nobody uses costs nothing.</summary>
public sealed class EmitWhilePlayerIsThere : Component
{
    /// <summary>In seconds.</summary>
    [Authored]
    private float patience = 3.5f;

    private ParticleEmitter emitter = null!;
    private double lastUse;

    protected override void OnCreated() => emitter = this.GetComponentOrThrow<ParticleEmitter>();

    protected override void OnEnabled() => lastUse = Time.Unscaled;

    protected override void OnFrame()
    {
        if (isUsed())
        {
            lastUse = Time.Unscaled;
        }

        var isThere = Time.Unscaled < lastUse + patience;

        if (isThere && !emitter.IsEmitting)
        {
            emitter.Play();
        }
        else if (!isThere && emitter.IsEmitting)
        {
            emitter.Stop();
        }
    }

    private static bool isUsed() => InputDetector.Current is var devices && devices.Exists() && (devices.GetMouseMoved() || devices.GetAnyUse());
}
