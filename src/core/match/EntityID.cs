using vrk.core.ids;

namespace vrk.core.match;

/// <summary>Names anything in a match: a player, a pile, a card, an ability.</summary>
public sealed class EntityID : TypedID
{
    public EntityID(string id)
        : base(id)
    {
    }

    public EntityID(Guid id)
        : base(id)
    {
    }

    public static EntityID CreateID(string id) => new(id);

    /// <summary>For something that only this client knows. Nobody need be kept from guessing it, so chance may be cheap.</summary>
    public static EntityID MakeUp()
    {
        Span<byte> id = stackalloc byte[16];
        Random.Shared.NextBytes(id);
        return new EntityID(new Guid(id));
    }
}
