/*
 * Components that fail for FaultTests: Moody refuses any Temper, Broken throws in its constructor.
 */
namespace vrk.engine.tests.content;

public sealed class Moody : Component
{
    [Authored]
    public int Temper
    {
        get => 0;
        set => throw new ArgumentException("too low");
    }
}

public sealed class Broken : Component
{
    public Broken() => throw new InvalidOperationException("never");
}
