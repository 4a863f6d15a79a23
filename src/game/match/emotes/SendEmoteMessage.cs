using System.Collections;
using vantrel.match.state;
using vrk.core.chat;

namespace vantrel.match.emotes;

/// <summary>Says something to the opponent. It is shown when the server tells both players of it.</summary>
/// <param name="currentMatch">The match.</param>
/// <param name="emoteText">The key of a text, or which of the player's own emotes it is.</param>
/// <param name="useKeyLookup">Whether it is one of the player's own emotes.</param>
public sealed class SendEmoteMessage(CurrentMatch currentMatch, string emoteText, bool useKeyLookup) : Command
{
    public const string EMOTE_CHAT_PURPOSE_STRING = "Emote";
    public const string EMOTE_KEY_CHAT_PURPOSE_STRING = "Emote_Key";

    protected override IEnumerator execute()
    {
        if (currentMatch.Player2AccountID is { } opponent)
        {
            yield return new SendPrivateChatMessage(opponent, emoteText, useKeyLookup ? EMOTE_KEY_CHAT_PURPOSE_STRING : EMOTE_CHAT_PURPOSE_STRING);
        }
    }
}
