namespace vantrel.campaigns.nodes;

/// <summary>What is heard of something when the player chooses it.</summary>
/// <param name="audioItemID">The sound's name.</param>
public sealed class AudioItemData(string audioItemID) : DataComponent
{
    public string AudioItemID => audioItemID;
}
