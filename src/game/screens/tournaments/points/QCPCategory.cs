using vantrel.data;

namespace vantrel.tournaments.points;

/// <summary>The points of one kind of tournaments. Whoever has enough in a season qualifies.</summary>
public sealed class QCPCategory(string name, int currentSeason, int pointsToQualify) : VersionedModel
{
    /// <summary>The newest season first, and in each the newest points.</summary>
    private readonly SortedDictionary<int, List<QCPEntry>> entries = new(Comparer<int>.Create(static (one, other) => other.CompareTo(one)));

    private DataComposition? composition;
    private ulong composedVersion;

    public int CurrentSeason => currentSeason;

    public int PointsToQualify => pointsToQualify;

    public int Points => entries.GetValueOrDefault(currentSeason)?.Sum(static entry => entry.Amount) ?? 0;

    /// <summary>Also if there are no points in it.</summary>
    public DataComposition? CurrentSeasonComposition { get; private set; }

    public void AddEntry(QCPEntry entry)
    {
        if (entry.Category != name)
        {
            Log.Warning($"Added QCP entry {entry} to mismatched category {name}.");
        }

        if (!entries.TryGetValue(entry.Season, out var season))
        {
            entries[entry.Season] = season = [];
        }

        // Several can come at the same moment.
        var place = season.FindIndex(other => other.Timestamp < entry.Timestamp);
        season.Insert(place < 0 ? season.Count : place, entry);
        markDirty();
    }

    /// <summary>Is made anew only after a change.</summary>
    public DataComposition GetDataComposition()
    {
        if (composition is null || composedVersion != Version)
        {
            CurrentSeasonComposition = null;
            var seasons = entries.Select(static season => season.Key).Select(compose).ToArray();

            // What an earlier one has brought counts no more.
            if (CurrentSeasonComposition is null)
            {
                seasons = [compose(currentSeason), .. seasons];
            }

            composedVersion = Version;
            composition = new DataComposition(
                new BasicName(L.LT($"qcp.category.{name}.name")), new BasicImage($"qcp_category_{name}"), new CountData(Points),
                new BasicProgress(Points, pointsToQualify), new BasicDataList(seasons));
        }

        return composition;
    }

    private DataComposition compose(int season)
    {
        var made = new DataComposition(
            new BasicName(L.LT($"qcp.season.{season}.{name}.name")),
            new BasicImage($"qcp_season_{season}_{name}"),
            new BasicDataList((entries.GetValueOrDefault(season) ?? []).Select(static entry => entry.GetDataComposition())));

        if (season == currentSeason)
        {
            made.Add(new BasicProgress(Points, pointsToQualify));
            CurrentSeasonComposition = made;
        }

        return made;
    }
}
