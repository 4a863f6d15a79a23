namespace vrk.core.attribution;

/// <summary>A service that counts where installations of the game come from. A build that has one names its key, too.</summary>
public interface IInstallAttribution
{
    /// <summary>Begins to count.</summary>
    /// <param name="key">With which the service knows the game's makers.</param>
    /// <param name="application">The game's identifier.</param>
    void Start(string key, string application);

    /// <summary>Something has happened that tells how much an installation is worth.</summary>
    void Send(string name, IReadOnlyDictionary<string, string> values);
}
