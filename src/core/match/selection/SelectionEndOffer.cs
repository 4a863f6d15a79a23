using System.Collections;

namespace vrk.core.match.selection;

/// <summary>The server wants no answer any more.</summary>
public class SelectionEndOffer : Command
{
    protected override IEnumerator execute()
    {
        Selection.Get().EndOffer();
        yield break;
    }
}
