using vrk.core.ids;

namespace vantrel.match.messages;

/// <summary>Names an entry on the match's effect stack.</summary>
public sealed class StackID : TypedID
{
    public StackID(string id)
        : base(id)
    {
    }

    public StackID(Guid id)
        : base(id)
    {
    }

    public static StackID CreateID(string id) => new(id);
}
