namespace vrk.core.ui.space;

public readonly record struct Align2(Align X, Align Y)
{
    public static implicit operator Align2(Serializable authored) => new(authored.X, authored.Y);

    public static implicit operator Serializable(Align2 align) => new() { X = align.X, Y = align.Y };

    /// <summary>The form in which content files hold it.</summary>
    public sealed class Serializable
    {
        [Authored]
        public Align X;

        [Authored]
        public Align Y;
    }
}
