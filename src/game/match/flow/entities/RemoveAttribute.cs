using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match.commands;

namespace vantrel.match.flow.entities;

/// <summary>Something no longer has an attribute.</summary>
[method: MessageCommandConstructor]
public sealed class RemoveAttribute(AttributeRemoved message) : EntityCommand
{
    protected override void apply(VantrelEntities match)
    {
        if (message.AttributeName is { } attribute)
        {
            match.RemoveAttribute(message.EntityID!, attribute);
        }
    }
}
