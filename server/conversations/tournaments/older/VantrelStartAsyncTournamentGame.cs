using vantrel.server.accounts;
using vantrel.server.sessions;
using vantrel.server.wire;
using vantrel.server.tournaments;

namespace vantrel.server.conversations.tournaments.older;

/// <summary>The player wants the next match of their run.</summary>
[KeysAsWritten]
internal sealed class VantrelStartAsyncTournamentGame : OlderTournamentRequest
{
    /// <summary>The run has a deck of its own.</summary>
    public Guid? DeckID { get; init; }

    /// <summary>Nobody asks for it.</summary>
    public Guid? SelectedTotem { get; init; }

    public override object Refuse(string reason) => new StartAsyncTournamentGameError(reason);

    protected override void Answer(Session session, Account account, HeldTournament held, TournamentRun run) =>
        StartTournamentV2Game.Begin(session, account, held, run);
}

internal sealed record StartAsyncTournamentGameError(LocalizableText Error);
