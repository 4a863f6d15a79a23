using vantrel.context;
using vantrel.data;
using vrk.core.ids;

namespace vantrel.tournaments.entry;

/// <summary>Tells the screens that follow each other to which tournament they belong.</summary>
public static class TournamentContexts
{
    /// <summary>Takes the place of the one before.</summary>
    public static DataComposition Create(TournamentID id, TournamentEntryID? entry = null, TournamentRoundID? round = null)
    {
        Remove();
        var context = ContextObjectUtil.CreateContextObject(TournamentContext.ContextName);
        context.Add(new TournamentContext(id, entry, round));

        if (VantrelTournamentUtil.GetDescriptionData(id) is { } description)
        {
            context.Add(description, new BasicImage(description.GetRound(round).BackgroundArtID));
        }

        return context;
    }

    public static void Remove() => ContextObjectUtil.CleanupContextObject(TournamentContext.ContextName, warnIfMissing: false);
}
