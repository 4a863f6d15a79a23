using System.Collections;
using vrk.core.settings.cloudPrefs;

namespace vantrel.collection;

/// <summary>Remembers which cards the player has looked at.</summary>
public abstract class LocalCollectionViewProvider : Component, ICloudPrefData
{
    public abstract bool CloudDataIsDirty { get; set; }

    public string CloudDataName => "LocalCollectionViewState";

    /// <summary>Takes over what older versions of the game kept on this device.</summary>
    public abstract IEnumerator InitializeFromLegacyData();

    public abstract string SerializeCloudData();

    public abstract void DeserializeCloudData(string text);

    public abstract void InitializeCloudDataFromLegacyData();
}
