using vrk.core.ids;

namespace vrk.core.timers;

/// <summary>Names a clock that the server runs.</summary>
public sealed class TimerID : TypedID
{
    public TimerID(string id)
        : base(id)
    {
    }

    public TimerID(Guid id)
        : base(id)
    {
    }

    public static TimerID CreateID(string id) => new(id);
}
