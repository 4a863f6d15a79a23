using vantrel.context;
using vantrel.data;
using vantrel.store.wallet;
using vantrel.tournaments.data;
using vrk.core.ids;

namespace vantrel.tournaments.entry;

/// <summary>Tells the screens that follow each other to which tournament they belong.</summary>
public static class TournamentContexts
{
    /// <summary>Takes the place of the one before.</summary>
    public static DataComposition Create(TournamentID id, TournamentEntryID? entry = null, TournamentRoundID? round = null)
    {
        ContextObjectUtil.CleanupContextObject(TournamentContext.ContextName, warnIfMissing: false);
        var context = ContextObjectUtil.CreateContextObject(TournamentContext.ContextName);
        context.Add(new TournamentContext(id, entry, round));

        if (VantrelTournamentUtil.GetDescriptionData(id) is { } description)
        {
            context.Add(description, new BasicImage(description.GetRound(round).BackgroundArtID));
        }

        return context;
    }

    /// <summary>For the screens on which players choose what they enter with. There they are told again what they pay.</summary>
    /// <param name="method">The name of another way in; empty for the usual one.</param>
    public static DataComposition CreateForEntry(TournamentID id, TournamentBuyInData buyIn, CurrencyTypes? currency, string? method = null)
    {
        var context = Create(id);

        if (currency is { } chosen && buyIn.FeesOf(method)?.TryGetValue(chosen, out var fee) == true)
        {
            context.Add(new EntryPrice(chosen, fee));
        }

        return context;
    }
}
