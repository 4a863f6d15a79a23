using vantrel.server.accounts;
using vantrel.server.campaigns;
using vantrel.server.cards;
using vantrel.server.looks;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;

namespace vantrel.server.matches.live;

/// <summary>A match that somebody else has set for a player, such as that of a situation. It waits with their account.</summary>
/// <param name="Match">As matches are written down, or the name of a guided one.</param>
/// <param name="WinsNeeded">How many games a player has to win.</param>
internal sealed record PreparedMatch(string Match, int WinsNeeded)
{
    /// <summary>Accounts of older servers have another note called "preparedMatch".</summary>
    private const string atSignIn = "matchToFind";

    private const string next = "nextMatch";

    /// <summary>Has the player find themselves in it when they sign in.</summary>
    public static void SetForSignIn(Account account, string match, int winsNeeded = 1) => account.SetNote(atSignIn, new PreparedMatch(match, winsNeeded));

    /// <summary>Has the player's next match against the computer begin like this, whichever deck they choose.</summary>
    public static void SetNext(Account account, string match) => account.SetNote(next, match);

    /// <returns>None if none was set, or it was taken before.</returns>
    public static PreparedMatch? TakeForSignIn(Account account)
    {
        if (account.Note<PreparedMatch>(atSignIn) is not { Match: { Length: > 0 } } found)
        {
            return null;
        }

        SetForSignIn(account, "");
        return found;
    }

    /// <inheritdoc cref="TakeForSignIn"/>
    public static MatchSetup? TakeNext(Account account, CardSet cards)
    {
        if (account.Note<string>(next) is not { Length: > 0 } match)
        {
            return null;
        }

        SetNext(account, "");
        return MatchRecord.Parse(match, cards).Setup;
    }

    /// <summary>Who plays for what, and how it begins.</summary>
    /// <param name="server">Where it is played.</param>
    /// <param name="account">The player.</param>
    /// <param name="opponent">Null for the computer.</param>
    /// <exception cref="FormatException">It can't be played with these cards.</exception>
    public (Game Game, MatchRecord Record) MakeFor(LocalServer server, Account account, Account? opponent)
    {
        var cards = server.Cards;

        // Neither may have been here before.
        Totems.Begin(server, account);
        var player = Participants.PersonOf(account, cards);

        if (server.Content.Get<OwnMatches>().Named(Match)?.Solitaire(cards.Set) is { Setup: var setup } own)
        {
            var computer = own.Opponent ?? Participants.Computer(cards.Set, player, setup);
            return (new Game(Guid.NewGuid(), [player, computer], Game.Casual) { For = own.Purpose }, new MatchRecord(setup, []));
        }

        var record = Matches.Repeated(Match, cards.Set);

        if (opponent is not null)
        {
            Totems.Begin(server, opponent);
        }

        var other = opponent is null
            ? Participants.Computer(cards.Set, player, record.Setup)
            : Participants.PersonOf(opponent, cards);
        var players = Participants.WithClocks(new Purpose(), player, other);
        return (new Game(Guid.NewGuid(), players, Game.Casual) { Series = new Series(WinsNeeded) }, record);
    }
}
