using vrk.core.match.messages;

namespace vrk.core.match.selection.messages;

/// <summary>What choosing entities costs.</summary>
[VrkJsonMessage]
public sealed class CostedSelectionContext
{
    [JsonName("Multiplier")]
    public int Multiplier { get; set; }

    /// <summary>Of each choice.</summary>
    [JsonName("Cost")]
    public int Cost { get; set; }

    /// <summary>What a choice adds: see <see cref="choices.Flavor"/>.</summary>
    [JsonName("Flavor")]
    public string? Flavor { get; set; }

    /// <summary>What the first choice costs, where that is something else.</summary>
    [JsonName("FirstSelectionOverrideCost")]
    public int? FirstSelectionOverrideCost { get; set; }

    [JsonName("SecondaryPrompt")]
    public LocalizableTextVariables? SecondaryPrompt { get; set; }

    [JsonName("EntityData")]
    public SerializedEntity? EntityData { get; set; }

    /// <summary>Whether it comes on top of what the card itself costs.</summary>
    [JsonName("Bonus")]
    public bool Bonus { get; set; }
}
