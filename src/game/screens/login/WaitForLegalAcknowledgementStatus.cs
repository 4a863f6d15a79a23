using System.Collections;
using vrk.core.account;

namespace vantrel.login;

/// <summary>Waits for the server's word on whether the player has accepted some terms. It comes right after the sign-in.</summary>
public abstract class WaitForLegalAcknowledgementStatus : Command
{
    public bool Verified { get; protected set; }

    /// <summary>What there is to accept.</summary>
    public string AcknowledgementText { get; protected set; } = "";
}

/// <inheritdoc/>
/// <typeparam name="TSuccessResponse">Says that they have.</typeparam>
/// <typeparam name="TFailureResponse">Has the terms that they still have to accept.</typeparam>
public sealed class WaitForLegalAcknowledgementStatus<TSuccessResponse, TFailureResponse> : WaitForLegalAcknowledgementStatus
    where TSuccessResponse : VRKEvent
    where TFailureResponse : VRKEvent, ILegalAcknowledgementText
{
    private bool messageReceived;

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        session.AddListener<TSuccessResponse>(accept);
        session.AddListener<TFailureResponse>(ask);

        try
        {
            while (!messageReceived)
            {
                yield return null;
            }
        }
        finally
        {
            session.RemoveListener<TSuccessResponse>(accept);
            session.RemoveListener<TFailureResponse>(ask);
        }
    }

    private void accept() => (messageReceived, Verified) = (true, true);

    private void ask(TFailureResponse message) => (messageReceived, Verified, AcknowledgementText) = (true, false, message.Text);
}
