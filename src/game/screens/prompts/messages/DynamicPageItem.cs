namespace vantrel.prompts.messages;

public sealed class DynamicPageItem
{
    /// <summary>What it says, by the names of the places where that stands.</summary>
    [JsonName("labels")]
    public Dictionary<string, TextBundle> Labels { get; init; } = [];
}
