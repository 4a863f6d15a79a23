using vrk.core.decks.tracker;

namespace vrk.core.streaming;

/// <summary>What a game says of itself to those who watch its players stream.</summary>
public interface ITwitchProviderConfig
{
    /// <summary>The player's account there; null if none is linked.</summary>
    string? TwitchID { get; }

    string? TwitchUsername { get; }

    bool SyncedWithTwitch { get; }

    /// <summary>Whether the player wants viewers to see more than the picture.</summary>
    bool BroadcastingEnabled { get; set; }

    bool CurrentlyBroadcasting { get; }

    /// <summary>By how much the stream is late, in seconds.</summary>
    int ClientStreamDelay { get; set; }

    DeckDisplayMode DeckDisplayMode { get; set; }

    /// <summary>Changes are gathered for so long before they are sent, in seconds.</summary>
    float DelayAfterDirty { get; }

    IReadOnlyDictionary<string, string> AdditionalHeaderData { get; }

    string TwitchServiceEndpoint { get; }

    bool DebugEnabled { get; }

    IReadOnlyDictionary<string, TwitchPileDefinition> PileNameConversions { get; }

    /// <param name="mode">Takes the place of the player's choice; null for that.</param>
    void SetDeckDisplayModeOverride(DeckDisplayMode? mode);

    /// <summary>Sends what viewers see.</summary>
    Command GetTransmissionCommand(object snapshot);

    /// <summary>Leads the player to where they link their accounts.</summary>
    void LinkWithTwitch();

    bool IsFeatureAvailable(string feature);

    DeckDisplayMode GetDisplayModeForPile(string pile);
}
