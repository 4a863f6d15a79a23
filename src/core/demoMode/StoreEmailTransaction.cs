using System.Collections;
using vrk.core.zarnServer;

namespace vrk.core.demoMode;

/// <summary>Has the game server keep the e-mail address of somebody who tries the game.</summary>
public sealed class StoreEmailTransaction(string email) : Command
{
    public bool Success { get; private set; }

    /// <summary>Why it isn't kept; empty without an answer.</summary>
    public string ErrorMessage { get; private set; } = "";

    protected override IEnumerator execute()
    {
        var request = new WriteToSessionAndAwaitResponse<StoreEmailSuccess, StoreEmailError>(SessionProvider.Find(), new StoreEmail { Email = email });
        yield return request;
        Success = request.SuccessResponse is not null;
        ErrorMessage = request.FailureResponse?.ErrorMessage ?? "";
    }
}
