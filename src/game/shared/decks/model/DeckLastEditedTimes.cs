using vantrel.preferences;
using vrk.core.decks;
using vrk.core.time;

namespace vantrel.decks.model;

/// <summary>Knows when the player last changed or played each deck. The latest one stands first among them.</summary>
public sealed class DeckLastEditedTimes : Component
{
    private LastUsedLookup? lookup;

    /// <summary>Each account has its own.</summary>
    private LastUsedLookup times => lookup is not null && lookup.Source == Prefs.Instance.DeckLastUsedTimes ? lookup : lookup = read();

    public bool DeckHasTimeSet(DeckID deck) => times.Times.ContainsKey(deck);

    /// <summary>In seconds since the beginning of 1970. A deck without one gets the present time.</summary>
    public long LastTimeUsed(DeckID deck)
    {
        if (!DeckHasTimeSet(deck))
        {
            SetTimeForDeck(deck);
        }

        return times.Times[deck];
    }

    /// <summary>The player has just used the deck.</summary>
    public void SetTimeForDeck(DeckID deck)
    {
        var order = Finder.FindOrThrow<CloudPrefsDeckOrder>();
        order.DeckIDs.Remove(deck);
        order.DeckIDs.Insert(0, deck);
        order.CloudDataIsDirty = true;

        times.Times[deck] = UnixTimeUtil.ToUnixTimeSeconds(Engine.Current.Host.Now.UtcDateTime);
        store();
    }

    /// <summary>The player has deleted the deck. What is kept is written whole each time, so it mustn't have all that they ever had.</summary>
    public void Forget(DeckID deck)
    {
        var order = Finder.FindOrThrow<CloudPrefsDeckOrder>();
        order.DeckIDs.Remove(deck);
        order.CloudDataIsDirty = true;

        if (times.Times.Remove(deck))
        {
            store();
        }
    }

    private void store()
    {
        var changed = times;
        changed.Source = JSON.ToJSON(changed);
        Prefs.Instance.DeckLastUsedTimes.Set(changed.Source);
    }

    private static LastUsedLookup read()
    {
        string stored = Prefs.Instance.DeckLastUsedTimes;

        if (!JSON.TryDeserialize(stored, out LastUsedLookup? found) && stored.Length > 0)
        {
            Log.Warning($"Failed to deserialize last used times: \"{stored}\"");
        }

        found ??= new LastUsedLookup();
        found.Source = stored;
        return found;
    }

    public sealed class LastUsedLookup
    {
        [JsonName("time")]
        public Dictionary<DeckID, long> Times { get; init; } = [];

        /// <summary>The text that it stands for.</summary>
        internal string Source { get; set; } = "";
    }
}
