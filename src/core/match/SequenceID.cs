using vrk.core.ids;

namespace vrk.core.match;

/// <summary>Names messages that are shown as one thing. Those that stand alone have an empty one.</summary>
public sealed class SequenceID : TypedID
{
    public SequenceID(string id)
        : base(id)
    {
    }

    public SequenceID(Guid id)
        : base(id)
    {
    }

    public static SequenceID CreateID(string id) => new(id);
}
