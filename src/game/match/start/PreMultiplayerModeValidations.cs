using System.Collections;
using vrk.core.errors;

namespace vantrel.match.start;

/// <summary>The first step of every entry into runs and tournaments. It can refuse the player, but has no reason to yet.</summary>
public sealed class PreMultiplayerModeValidations : Command, IFailable
{
    public ErrorInfo Status => ErrorInfo.NONE;

    protected override IEnumerator execute()
    {
        yield break;
    }
}
