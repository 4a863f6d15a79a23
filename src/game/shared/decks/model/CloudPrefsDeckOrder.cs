using vrk.core.decks;
using vrk.core.settings.cloudPrefs;

namespace vantrel.decks.model;

/// <summary>The order in which the player keeps the decks.</summary>
public sealed class CloudPrefsDeckOrder : Component, ICloudPrefData
{
    /// <summary>The first deck first. Whoever changes the list marks it as dirty.</summary>
    public List<DeckID> DeckIDs { get; } = [];

    public bool CloudDataIsDirty { get; set; }

    public string CloudDataName => "DeckOrder";

    public void SetLocalData(IEnumerable<DeckComponent> decks)
    {
        DeckID[] ordered = [.. decks.Select(static deck => deck.DeckID)];
        DeckIDs.Clear();
        DeckIDs.AddRange(ordered);
        CloudDataIsDirty = true;
    }

    /// <summary>One text, in which a comma follows each deck.</summary>
    public string SerializeCloudData() => JSON.ToJSON(DeckIDs.Count == 0 ? null : string.Concat(DeckIDs.Select(static id => $"{id},")));

    public void DeserializeCloudData(string text)
    {
        DeckIDs.Clear();
        var ids = CloudDataText.Read<string>(text) ?? "";
        DeckIDs.AddRange([.. ids.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static id => new DeckID(id))]);
    }

    public void InitializeCloudDataFromLegacyData()
    {
    }
}
