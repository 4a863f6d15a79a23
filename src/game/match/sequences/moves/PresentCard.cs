using System.Collections;
using vantrel.match.messages;
using vrk.core.match.commands;

namespace vantrel.match.sequences.moves;

/// <summary>Leaves a trace of a request that nobody fulfils. The match goes on.</summary>
[method: MessageCommandConstructor]
public sealed class PresentCard(PresentationEffect message) : Command
{
    public override string ToString() => $"PresentCard: {message.EntityID}";

    protected override IEnumerator execute()
    {
        Log.Error("Unsupported PresentCard message.");
        yield break;
    }
}
