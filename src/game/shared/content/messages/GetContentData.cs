namespace vantrel.content.messages;

/// <summary>Asks for the content that has changed since the client signed in.</summary>
[VrkJsonMessage]
public sealed class GetContentData
{
    /// <summary>The language of the texts, as the server names it.</summary>
    [JsonName("locale")]
    public string Locale { get; init; } = "";
}
