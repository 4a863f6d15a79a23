namespace vrk.engine.tests.content
{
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
}

namespace vrk.engine.tests.content.one
{
    public sealed class Twin : Component;
}

namespace vrk.engine.tests.content.two
{
    public sealed class Twin : Component;
}
