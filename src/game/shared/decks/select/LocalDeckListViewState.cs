using System.Collections;
using vrk.core.settings.cloudPrefs;

namespace vantrel.decks.select;

/// <summary>Remembers which decks the player has not looked at yet.</summary>
public abstract class LocalDeckListViewState : Component, ICloudPrefData
{
    public abstract bool CloudDataIsDirty { get; set; }

    public string CloudDataName => "LocalDeckListViewState";

    /// <summary>Takes over what older versions of the game kept on this device.</summary>
    public abstract IEnumerator InitializeFromLegacyData();

    public abstract string SerializeCloudData();

    public abstract void DeserializeCloudData(string text);

    public abstract void InitializeCloudDataFromLegacyData();
}
