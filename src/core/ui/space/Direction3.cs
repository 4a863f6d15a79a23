namespace vrk.core.ui.space;

public readonly record struct Direction3(Direction X, Direction Y, Direction Z)
{
    public static implicit operator Direction3(Serializable authored) => new(authored.X, authored.Y, authored.Z);

    public static implicit operator Serializable(Direction3 direction) =>
        new() { X = direction.X, Y = direction.Y, Z = direction.Z };

    /// <inheritdoc cref="Direction2.Serializable"/>
    public sealed class Serializable
    {
        [Authored]
        public Direction X;

        [Authored]
        public Direction Y;

        [Authored]
        public Direction Z;
    }
}
