using System.Collections;
using vrk.core.serverData;

namespace vantrel.content;

/// <summary>Tells whoever keeps some definitions what has changed, once they are loaded.</summary>
/// <typeparam name="T">Who keeps them. A service of the scene.</typeparam>
/// <param name="changes">What is gone, new and different, in this order. Null where the server said nothing.</param>
public abstract class UpdateDefinitionsCommand<T>(params VRKEvent?[] changes) : Command
    where T : class, IAsyncData
{
    protected sealed override IEnumerator execute()
    {
        var definitions = Finder.FindOrThrow<T>();

        while (!definitions.Initialized)
        {
            yield return null;
        }

        var session = Finder.FindOrThrow<SessionProvider>();

        foreach (var change in changes)
        {
            if (change is not null)
            {
                session.DispatchOfflineMessage(change, sanitize: false);
            }
        }
    }
}
