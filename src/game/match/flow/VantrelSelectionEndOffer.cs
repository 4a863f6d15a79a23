using System.Collections;
using vrk.core.match.selection;

namespace vantrel.match.flow;

/// <summary>The server wants no answer any more.</summary>
public sealed class VantrelSelectionEndOffer : Command
{
    protected override IEnumerator execute()
    {
        Selection.Get().EndOffer();
        yield break;
    }
}
