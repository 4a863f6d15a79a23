namespace vrk.core.collection;

/// <summary>Something that the server grants. Subclasses tell what.</summary>
[TypeHinting("name")]
public class RewardDefinition
{
    /// <summary>The server's own label of the reward.</summary>
    [JsonName("rewardType")]
    public string? RewardType { get; set; }

    [JsonName("rewardAmount")]
    public int RewardAmount { get; set; }

    /// <summary>Comma-separated tags for its presentation.</summary>
    [JsonName("flavor")]
    public string? Flavor { get; set; }

    public override string ToString() =>
        $"[RewardDefinition] Type {GetType().Name}, RewardType {RewardType}, Amount {RewardAmount}, Flavor {Flavor}";
}
