/*
 * Keeps the player's points by category, filled from a manifest and extended by records that
 * arrive later. A manifest replaces all that was there: its seasons make the categories, then its
 * records are sorted into them. Views get a category by its name.
 */
using vantrel.content;
using vrk.core.serverData;

namespace vantrel.tournaments.points;

/// <summary>The points that the player has won for the great tournaments, by their categories.</summary>
[LoadedAtSignIn]
public sealed class OrganizedPlayProvider : ServerData<VantrelQCPManifest>
{
    private readonly Dictionary<string, QCPCategory> categories = [];

    public static OrganizedPlayProvider Find() => Finder.FindOrThrow<OrganizedPlayProvider>();

    /// <returns>Null if nobody knows it.</returns>
    public QCPCategory? GetQCPCategory(string name)
    {
        if (Initialized && categories.TryGetValue(name, out var category))
        {
            return category;
        }

        // Reached before the manifest has come, and also for a name that it doesn't contain.
        Log.Warning($"QCP category data for {name} has not been initialized.");
        return null;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<VantrelQCPRecordsAdded>(take);
    }

    protected override void ask()
    {
        if (Finder.FindOrThrow<ServerDataVersionProvider>().HasServerDataVersion("1_48"))
        {
            session.Write(new VantrelGetQCPManifest());
        }
        else
        {
            // Without that data version no request is sent, and an empty manifest is dispatched
            // locally in place of an answer. It makes no categories.
            session.DispatchOfflineMessage(new VantrelQCPManifest(), sanitize: false);
        }
    }

    protected override void take(VantrelQCPManifest answer)
    {
        categories.Clear();

        // The categories must be there before the records are added, because add drops a record
        // whose category it can't find.
        foreach (var (name, season) in answer.SeasonData)
        {
            categories[name] = new QCPCategory(name, season.CurrentSeason, season.PointsToQualify);
        }

        add(answer.Records);
    }

    protected override void forget() => categories.Clear();

    private void take(VantrelQCPRecordsAdded message)
    {
        // What comes before the answer is in it.
        if (Initialized)
        {
            add(message.Records);
            // Marks the provider as changed; each category that gets an entry marks itself.
            markDirty();
        }
    }

    private void add(VantrelQCPRecord[] records)
    {
        foreach (var entry in records.Select(static record => new QCPEntry(record)))
        {
            if (categories.TryGetValue(entry.Category, out var category))
            {
                category.AddEntry(entry);
            }
            else
            {
                // Only this record is left out, and the loop goes on with the next.
                Log.Error($"Tried to add QCP entry {entry}, but the category does not exist in the manifest.");
            }
        }
    }
}
