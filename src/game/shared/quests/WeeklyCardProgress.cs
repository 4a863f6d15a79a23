using vrk.core.archetypes;

namespace vantrel.quests;

/// <summary>How far the player has come with the card that they can win this week.</summary>
public sealed class WeeklyCardProgress : NetworkMessageEvent
{
    /// <summary>Whether there is one.</summary>
    [JsonName("active")]
    public bool Active { get; set; }

    /// <summary>In milliseconds since 1970.</summary>
    [JsonName("expiresAt")]
    public long ExpiresAt { get; set; }

    [JsonName("earned")]
    public int Earned { get; set; }

    [JsonName("maxEarn")]
    public long MaxEarn { get; set; }

    /// <summary>Whether what the player does now counts.</summary>
    [JsonName("earnable")]
    public bool Earnable { get; set; }

    [JsonName("name")]
    public string? Name { get; set; }

    [JsonName("description")]
    public string? Description { get; set; }

    /// <summary>The card, or a bundle that names several.</summary>
    [JsonName("archetypeID")]
    public ArchetypeID? ArchetypeID { get; set; }

    public bool IsEarned => Earned >= MaxEarn;

    public string GetLocalizedName() => textOf(Name);

    public string GetLocalizedDescription() => textOf(Description);

    private static string textOf(string? key) => L.LT((key ?? "").Trim('$'));
}
