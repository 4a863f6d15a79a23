using System.Collections;
using vrk.core.settings.cloudPrefs;

namespace vantrel.collection;

/// <summary>Remembers with the player's account which cards they have looked at.</summary>
public interface ICollectionViewState : ICloudPrefData
{
    /// <summary>Takes over what older versions of the game kept on this device.</summary>
    IEnumerator InitializeFromLegacyData();
}
