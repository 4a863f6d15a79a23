/*
 * Gathers what a tournament shows of somebody from server records, an account or a call to a game.
 * Constructors whose source has metadata pass through the private one, which reads avatar, wins,
 * losses, rank and way in from it; the others fill in just what they have. What a source doesn't
 * tell stays null, so readers have to expect gaps. A live round sets IsCurrentPlayerPosition
 * later, on the player's own seat.
 */
using vantrel.cards.archetypes;
using vantrel.tournaments.live;
using vantrel.tournaments.older;
using vantrel.tournaments.records;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.tournaments.data;

/// <summary>Somebody as a tournament shows them.</summary>
public sealed class TournamentMatchPlayerData(AccountID? accountID, string displayName) : DataComponent
{
    /// <summary>
    /// The private constructor looks up metadata entries by these names; with a changed one the
    /// value would no longer be found.
    /// </summary>
    private const string AVATAR_METADATA_KEY = "avatarImage";
    private const string ENTRY_METHOD_METADATA_KEY = "entryMethod";
    private const string PRESEED_RANK_METADATA_KEY = "preSeed";
    private const string WINS_METADATA_KEY = "wins";
    private const string LOSSES_METADATA_KEY = "losses";

    /// <summary>
    /// The avatar attribute names an archetype, whose card image becomes the picture. Without the
    /// attribute, or if no such archetype is found, AvatarImage is null.
    /// </summary>
    public TournamentMatchPlayerData(AccountComponent account)
        : this(account.AccountID, account.GetAttribute(VantrelAttributes.ScreenName).Value ?? "") =>
        AvatarImage = account.GetAttribute(VantrelAttributes.AvatarID).Value is { } avatar && Archetypes.Find().TryGetArchetype(avatar, out var archetype)
            ? archetype.GetAttribute(VantrelAttributes.CardImage).Value
            : null;

    public TournamentMatchPlayerData(TournamentV2MatchPlayer player)
        : this(player.AccountID, player.DisplayName, player.Metadata) => Score = player.Score;

    public TournamentMatchPlayerData(TournamentV2Player player)
        : this(player.AccountID, player.DisplayName, player.Metadata) => Score = player.Score;

    public TournamentMatchPlayerData(TournamentV2Standing standing)
        : this(standing.AccountID, standing.DisplayName, standing.Metadata) => DisplayRank = standing.DisplayRank;

    /// <param name="standing">Tells no more than the points.</param>
    public TournamentMatchPlayerData(AsyncTournamentStanding standing)
        : this(standing.AccountID, standing.DisplayName) => (Score, DisplayRank) = (standing.Points, standing.DisplayRank);

    /// <param name="call">Tells of the opponent only what it needs. Computers have a name in each language.</param>
    public TournamentMatchPlayerData(MatchGameReadyToStart call)
        : this(accountID: null, L.LocalizeIfNeeded(call.OpponentName ?? ""), call.Opponent.Get<Dictionary<string, object?>>("metadata"))
    {
    }

    /// <summary>
    /// Sets what comes from metadata. Score and DisplayRank are not read from it, so the calling
    /// constructors add them afterwards.
    /// </summary>
    private TournamentMatchPlayerData(AccountID? accountID, string displayName, IReadOnlyDictionary<string, object?>? metadata)
        : this(accountID, displayName)
    {
        MetaData = metadata;
        AvatarImage = metadata.Get<string>(AVATAR_METADATA_KEY);
        EntryMethod = metadata.Get<string>(ENTRY_METHOD_METADATA_KEY);
        PreSeedRank = metadata.Get<int?>(PRESEED_RANK_METADATA_KEY);
        Wins = metadata.Get<int?>(WINS_METADATA_KEY);
        Losses = metadata.Get<int?>(LOSSES_METADATA_KEY);
    }

    /// <summary>Null for nobody.</summary>
    public AccountID? AccountID => accountID;

    public string DisplayName => displayName;

    /// <summary>Null if their place in the standings says it.</summary>
    public string? DisplayRank { get; private init; }

    /// <summary>
    /// Comes from a match player, a run or the points of an AsyncTournamentStanding; a
    /// TournamentV2Standing gives a DisplayRank and leaves this null.
    /// </summary>
    public double? Score { get; private init; }

    /// <summary>
    /// Open to initialisers outside this class, since a bye's empty seat gets its picture that way.
    /// </summary>
    public string? AvatarImage { get; init; }

    public int? PreSeedRank { get; private init; }

    public int? Wins { get; private init; }

    public int? Losses { get; private init; }

    /// <summary>The way in that they have taken, if not the usual one.</summary>
    public string? EntryMethod { get; private init; }

    /// <summary>Whether the view points at them.</summary>
    public bool IsCurrentPlayerPosition { get; set; }

    /// <summary>What else the server tells of them; null for nothing.</summary>
    public IReadOnlyDictionary<string, object?>? MetaData { get; private set; }

    public override DataComponent Clone()
    {
        // A copy begins unmarked and has to be marked anew by whoever shows it. The metadata is
        // dropped as well, but what was read out of it, such as Wins, isn't reset here.
        var clone = (TournamentMatchPlayerData)base.Clone();
        (clone.MetaData, clone.IsCurrentPlayerPosition) = (null, false);
        return clone;
    }

    /// <summary>
    /// Missing numbers print as nothing: 3 wins with unknown losses give "3:".
    /// </summary>
    public override string ToString() =>
        $"TournamentMatchPlayerData: {DisplayName} Rank: {DisplayRank} PreSeed: {PreSeedRank} Record: {Wins}:{Losses} "
        + $"CurrentPosition: {IsCurrentPlayerPosition}";
}
