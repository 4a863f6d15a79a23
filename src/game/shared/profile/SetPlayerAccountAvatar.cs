using System.Collections;
using vantrel.cards.archetypes;
using vrk.core.account.messages;
using vrk.core.archetypes;

namespace vantrel.profile;

/// <summary>Gives the player another picture, if they own it.</summary>
public sealed class SetPlayerAccountAvatar(ArchetypeID avatar) : Command
{
    private bool responseReceived;

    public bool Succeeded { get; private set; }

    /// <summary>Why not; null after a success.</summary>
    public string? FailureMessage { get; private set; }

    protected override IEnumerator execute()
    {
        var session = SessionProvider.Find();
        session.AddListener<AccountPropertiesUpdated>(take);
        session.AddListener<VantrelSetAccountAvatarFailure>(fail);

        try
        {
            session.Write(new VantrelSetAccountAvatar(avatar));

            while (!responseReceived && session.Initialized)
            {
                yield return null;
            }
        }
        finally
        {
            session.RemoveListener<AccountPropertiesUpdated>(take);
            session.RemoveListener<VantrelSetAccountAvatarFailure>(fail);
        }
    }

    /// <summary>Accounts change for other reasons too.</summary>
    private void take(AccountPropertiesUpdated update)
    {
        if (update.Attributes.GetAttribute(VantrelAttributes.AvatarID).Value == avatar)
        {
            responseReceived = Succeeded = true;
        }
    }

    private void fail(VantrelSetAccountAvatarFailure refusal)
    {
        responseReceived = true;
        FailureMessage = refusal.Message;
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
