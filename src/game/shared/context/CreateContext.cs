using System.Collections;

namespace vantrel.context;

/// <summary>Creates an empty context object as a step of a chain.</summary>
public sealed class CreateContext(string contextName) : Command
{
    protected override IEnumerator execute()
    {
        ContextObjectUtil.CreateContextObject(contextName);
        yield break;
    }
}

/// <summary>Cleans a context object up as a step of a chain. A missing one is worth a warning.</summary>
public sealed class EndContext(string contextName) : Command
{
    protected override IEnumerator execute()
    {
        ContextObjectUtil.CleanupContextObject(contextName, warnIfMissing: true);
        yield break;
    }
}
