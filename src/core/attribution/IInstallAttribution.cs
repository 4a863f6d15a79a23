namespace vrk.core.attribution;

/// <summary>A service that counts where installations of the game come from. A build that has one names its key, too.</summary>
public interface IInstallAttribution
{
    /// <summary>Begins to count.</summary>
    /// <param name="key">With which the service knows the game's makers.</param>
    /// <param name="application">The game's identifier.</param>
    void Start(string key, string application);
}
