using vantrel.cards.archetypes;
using vrk.core.account;
using vrk.core.account.messages;
using vrk.core.errors;

namespace vantrel.match.emotes;

/// <summary>Has the player's account keep what they say from which place. Other changes of the account are no answer.</summary>
/// <param name="emotes">The keys of the texts, by the keys of the places.</param>
public sealed class SaveEmotes(Dictionary<string, string> emotes) : RequestCommand, IFailable
{
    public const int SaveEmotesFailedErrorCode = 1;

    /// <summary>What the player reads of it.</summary>
    public const string SaveEmotesFailed = "emotes.savetoservererror";

    public ErrorInfo Status { get; private set; }

    protected override void addResponseListeners()
    {
        listen<AccountPropertiesUpdated>(handleSaved);
        listen<VantrelFailedToSetEmotes>(handleRefused);
    }

    protected override void sendRequest() => Session.Write(new VantrelSetAvatarEmotes(emotes));

    protected override void fail(ErrorInfo error) => Status = error;

    private void handleSaved(AccountPropertiesUpdated message) =>
        WaitingForResponse &= !(message.AccountID == AccountProvider.Find().Account.AccountID
            && message.Attributes.HasAttribute(VantrelAttributes.EmotesOwned.Key));

    private void handleRefused(VantrelFailedToSetEmotes message)
    {
        WaitingForResponse = false;
        Status = new ErrorInfo { Code = SaveEmotesFailedErrorCode, Exception = new InvalidOperationException(SaveEmotesFailed) };
    }
}
