/*
 * Keeps the steps of each ladder and the player's standing on it, and joins the two in
 * GetCurrentTier. A full answer from the server replaces both in take, while a LeagueRank message
 * replaces a single standing through change. Lookups that find nothing fall back to an empty
 * ladder or a fresh LeagueInfo, so callers need no null checks.
 */
using vantrel.leagues.messages;
using vrk.core.serverData;

namespace vantrel.leagues;

/// <summary>The ladders, and how the player stands on each.</summary>
[LoadedAtSignIn]
public sealed class LeagueProvider : ServerData<LeagueRanks>
{
    private readonly Dictionary<VantrelLeagues, LeagueTiers> leagueTiers = [];
    /// <summary>
    /// Keyed by the server's names, unchecked; GetInfo finds a standing only if the name matches
    /// the enum member's text, such as "Draft".
    /// </summary>
    private readonly VersionedMap<string, LeagueInfo> infos = new();

    /// <summary>
    /// Counts infos too, because change writes there without passing through take.
    /// </summary>
    public override ulong Version => base.Version + infos.Version;

    /// <summary>The season as it was last heard of; null before that. See <see cref="GetLeagueDates"/>.</summary>
    public DataComposition? LeagueDates { get; set; }

    public static LeagueProvider Find() => Finder.FindOrThrow<LeagueProvider>();

    /// <summary>Empty if the server has told none.</summary>
    public LeagueTiers GetTiers(VantrelLeagues league) => leagueTiers.GetValueOrDefault(league, LeagueTiers.None);

    /// <summary>That of somebody who has never played, if the server has told none.</summary>
    public LeagueInfo GetInfo(VantrelLeagues league) => infos.TryGetValue($"{league}", out var info) ? info : new LeagueInfo();

    public LeagueTier GetCurrentTier(VantrelLeagues league) => GetTiers(league).TierForLeagueInfo(GetInfo(league));

    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<LeagueRank>(change);
    }

    protected override void ask() => session.WriteSimpleMessage("LeagueGetRanks");

    protected override void take(LeagueRanks answer)
    {
        // Without this, a ladder that the new answer leaves out would keep its old steps.
        leagueTiers.Clear();

        foreach (var (name, steps) in answer.LeaguesData)
        {
            if (EnumUtil.TryParse<VantrelLeagues>(name, out var league))
            {
                // OfType drops the nulls that parse gives for unknown steps, so one of them
                // doesn't cost the whole ladder.
                leagueTiers[league] = new LeagueTiers(steps.Select(static step => parse(step.Item1, step.Item2)).OfType<LeagueTier>());
            }
        }

        infos.Set(answer.LeaguesInfo);
    }

    protected override void forget()
    {
        leagueTiers.Clear();
        infos.Clear();
    }

    private static LeagueTier? parse(string name, int score)
    {
        var tier = LeagueTier.Parse(name, score);

        if (tier is null)
        {
            Log.Warning($"Cannot parse league from: {name}");
        }

        return tier;
    }

    private void change(LeagueRank message)
    {
        if (message.LeagueInfo is { } info)
        {
            infos[message.LeagueName] = info;
        }
    }
}
