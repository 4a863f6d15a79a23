using vrk.core.archetypes;

namespace vrk.core.decks.tracker;

/// <summary>A card of a tracked pile, as viewers are told of it. What isn't to be told is null.</summary>
public sealed class DeckTrackerCard : VersionedDataComponent
{
    [JsonName("archetypeID")]
    public ArchetypeID? ArchetypeId { get; init; }

    /// <summary>How many the pile had at first.</summary>
    [JsonName("initialCount")]
    public int? InitialCount
    {
        get;
        set => set(ref field, value);
    }

    /// <summary>How many it has.</summary>
    [JsonName("currentCount")]
    public int? CurrentCount
    {
        get;
        set => set(ref field, value);
    }

    /// <summary>How many have left it.</summary>
    [JsonName("removedCount")]
    public int? RemovedCount
    {
        get;
        set => set(ref field, value);
    }

    [JsonName("name")]
    public string Name { get; init; } = "";

    [JsonName("cost")]
    public string Cost { get; init; } = "";

    /// <summary>The names of its colours.</summary>
    [JsonName("faction")]
    public IReadOnlyList<string>? Faction { get; init; }

    [JsonName("type")]
    public string Type { get; init; } = "";

    /// <summary>The same card without any numbers.</summary>
    public override DataComponent Clone() => new DeckTrackerCard { ArchetypeId = ArchetypeId, Name = Name, Cost = Cost, Faction = Faction, Type = Type };

    private void set(ref int? count, int? value)
    {
        count = value;
        markDirty();
    }
}
