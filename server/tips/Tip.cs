using System.Text.Json;
using System.Text.Json.Serialization;
using vantrel.server.wire;

namespace vantrel.server.tips;

/// <summary>As clients read it: its parts are JSON texts of their own.</summary>
internal sealed class Tip(Guid id, string name, TipEvent awaited, TipContent content)
{
    public Guid Id => id;

    public string Name => name;

    [JsonPropertyName("eventJSON")]
    public string Event { get; } = JsonSerializer.Serialize(awaited, Json.Options);

    [JsonPropertyName("dataJSON")]
    public string Data { get; } = JsonSerializer.Serialize(content, Json.Options);

    public string[] Flavors { get; init; } = [];
}

internal sealed record TipEvent(string Name)
{
    /// <summary>A <see cref="TipEventData"/>, again as a JSON text. None for a tip that is for everything of its kind.</summary>
    public string? Data { get; init; }
}

/// <param name="Predicates">One of them is enough.</param>
/// <param name="SceneQualifiers">Where it comes.</param>
internal sealed record TipEventData(TipPredicate[] Predicates, TipPlace[]? SceneQualifiers)
{
    public string Write() => JsonSerializer.Serialize(this, Json.Options);
}

internal sealed record TipPredicate(TipMask AttributeMask, string MaskOperator);

internal sealed record TipMask(int Key, object[] Values);

internal sealed record TipPlace(string Scene, string Condition, string[] Values);

internal sealed record TipContent(string Title, string Body, string Category)
{
    public bool Dismissable { get; init; }
}
