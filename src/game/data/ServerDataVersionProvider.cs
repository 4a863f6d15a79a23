using vrk.core;
using vrk.core.switchboard;

namespace vantrel.data;

/// <summary>Knows which versions of its data the game server has.</summary>
public sealed class ServerDataVersionProvider : Component
{
    /// <param name="version">Such as "1_52".</param>
    public bool HasServerDataVersion(string version) =>
        Finder.FindOrThrow<FeatureSwitchboard>().GetStatus($"serverdataversion{version}");
}
