using System.Collections;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.platform;

/// <summary>Has the account service invite somebody to the game by e-mail.</summary>
/// <param name="platformAccountURI">The address of the service.</param>
/// <param name="client">As what it knows the game.</param>
/// <param name="to">The e-mail address.</param>
/// <param name="message">What the player writes.</param>
/// <param name="locale">The language of the rest.</param>
public sealed class SendInvitationEmail(string platformAccountURI, string client, string to, string message, string locale) : Command, IFailable
{
    public ErrorInfo Status { get; private set; } = -1;

    protected override IEnumerator execute()
    {
        var request = new SubmitWWWPostingJSON(
            $"{platformAccountURI}/account/v1/{client}/sendInvitationEmail", new Body(PlatformProvider.Token, to, message, locale));
        yield return request;
        Status = request.Response is { HasHttpError: true } refusal
            ? new ErrorInfo { Code = refusal.Code, Exception = new HttpRequestException(refusal.Text) }
            : request.Status;
    }

    private sealed class Body(PlatformToken? from, string to, string message, string locale)
    {
        [JsonName("from")]
        public PlatformToken? From => from;

        [JsonName("to")]
        public string To => to;

        [JsonName("message")]
        public string Message => message;

        [JsonName("locale")]
        public string Locale => locale;
    }
}
