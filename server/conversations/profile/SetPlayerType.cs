/*
 * Keeps the player's choice as an attribute of the account if it is one of the five known words.
 * The comparison is exact: "Warrior" is kept, "warrior" is dropped without an answer.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.conversations.profile;

/// <summary>The player says what they like best.</summary>
internal sealed class SetPlayerType : Request
{
    private static readonly string[] types = ["Warrior", "Explorer", "Mystic", "Tinker", "Unknown"];

    [JsonPropertyName("PlayerType")]
    public required string PlayerType { get; init; }

    protected override void Answer(Session session, Account account)
    {
        if (types.Contains(PlayerType))
        {
            session.Change(new GameAttribute(AccountAttributes.PlayerType, PlayerType));
        }
    }
}
