using System.Collections;
using vrk.core.errors;
using vrk.core.networking;

namespace vrk.platform.registration;

/// <summary>Asks the account service for an account.</summary>
/// <param name="url">The whole address that makes such accounts.</param>
public abstract class RegistrationCommand(string url) : Command, IFailable
{
    private WebResponseData? response;

    /// <summary>The answer, once the command has completed.</summary>
    public WebResponseData Response => response ?? throw new InvalidOperationException("Command not completed");

    /// <summary>What the service says when it refuses; null if it says nothing that can be read.</summary>
    public RegistrationResponseError? ErrorDetails { get; private set; }

    /// <summary>Success, the HTTP status of a refusal, or −1 without an answer.</summary>
    public ErrorInfo Status => Response.Success ? ErrorInfo.NONE : Response.Code != 0 ? Response.Code : CoreErrors.UNEXPECTED_EXCEPTION;

    protected override IEnumerator execute()
    {
        var request = new SubmitWWWPostingJSON($"{url}?format=json", makeBody());

        foreach (var step in request)
        {
            yield return step;
        }

        response = request.Response;

        if (Response.Success)
        {
            take(Response.Text ?? "");
        }
        else if (Response is { HasHttpError: true, Text: { } text })
        {
            ErrorDetails = BarredAccounts.KeyOf(text) is { } key ? new RegistrationResponseError { Text = text, LocKey = key }
                : JSON.TryDeserialize(text, out RegistrationResponseError? details) ? details
                : null;
        }
    }

    protected abstract object makeBody();

    /// <summary>Takes over what the service answers when it has made the account.</summary>
    protected virtual void take(string answer)
    {
    }
}
