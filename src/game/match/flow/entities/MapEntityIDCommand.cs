/*
 * Passes the old and the new id of a MapEntityID message to the shown entities, so that later
 * commands find the entity under the new id.
 */
using vantrel.match.state;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.flow.entities;

/// <summary>Something is called otherwise from now on.</summary>
[method: MessageCommandConstructor]
public sealed class MapEntityIDCommand(MapEntityID message) : EntityCommand
{
    public override string ToString() => $"MapEntityIDCommand: {message}";

    protected override void apply(VantrelEntities match) =>
        match.MapEntityID(message.OldID!, message.NewID!);
}
