/*
 * Gives notifications an ID type of their own, made from a string or Guid.
 */
using vrk.core.ids;

namespace vrk.core.notifications;

public sealed class NotificationID : TypedID
{
    public NotificationID(string id)
        : base(id)
    {
    }

    public NotificationID(Guid id)
        : base(id)
    {
    }

    public static NotificationID CreateID(string id) => new(id);
}
