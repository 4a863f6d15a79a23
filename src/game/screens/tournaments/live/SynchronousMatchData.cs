/*
 * Holds the two sides of a waiting match as compositions that a view can show. The constructor and
 * later updates both go through UpdateWithMatch, which picks the players by the kind of
 * notification, wraps each with name and image, and then marks the data dirty.
 */
using vantrel.data;
using vantrel.tournaments.data;
using vrk.core.account;
using vrk.core.data;

namespace vantrel.tournaments.live;

/// <summary>Who plays in a match that waits for the player.</summary>
public sealed class SynchronousMatchData : VersionedDataComponent
{
    private SynchronousMatchReadyNotification? notification;

    public SynchronousMatchData(SynchronousMatchReadyNotification? notification) => UpdateWithMatch(notification);

    /// <summary>Null before there is a match.</summary>
    public DataComposition? PlayerData { get; private set; }

    /// <inheritdoc cref="PlayerData"/>
    public DataComposition? OpponentData { get; private set; }

    /// <summary>Keeps what there is if there is no match.</summary>
    public void UpdateWithMatch(SynchronousMatchReadyNotification? match)
    {
        // A null or the match already held changes nothing, so subscribers aren't woken for it.
        if (match is null || match == notification)
        {
            return;
        }

        // The order matters: a tournament match with an opponent takes the first arm, and one
        // without falls to the second, which shows a nameless opponent with no account. If the
        // player's entry isn't found, their account stands in.
        var (player, opponent) = match switch
        {
            TournamentV2MatchReady { Opponent: { } standing } call => (
                TournamentsV2Provider.Find().GetEntry(call.PlayerID) is { } entry ? new TournamentMatchPlayerData(entry) : self(),
                new TournamentMatchPlayerData(standing)),
            TournamentV2MatchReady => (self(), new TournamentMatchPlayerData(accountID: null, "")),
            MatchGameReadyToStart call => (self(), new TournamentMatchPlayerData(call)),
            _ => throw new InvalidDataException("Unknown message type"),
        };
        // Set only after the switch, so an unknown type throws before anything held is changed.
        notification = match;
        (PlayerData, OpponentData) = (compose(player), compose(opponent));
        markDirty();
    }

    private static TournamentMatchPlayerData self() => new(AccountProvider.Find().Account);

    private static DataComposition compose(TournamentMatchPlayerData player) =>
        new(player, new BasicName(player.DisplayName), new BasicImage(player.AvatarImage));
}
