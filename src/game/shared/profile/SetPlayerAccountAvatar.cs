/*
 * Requests another avatar and waits until one of two messages settles the matter. An account
 * update that carries the wanted avatar means success, and a refusal means failure. Either one
 * clears WaitingForResponse, after which Succeeded and FailureMessage tell the outcome.
 */
using vantrel.cards.archetypes;
using vrk.core.account.messages;
using vrk.core.archetypes;
using vrk.core.errors;

namespace vantrel.profile;

/// <summary>Gives the player another picture, if they own it.</summary>
public sealed class SetPlayerAccountAvatar(ArchetypeID avatar) : RequestCommand
{
    public bool Succeeded { get; private set; }

    /// <summary>Why not; null after a success.</summary>
    public string? FailureMessage { get; private set; }

    protected override void addResponseListeners()
    {
        listen<AccountPropertiesUpdated>(take);
        listen<VantrelSetAccountAvatarFailure>(refuse);
    }

    protected override void sendRequest() => Session.Write(new VantrelSetAccountAvatar(avatar));

    /// <summary>
    /// Succeeded stays false here, and the message is null if the error has no exception, so a null
    /// message alone doesn't prove success.
    /// </summary>
    protected override void fail(ErrorInfo error) => FailureMessage = error.Exception?.Message;

    /// <summary>Accounts change for other reasons too.</summary>
    private void take(AccountPropertiesUpdated update)
    {
        // An update that still shows another avatar changes nothing, and the wait goes on for a
        // matching one or a refusal.
        if (update.Attributes.GetAttribute(VantrelAttributes.AvatarID).Value == avatar)
        {
            Succeeded = true;
            WaitingForResponse = false;
        }
    }

    private void refuse(VantrelSetAccountAvatarFailure refusal)
    {
        FailureMessage = refusal.Message;
        WaitingForResponse = false;
        Log.Error($"Setting account avatar failed: {refusal.Message}");
    }
}

/// <summary>The player wants another picture.</summary>
[VrkJsonMessage]
public sealed class VantrelSetAccountAvatar(ArchetypeID avatar)
{
    [JsonName("avatar")]
    public ArchetypeID Avatar => avatar;
}

/// <summary>The player keeps their picture.</summary>
public sealed class VantrelSetAccountAvatarFailure : NetworkMessageEvent
{
    [JsonName("msg")]
    public string? Message { get; set; }
}
