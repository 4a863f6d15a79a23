using System.Collections;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vantrel.demoMode;

/// <summary>Sends the address that a visitor has typed into the field on its object.</summary>
public sealed class SendBetaEmailToServer : Component
{
    /// <summary>No address is shorter.</summary>
    private const int leastLength = 4;

    /// <summary>Says how that goes.</summary>
    [Authored]
    private Animator panelAnimator = null!;

    public void SendCurrentEmailAddress()
    {
        var address = this.GetComponentOrThrow<InputField>().Text;

        if (address.Contains('@') && address.Length >= leastLength)
        {
            StartTask(send(address));
        }
        else
        {
            panelAnimator.SetTrigger("submittedInvalidEmail");
        }
    }

    private IEnumerator send(string address)
    {
        var sending = new VantrelStoreEmailCommand(address, panelAnimator, "submittedToServer");
        yield return sending;

        if (!sending.Success)
        {
            Log.Warning($"Email submission error: {sending.ErrorMessage}");
        }

        panelAnimator.SetTrigger(sending.Success ? "submissionSucceeded" : "submissionFailed");
    }
}
