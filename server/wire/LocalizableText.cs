namespace vantrel.server.wire;

/// <summary>A text that the client shows in the player's language, by its key. Where there is none, the key itself shows.</summary>
/// <param name="TextVars">What stands in it for its tokens, for the messages whose texts have some.</param>
internal sealed record LocalizableText(string ID, TextVariables? TextVars = null)
{
    public static implicit operator LocalizableText(string id) => new(id);

    /// <summary>A text with a number in the place of its token.</summary>
    public static LocalizableText With(string id, string token, int number) => new(id, new TextVariables(new() { [token] = number }));
}

/// <param name="VarMap">Words that are used as they are.</param>
internal sealed record TextVariables(Dictionary<string, int>? NumberMap = null, Dictionary<string, string>? VarMap = null);
