using vrk.core.switchboard;

namespace vantrel.content;

/// <summary>Knows which versions of its data the game server has.</summary>
public sealed class ServerDataVersionProvider : Component
{
    private bool hasKnown;

    /// <param name="version">Such as "1_52".</param>
    public bool HasServerDataVersion(string version)
    {
        if (Finder.TryFind(out FeatureSwitchboard? switchboard) && switchboard.Initialized)
        {
            hasKnown = true;
            return switchboard.GetStatus($"serverdataversion{version}");
        }

        // Screens still ask when their session is lost.
        if (!hasKnown)
        {
            Log.Error($"{nameof(ServerDataVersionProvider)} cannot be used before the feature switchboard is initialized.", this);
        }

        return false;
    }
}
