namespace vrk.core.ui.space;

public readonly record struct Direction2(Direction X, Direction Y)
{
    public static implicit operator Direction2(Serializable authored) => new(authored.X, authored.Y);

    public static implicit operator Serializable(Direction2 direction) => new() { X = direction.X, Y = direction.Y };

    /// <summary>The form in which content files hold it.</summary>
    public sealed class Serializable
    {
        [Authored]
        public Direction X;

        [Authored]
        public Direction Y;
    }
}
