/*
 * Writes one PrivateChat to the session in its single step and then ends, so completion says only
 * that it was written.
 */
using System.Collections;
using vrk.core.account;

namespace vrk.core.chat;

/// <summary>Says something to another player. Nobody answers it.</summary>
public sealed class SendPrivateChatMessage(AccountID recipientId, string message, string purpose) : Command
{
    protected override IEnumerator execute()
    {
        SessionProvider.Find().Write(new PrivateChat { AccountID = recipientId, Message = message, Purpose = purpose });
        yield break;
    }
}
