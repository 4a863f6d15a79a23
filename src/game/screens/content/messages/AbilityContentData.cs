/*
 * Carries ability changes as three lists by JSON name, any of which may be null, and passes itself
 * whole to the command that makes a separate message of each list.
 */
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.content.messages;

/// <summary>Abilities of cards.</summary>
public sealed class AbilityContentData : ContentData
{
    [JsonName("added")]
    public List<Tuple<AbilityID, BaseAttribute[]>>? AddedAbilities { get; init; }

    [JsonName("deleted")]
    public AbilityID[]? DeletedAbilities { get; init; }

    [JsonName("updated")]
    public List<Tuple<AbilityID, BaseAttribute[]>>? UpdatedAbilities { get; init; }

    public override Command CreateUpdate() => new UpdateAbilitiesCommand(this);
}
