namespace vrk.engine.sound;

/// <summary>
/// A volume on its way from one value to another. Two sounds that fade into each other over the same time keep their
/// common loudness.
/// </summary>
internal struct Fade(float volume)
{
    private readonly float from = volume;
    private readonly float to = volume;
    private readonly float step;
    private float way = 1;

    private Fade(float from, float to, float frames)
        : this(to)
    {
        this.from = from;
        step = 1 / Math.Max(frames, 1);
        way = 0;
    }

    public float Volume { get; private set; } = volume;

    public readonly bool IsDone => way >= 1;

    public readonly Fade To(float target, float seconds) => new(Volume, target, seconds * ISoundSource.FrameRate) { Volume = Volume };

    public void Advance(int frames)
    {
        if (way < 1)
        {
            way = Math.Min(way + (step * frames), 1);
            var (sin, cos) = MathF.SinCos(way * MathF.PI / 2);
            Volume = way >= 1 ? to : to > from ? from + ((to - from) * sin) : to + ((from - to) * cos);
        }
    }
}
