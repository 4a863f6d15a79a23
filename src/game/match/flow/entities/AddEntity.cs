using vantrel.match.state;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow.entities;

/// <summary>There is something of which nothing else is known yet.</summary>
[method: MessageCommandConstructor(IsOverride = true)]
public sealed class AddEntity(EntityAdded message) : EntityCommand
{
    public override string ToString() => $"AddEntity: {message}";

    protected override void apply(VantrelEntities match) =>
        match.Add(message.EntityID!, message.OwningPlayerID, message.ParentEntityID);
}
