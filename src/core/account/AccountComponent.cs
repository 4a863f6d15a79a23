using vrk.core.attributes;

namespace vrk.core.account;

/// <summary>
/// The player's account. Its attributes belong to the game server, which keeps them up to date. The version steps with every
/// message about them, whether it changes anything or not.
/// </summary>
public sealed class AccountComponent(AccountID accountID, MutableAttributes attributes, string username) : AttributeDataComponent, IVersionedModel
{
    private readonly MutableAttributes attributes = attributes;

    public AccountComponent(SerializableAccount account)
        : this(account.AccountID ?? throw new ArgumentException("An account needs an identifier."), new MutableAttributes(account.Attributes), account.Username)
    {
    }

    public AccountID AccountID { get; } = accountID;

    public string Username { get; private set; } = username;

    public ulong Version { get; private set; } = 1;

    public static implicit operator ReadOnlyAttributes?(AccountComponent? account) => account?.attributes;

    public override BaseAttribute GetAttribute(int key) => attributes.GetAttribute(key);

    public override Attribute<V> GetAttribute<V>(AttributeDefinition<V> definition) => attributes.GetAttribute(definition);

    public override IEnumerator<BaseAttribute> GetEnumerator() => attributes.GetEnumerator();

    public void UpdateWith(IEnumerable<BaseAttribute?> changes)
    {
        attributes.UpdateWith(changes);
        Version++;
    }

    public void Remove(AttributeDefinition definition) => Remove(definition.Key);

    public void Remove(int key)
    {
        attributes.ClearAttribute(key);
        Version++;
    }

    public void UpdateUsername(string newName)
    {
        if (newName != Username)
        {
            Username = newName;
            Version++;
        }
    }

    /// <summary>Another component over the same attributes.</summary>
    public override AccountComponent Clone() => new(AccountID, attributes, Username);
}
