namespace vantrel.match.messages;

/// <summary>What is seen of an ability, by the names of the effects; nothing where the name is empty.</summary>
public sealed class AbilityStackEffects
{
    /// <summary>At who uses it, as it goes onto the stack.</summary>
    [JsonName("sourceEffect")]
    public string CastEffect { get; set; } = "";

    /// <summary>Flies to the target and waits there.</summary>
    [JsonName("projection")]
    public string ProjectileEffect { get; set; } = "";

    /// <summary>At the target, when the ability happens.</summary>
    [JsonName("resolution")]
    public string ResolveEffect { get; set; } = "";
}
