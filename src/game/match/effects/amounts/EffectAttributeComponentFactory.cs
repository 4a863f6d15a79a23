using vantrel.cards.archetypes;
using vrk.core.attributes;

namespace vantrel.match.effects.amounts;

/// <summary>Turns what the server says of a target into data that views can show.</summary>
public static class EffectAttributeComponentFactory
{
    private static readonly Dictionary<int, Func<BaseAttribute, DataComponent>> constructors = new()
    {
        [VantrelAttributes.DamageAmt.Key] = static attribute => new DamageAmountComponent(attribute),
        [VantrelAttributes.Strength.Key] = static attribute => new StrengthAmountComponent(attribute),
        [VantrelAttributes.Health.Key] = static attribute => new HealthAmountComponent(attribute),
        [VantrelAttributes.GenericCounters.Key] = static attribute => new GenericCountersComponent(attribute),
    };

    /// <returns>Null for what can't be shown, which is an error.</returns>
    public static DataComponent? GetComponent(BaseAttribute attribute)
    {
        if (constructors.TryGetValue(attribute.Name, out var create))
        {
            return create(attribute);
        }

        Log.Error($"No constructor for attribute {attribute} has been defined!");
        return null;
    }
}
