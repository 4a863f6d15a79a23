using System.Collections;
using vrk.core.ui.prompts;
using vrk.engine.content;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.social.referral;

/// <summary>The page on which the player invites a friend, and sees what they get for it.</summary>
public sealed class FriendReferralProvider : PromptBehaviour<ReferAFriendPrompt>
{
    [Authored]
    private InputField emailInput = null!;

    [Authored]
    private InputField messageInput = null!;

    /// <summary>What is sent if the player has nothing to say.</summary>
    [Authored]
    private string placeholder = "";

    /// <summary>Says that the mail is on its way.</summary>
    [Authored]
    private Text outcome = null!;

    /// <summary>Says why it isn't.</summary>
    [Authored]
    private Text refusal = null!;

    private SessionProvider session = null!;
    private bool isSending;

    public void Event_SendReferral()
    {
        if (emailInput.FinalText is { Length: > 0 } email && !isSending)
        {
            StartTask(send(email, messageInput.Text));
        }
    }

    protected override void initialize() => emailInput.Text = Prompt!.Email;

    protected override void OnStarted()
    {
        session = SessionProvider.Find();
        session.AddListener<FriendReferralRewardConfiguration>(show);
        session.WriteSimpleMessage("GetFriendReferralRewards");
    }

    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<FriendReferralRewardConfiguration>(show);
        }
    }

    private IEnumerator send(string email, string message)
    {
        isSending = true;
        (outcome.Key, refusal.Key) = ("social.connecting", "");
        var mail = new FriendReferralCommand(email, string.IsNullOrWhiteSpace(message) ? L.LT(placeholder) : message);
        yield return mail;
        isSending = false;
        (outcome.Key, refusal.Key) = mail.Status.Succeeded ? (mail.Outcome, "") : ("", mail.Outcome);

        // Whoever tries it again needn't write it again, and the next invitation may be begun already.
        if (mail.Status.Succeeded && (emailInput.FinalText, messageInput.Text) == (email, message))
        {
            emailInput.Text = messageInput.Text = "";
        }
    }

    private void show(FriendReferralRewardConfiguration answer) =>
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(new FriendReferralRewardConfigurationData(answer.Rewards));
}
