using vrk.core.account;

namespace vantrel.match.state;

/// <summary>Who plays a match of an event, as the server writes it into the match's options.</summary>
public sealed class ParticipantsData
{
    /// <exception cref="FormatException">It is something else.</exception>
    /// <exception cref="InvalidOperationException">There are more than two.</exception>
    public ParticipantsData(string rawData)
    {
        if (JSON.Deserialize<Dictionary<string, object>[]>(rawData) is not { } players)
        {
            throw new FormatException("participantData is no list.");
        }

        Player1 = players.Length > 0 ? read(players[0]) : null;
        Player2 = players.Length > 1 ? read(players[1]) : null;

        if (players.Length > 2)
        {
            throw new InvalidOperationException($"Defined {players.Length} participant(s) in participantData, expected only two.");
        }
    }

    public Participant? Player1 { get; }

    public Participant? Player2 { get; }

    /// <summary>Whoever isn't the player.</summary>
    public Participant? Opponent => AccountProvider.Find().Account.AccountID.Equals(Player1?.AccountID) ? Player2 : Player1;

    private static Participant read(Dictionary<string, object> player) =>
        new(new AccountID(player["AccountID"] as string ?? ""), player["Username"] as string, player["Image"] as string);
}

public sealed record Participant(AccountID AccountID, string? Username, string? Image);
