namespace vrk.core.settings.cloudPrefs;

/// <summary>One named piece of what the client keeps with the player's account, so that it is there on every device.</summary>
public interface ICloudPrefData
{
    /// <summary>Whether it has changed since it was last sent. Reading a text does not change it.</summary>
    bool CloudDataIsDirty { get; set; }

    /// <summary>No two pieces share a name.</summary>
    string CloudDataName { get; }

    /// <returns>JSON.</returns>
    string SerializeCloudData();

    /// <summary>Replaces the content. A text that it cannot read is an error.</summary>
    void DeserializeCloudData(string text);

    /// <summary>The account has nothing of this name yet. Here is the moment to take over what older versions kept on the device.</summary>
    void InitializeCloudDataFromLegacyData();
}
