using vrk.core.input.modules;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.navigation;

/// <summary>Has the emitter or the clips beside it pause once the player does nothing any more, so that a screen which nobody uses costs nothing.</summary>
public sealed class MoveWhilePlayerIsThere : Component
{
    /// <summary>In seconds.</summary>
    [Authored]
    private float patience = 3.5f;

    private ParticleEmitter? emitter;
    private TimedComponent? clips;
    private double lastUse;

    protected override void OnCreated()
    {
        emitter = Object.GetComponent<ParticleEmitter>();
        var player = Object.GetComponent<ClipPlayer>();
        clips = player.Exists() ? player : Object.GetComponent<Animator>();
    }

    protected override void OnEnabled() => lastUse = Time.Unscaled;

    protected override void OnFrame()
    {
        if (isUsed())
        {
            lastUse = Time.Unscaled;
        }

        var isThere = Time.Unscaled < lastUse + patience;

        if (clips.Exists())
        {
            clips.Enabled = isThere;
        }

        if (emitter.Exists() && emitter.IsEmitting != isThere)
        {
            setEmitting(emitter, isThere);
        }
    }

    /// <summary>What flies already comes to its end.</summary>
    private static void setEmitting(ParticleEmitter emitter, bool isOn)
    {
        if (isOn)
        {
            emitter.Play();
        }
        else
        {
            emitter.Stop();
        }
    }

    private static bool isUsed() => InputDetector.Current is var devices && devices.Exists() && (devices.GetMouseMoved() || devices.GetAnyUse());
}
