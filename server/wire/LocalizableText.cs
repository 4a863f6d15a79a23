namespace vantrel.server.wire;

/// <summary>A text that the client shows in the player's language, by its key. Where there is none, the key itself shows.</summary>
internal sealed record LocalizableText(string ID)
{
    public static implicit operator LocalizableText(string id) => new(id);
}
