/*
 * Wraps the GUID of a message of the day; comparison and text form come from TypedID.
 */
namespace vrk.core.ids;

/// <summary>Names a message of the day.</summary>
public sealed class MessageOfTheDayID : TypedID
{
    public MessageOfTheDayID(string id)
        : base(id)
    {
    }

    public MessageOfTheDayID(Guid id)
        : base(id)
    {
    }

    public static MessageOfTheDayID CreateID(string id) => new(id);
}
