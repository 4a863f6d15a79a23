using vantrel.context;
using vrk.core.switchboard;

namespace vantrel.leagues;

/// <summary>Gives views how the player stands on a ladder; while a new rank is shown, on the one where they have it.</summary>
public sealed class DataForLeague : VersionedView<LeagueProvider>
{
    [Authored]
    private VantrelLeagues leagueName = VantrelLeagues.Constructed;

    /// <summary>Whether it is about the ladder for which the next ranked match counts.</summary>
    [Authored]
    private bool isOfNextMatch;

    private FeatureSwitchboard? features;

    /// <summary>Which ladder there is follows from what the server has open.</summary>
    protected override ulong currentModelVersion => base.currentModelVersion + Versions.Of(features);

    protected override void OnStarted()
    {
        Finder.TryFind(out features);
        base.OnStarted();
        Model = Finder.TryFind(out LeagueProvider? leagues) ? leagues : null;
    }

    protected override void dirtyUpdate()
    {
        if (!Model!.Initialized)
        {
            return;
        }

        var rankUp = ContextObjectUtil.GetContextObjectByComponent<LeagueRankUpContext>(LeagueRankUpContext.ContextName)?.RankUpMessage;
        var league = rankUp?.GetLeague() ?? (isOfNextMatch ? Leaderboards.OfNextMatch : leagueName);
        this.GetComponentOrThrow<SubscriptionProvider>().Data = LeagueStatusDataFactory.Get(rankUp?.LeagueInfo ?? Model.GetInfo(league), league);
    }
}
