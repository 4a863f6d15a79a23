using System.Collections;
using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.decks.edit;
using vantrel.preferences;
using vantrel.tournaments;
using vantrel.tournaments.older;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.ids;
using vrk.core.settings.cloudPrefs;

namespace vantrel.collection;

/// <summary>
/// Knows which cards are new to the player: fewer copies were seen than there are, as far as further ones matter. Each collection has its
/// own marks, so that a card of a draft never changes those of the account.
/// </summary>
public sealed class LocalCollectionViewProvider : Component, ICollectionViewState, IVersionedModel
{
    private const string ofTournaments = "EventCollection-";

    private readonly Dictionary<string, ICollectionViewModel> views = [];

    /// <summary>How many copies were seen, for each collection.</summary>
    private readonly Dictionary<string, Dictionary<ArchetypeID, int>> seen = [];

    private ulong version = 1;

    /// <summary>That of the collection of which the player has seen all so far; 0 if it is known what they have seen.</summary>
    private ulong seenVersion;

    public bool CloudDataIsDirty { get; set; }

    public string CloudDataName => "LocalCollectionViewState";

    /// <summary>Rises when other cards may be new.</summary>
    public ulong Version => version + Collection.Find().Version;

    public static string GetDraftCollectionViewName(TypedID draft) => $"DraftCollection-{draft}";

    public static string GetEventCollectionViewName(TypedID entry) => $"{ofTournaments}{entry}";

    /// <summary>Takes the place of a collection with the same name.</summary>
    public void RegisterCollectionView(ICollectionViewModel view) => views[view.CollectionViewName] = view;

    /// <summary>Does nothing in a collection of which nothing is ever new.</summary>
    public void MarkArchetypeAsSeen(string view, ArchetypeID card)
    {
        if (mostOf(view) < 0)
        {
            return;
        }

        if (!seen.TryGetValue(view, out var marks))
        {
            seen[view] = marks = [];
        }

        if (marks.GetValueOrDefault(card) != countOf(view, card))
        {
            marks[card] = countOf(view, card);
            version++;
            CloudDataIsDirty = true;
        }
    }

    /// <summary>Nobody has to look at power cards that there are without limit.</summary>
    public bool IsNew(string view, ArchetypeComponent card) =>
        (seen.TryGetValue(view, out var marks) || view != AccountCollectionViewModel.Name)
        && Math.Min(countOf(view, card.ArchetypeID), mostOf(view)) > (marks?.GetValueOrDefault(card.ArchetypeID) ?? 0)
        && ArchetypeUtil.GetCardType(card) is { IsFreeMana: false };

    public string SerializeCloudData() => JSON.ToJSON(seen.Where(static view => isOfUse(view.Key)).ToDictionary(
        static view => view.Key,
        static view => view.Value.GroupBy(static card => card.Value, static card => card.Key)
            .ToDictionary(static cards => cards.Key.ToString(CultureInfo.InvariantCulture), static cards => cards.ToList())));

    public void DeserializeCloudData(string text)
    {
        seen.Clear();
        seenVersion = 0;
        version++;

        foreach (var (view, counts) in CloudDataText.Read<Dictionary<string, Dictionary<string, List<ArchetypeID>>>>(text) ?? [])
        {
            var marks = seen[view] = [];

            foreach (var (count, cards) in counts)
            {
                if (int.TryParse(count, CultureInfo.InvariantCulture, out var number))
                {
                    cards.ForEach(card => marks[card] = number);
                }
            }
        }
    }

    public void InitializeCloudDataFromLegacyData()
    {
    }

    /// <summary>They kept nothing that would be worth it: whoever comes from there has seen all they own.</summary>
    public IEnumerator InitializeFromLegacyData()
    {
        yield break;
    }

    /// <summary>
    /// Whoever begins has seen all they own, or all of it would be marked as new. That is worth storing as soon as there is something new.
    /// </summary>
    protected override void OnFrame()
    {
        if (seenVersion == 0 && seen.ContainsKey(AccountCollectionViewModel.Name))
        {
            return;
        }

        if (!Finder.TryFind(out VtrCloudPrefsProvider? stored) || !stored.Initialized || !Finder.TryFind(out Collection? collection) || !collection.Initialized)
        {
            return;
        }

        if (seenVersion == 0)
        {
            seen[AccountCollectionViewModel.Name] = collection.CardCounts.ToDictionary(static card => card.Key, static card => card.Value.Total);
            seenVersion = collection.Version;
            version++;
        }
        else if (seenVersion != collection.Version)
        {
            seenVersion = 0;
            CloudDataIsDirty = true;
        }
    }

    /// <summary>Marks would pile up until the server has no room for them. Those of a tournament are of use while the player takes part.</summary>
    private static bool isOfUse(string view)
    {
        if (view == AccountCollectionViewModel.Name)
        {
            return true;
        }

        if (!view.StartsWith(ofTournaments, StringComparison.Ordinal) || !Guid.TryParse(view.AsSpan(ofTournaments.Length), out var id))
        {
            return false;
        }

        var (entry, now, older) = (new TournamentEntryID(id), TournamentsV2Provider.Find(), AsyncTournamentsProvider.Find());
        return !now.Initialized || !now.FeatureEnabled || !older.Initialized
            || now.GetEntry(entry) is { Active: true } || older.GetTournamentProgress(entry) is not null;
    }

    private int mostOf(string view) => view == AccountCollectionViewModel.Name ? AccountCollectionViewModel.Instance.CollectionMaxSeenCountForNew
        : views.TryGetValue(view, out var known) ? known.CollectionMaxSeenCountForNew
        : -1;

    private int countOf(string view, ArchetypeID card) => view == AccountCollectionViewModel.Name ? Collection.Find().GetTotalCount(card)
        : views.TryGetValue(view, out var known) ? known.CollectionViewStacks.Counts.GetValueOrDefault(card)
        : 0;
}
