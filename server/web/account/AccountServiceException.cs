using System.Text.Json.Serialization;

namespace vantrel.server.web.account;

/// <summary>The account service refuses a request, with a text or an error record as its answer.</summary>
internal sealed class AccountServiceException(int status, object body) : Exception(body.ToString())
{
    public int Status => status;

    public object Body => body;
}

/// <param name="Text">For the player, when there is no text under the key.</param>
/// <param name="Url">Where the player finds out more.</param>
internal sealed record AccountServiceError(
    [property: JsonPropertyName("error")] int Code,
    [property: JsonPropertyName("txt")] string Text,
    [property: JsonPropertyName("loc")] string Key,
    string? Url = null);
