using System.Collections;

namespace vantrel.context;

/// <summary>Cleans a context object up as a step of a chain. A missing one is worth a warning.</summary>
public class EndContext(string contextName) : Command
{
    protected override IEnumerator execute()
    {
        ContextObjectUtil.CleanupContextObject(contextName, warnIfMissing: true);
        yield break;
    }
}
