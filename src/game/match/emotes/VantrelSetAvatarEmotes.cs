namespace vantrel.match.emotes;

/// <summary>Changes what the player says from which place. The answer is the changed account, or <see cref="VantrelFailedToSetEmotes"/>.</summary>
/// <param name="emotes">The keys of the texts, by the keys of the places.</param>
[VrkJsonMessage]
public sealed class VantrelSetAvatarEmotes(Dictionary<string, string> emotes)
{
    [JsonName("emotes")]
    public Dictionary<string, string> Emotes => emotes;
}
