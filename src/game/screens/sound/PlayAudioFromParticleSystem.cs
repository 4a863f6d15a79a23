using vrk.engine.animation;

namespace vantrel.sound;

/// <summary>Plays a sound when the particles on its object begin to come. Where they come again and again, so does the sound.</summary>
public sealed class PlayAudioFromParticleSystem : AudioBehaviour
{
    [Authored]
    public string SoundName = "";

    [Authored]
    public bool LoopAudioIfParticlesLoop = true;

    private ParticleEmitter emitter = null!;
    private bool wasEmitting;
    private bool hadParticles;

    protected override void OnCreated() => emitter = this.GetComponentOrThrow<ParticleEmitter>();

    protected override void OnLateFrame()
    {
        var hasParticles = emitter.Particles.Length > 0;
        var isLoop = LoopAudioIfParticlesLoop && emitter.Loops;

        if (isLoop ? emitter.IsEmitting && hasParticles && !hadParticles : emitter.IsEmitting && !wasEmitting)
        {
            playOrStop(SoundName, play: true);
        }

        (wasEmitting, hadParticles) = (emitter.IsEmitting, hasParticles);
    }
}
