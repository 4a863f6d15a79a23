namespace vrk.engine.animation;

/// <summary>What one clip does to one target.</summary>
internal abstract class Channel(Target target, int parts)
{
    public Target Target => target;

    /// <summary>The parts of the target that the clip writes.</summary>
    public int Parts => parts;

    /// <summary>Works out the value at a time of the clip.</summary>
    public abstract void MoveTo(float time);

    /// <summary>Writes that value, or one between it and where the fade started.</summary>
    public abstract void Write(float fade);
}
