using vrk.engine.sound;

namespace vrk.engine.tests.sound;

/// <summary>A clip that is nothing but a level, so that what the mixer does to it can be read off the samples.</summary>
public sealed class LevelClip(float level = 0.5f, float seconds = 2) : SoundClip
{
    public override long Frames { get; } = (long)(seconds * ISoundSource.FrameRate);

    public override SoundStream Open() => new Recording(Enumerable.Repeat(new Vector2(level), (int)Frames).ToArray());
}
