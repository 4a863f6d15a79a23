using System.Collections;

namespace vantrel.context;

/// <summary>Creates an empty context object as a step of a chain.</summary>
public class CreateContext(string contextName) : Command
{
    protected override IEnumerator execute()
    {
        ContextObjectUtil.CreateContextObject(contextName);
        yield break;
    }
}
