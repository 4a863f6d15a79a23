using System.Collections;
using vantrel.login;
using vantrel.preferences;
using vrk.core.application;
using vrk.core.attribution;

namespace vantrel.start;

/// <summary>Has the installation counted, where this build has a service and a key for that.</summary>
public sealed class InitLaunch : Command
{
    protected override IEnumerator execute()
    {
        if (Prefs.Instance.InstallAttributionKey.Get().Get() is { Length: > 0 } key && Finder.TryFind(out IInstallAttribution? service))
        {
            // It hears of the result whenever that comes, also after a restart of the game.
            ((Component)service).GetComponentForced<AppPersistenceObject>();
            service.Start(key, VRKApplication.identifier);
        }

        yield break;
    }
}
