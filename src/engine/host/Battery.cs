namespace vrk.engine.host;

/// <param name="Level">From 0 to 1. 1 on a machine that has no battery.</param>
/// <param name="IsCharging">Also true while it is full or when there is none: power comes from the wall.</param>
/// <param name="IsPresent">Whether the machine has one at all.</param>
public sealed record Battery(float Level, bool IsCharging, bool IsPresent = true)
{
    public static Battery None { get; } = new(1, IsCharging: true, IsPresent: false);
}
