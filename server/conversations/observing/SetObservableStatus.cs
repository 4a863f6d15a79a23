using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations.observing;

/// <summary>Says whether others may watch the player's matches.</summary>
internal sealed class SetObservableStatus : Request
{
    /// <summary>Where the account keeps it. Without it they may.</summary>
    public const string Note = "isObservable";

    public required bool Enabled { get; init; }

    protected override void Answer(Session session, Account account)
    {
        account.SetNote(Note, Enabled);

        if (!Enabled && session.Server.Matches.Of(account) is var (match, seat))
        {
            match.SendWatchersAway(seat);
        }
    }
}
