using System.Globalization;
using vantrel.leagues;
using vantrel.tournaments.data;
using vrk.core.account;
using vrk.engine.drawing;

namespace vantrel.tournaments.standings;

/// <summary>A line of the standings: place, name, wins and losses. The player's own is golden.</summary>
public sealed class StandingRow : Subscriber<LeaderboardRankData>
{
    [Authored]
    private Text rank = null!;

    [Authored]
    private Text record = null!;

    /// <summary>The star of those who have taken another way in.</summary>
    [Authored]
    private SceneObject star = null!;

    [Authored]
    private SceneObject own = null!;

    /// <summary>Hidden where nobody tells what the player looks like.</summary>
    [Authored]
    private SceneObject portrait = null!;

    protected override void modelChanged()
    {
        var player = Model!.TryGetOne<TournamentMatchPlayerData>();
        rank.Value = Model is LeaderboardPlaceholderRankData between
            ? $"{between.Rank} – {between.EndRank}"
            : Model.Rank.Length > 0 ? Model.Rank : L.LT("leaderboards.ranked.empty");
        record.Value = player is { Wins: null, Losses: null } or null
            ? $"{player?.Score}"
            : string.Create(CultureInfo.CurrentCulture, $"{player.Wins ?? 0} – {player.Losses ?? 0}");
        portrait.SetActive(!string.IsNullOrEmpty(player?.AvatarImage));
        star.SetActive(!string.IsNullOrEmpty(player?.EntryMethod));
        own.SetActive(player is null ? Model is not LeaderboardPlaceholderRankData : AccountProvider.Find().Account.AccountID.Equals(player.AccountID));
    }
}
