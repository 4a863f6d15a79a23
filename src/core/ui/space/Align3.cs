namespace vrk.core.ui.space;

public readonly record struct Align3(Align X, Align Y, Align Z)
{
    public static implicit operator Align3(Serializable authored) => new(authored.X, authored.Y, authored.Z);

    public static implicit operator Serializable(Align3 align) => new() { X = align.X, Y = align.Y, Z = align.Z };

    /// <inheritdoc cref="Align2.Serializable"/>
    public sealed class Serializable
    {
        [Authored]
        public Align X;

        [Authored]
        public Align Y;

        [Authored]
        public Align Z;
    }
}
