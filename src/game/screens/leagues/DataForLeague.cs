using vantrel.context;
using vantrel.decks.formats;

namespace vantrel.leagues;

/// <summary>Gives views how the player stands on a ladder; while a new rank is shown, on the one where they have it.</summary>
public sealed class DataForLeague : VersionedView<LeagueProvider>
{
    [Authored]
    private VantrelLeagues leagueName = VantrelLeagues.Constructed;

    /// <summary>Whether it is about the ladder for which the next ranked match counts, with the kind of decks that the player likes best.</summary>
    [Authored]
    private bool isOfNextMatch;

    protected override void OnStarted()
    {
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
        var league = rankUp?.GetLeague()
            ?? (isOfNextMatch && PregameDeckFormatUtil.GetDeckFormatNameFromPrefs() == DeckFormatData.EXPEDITION_FLAVOR
                ? VantrelLeagues.Expedition
                : leagueName);
        this.GetComponentOrThrow<SubscriptionProvider>().Data = LeagueStatusDataFactory.Get(rankUp?.LeagueInfo ?? Model.GetInfo(league), league);
    }
}
