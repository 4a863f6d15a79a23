using System.Collections;
using vantrel.match.sequences.replay;
using vrk.core.match.selection;

namespace vantrel.match.flow;

/// <summary>The server wants no answer any more. Whoever looks back sees at once how things are now.</summary>
public sealed class VantrelSelectionEndOffer : SelectionEndOffer
{
    protected override IEnumerator execute()
    {
        if (Finder.TryFind(out ReplayState? replay))
        {
            replay.Cancel();
        }

        return base.execute();
    }
}
