using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.effects;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow.entities;

/// <summary>An attribute changes. This waits only for other changes of the same thing, and for what has come, gone or moved before.</summary>
[method: MessageCommandConstructor(IsOverride = true)]
public sealed class ModifyAttribute(AttributeModified message) : TemporallyEnforcedCommand(message.EntityID)
{
    public EntityID EntityID => message.EntityID!;

    /// <summary>The attribute's key.</summary>
    public int AttributeName => message.Attribute?.Name ?? 0;

    public bool IsDeathInfo => AttributeName == VantrelAttributes.DeathInfoAttr.Key;

    public override string ToString() => $"ModifyAttribute: {message}";

    protected override void apply()
    {
        // Of one that this program doesn't know there is nothing to be shown.
        if (message.Attribute is { } attribute)
        {
            var match = AnimationMatchData.Find().Entities!;

            if (Finder.TryFind(out AttributeModificationRegistrar? changes))
            {
                changes.AttributeModified(EntityID, attribute, match.Find(EntityID)?.GetAttribute(attribute.Name)?.ObjectValue);
            }

            match.ModifyAttribute(EntityID, attribute);

            // From now on units have what was foreseen of them.
            if (attribute.Name == VantrelAttributes.Phase.Key && attribute.ObjectValue is Phases.PreFightStack)
            {
                forgetProwess(match.Player1.Field);
                forgetProwess(match.Player2.Field);
            }
        }
    }

    private static void forgetProwess(EntityComponent? field)
    {
        foreach (var unit in field?.Children ?? [])
        {
            if (unit.TryGetOne(out CardStatsData? stats) && stats.ProwessAmount > 0)
            {
                stats.UpdateProwess(increment: false, forceClear: true);
            }
        }
    }
}
