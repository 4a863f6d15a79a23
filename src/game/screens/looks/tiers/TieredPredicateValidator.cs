using vrk.core.account;
using vrk.core.attributes;
using vrk.core.time;

namespace vantrel.looks.tiers;

/// <summary>What the value of an account's attribute has to be.</summary>
public abstract class TieredPredicateValidator
{
    /// <summary>One of "==", "!=", "&gt;", "&lt;", "&gt;=" and "&lt;=", between the account's value and this one's. Anything else never holds.</summary>
    [JsonName("operation")]
    public string? Operation { get; set; }

    /// <summary>Whether the player's account has it now.</summary>
    /// <param name="attributeName">The attribute's key.</param>
    public abstract bool Holds(int attributeName);

    /// <summary>Nothing once the session is lost, though what shows the tiers is still there.</summary>
    protected static V? valueOf<V>(int attributeName) =>
        AccountProvider.Find() is { Initialized: true, Account: var account } ? account.GetAttribute(new AttributeDefinition<V>(attributeName)).Value : default;

    protected bool compare<T>(T actual, T required)
        where T : IComparable<T> => (Operation, actual.CompareTo(required)) switch
    {
        ("==", 0) or (">" or ">=" or "!=", > 0) or ("<" or "<=" or "!=", < 0) or (">=" or "<=", 0) => true,
        _ => false,
    };
}

/// <summary>For attributes that count by keys. What they don't count is 0.</summary>
public sealed class IntDictionaryTieredPredicate : TieredPredicateValidator
{
    [JsonName("key")]
    public int Key { get; set; }

    [JsonName("value")]
    public int Value { get; set; }

    /// <summary>How far the account has counted.</summary>
    public int CountFor(int attributeName) => valueOf<Dictionary<int, int>>(attributeName)?.GetValueOrDefault(Key) ?? 0;

    public override bool Holds(int attributeName) => valueOf<Dictionary<int, int>>(attributeName) is not null && compare(CountFor(attributeName), Value);
}

/// <summary>For moments.</summary>
public sealed class ZarnTimeTieredPredicate : TieredPredicateValidator
{
    [JsonName("value")]
    public ZarnTime Value { get; set; }

    public override bool Holds(int attributeName) => valueOf<ZarnTime?>(attributeName) is { } moment && compare(moment, Value);
}
