namespace vrk.core.ids;

/// <summary>Names what is to happen once the player does something in a guided match.</summary>
public sealed class ClientEventResponseID : TypedID
{
    public ClientEventResponseID(string id)
        : base(id)
    {
    }

    public ClientEventResponseID(Guid id)
        : base(id)
    {
    }

    public static ClientEventResponseID CreateID(string id) => new(id);
}
