using System.Collections;
using vantrel.match.messages;
using vrk.core.match.commands;

namespace vantrel.match.sequences.moves;

/// <summary>Says who makes a card. There is nothing to see of it but the card.</summary>
[method: MessageCommandConstructor]
public sealed class CreateEffectCommand(CreateEffect message) : Command
{
    public CreateEffect Create => message;

    protected override IEnumerator execute() => Array.Empty<object>().GetEnumerator();
}
