using vantrel.data;
using vrk.core.attributes;
using vrk.core.data;

namespace vantrel.tips;

/// <summary>A tip, ready to be shown.</summary>
public sealed class TipData : DataComponent
{
    private readonly TipEventData? conditions;

    public TipData(Tip tip)
    {
        ID = tip.ID!;
        Flavors = tip.Flavors;
        var awaited = read<TipEvent>(tip.EventJson);
        EventName = awaited.Name;
        conditions = awaited.Data is { Length: > 0 } data ? read<TipEventData>(data) : null;
        Content = read<TipContent>(tip.DataJson);
        DontShowAgain = Content.DismissByDefault;
    }

    public TipID ID { get; }

    public string EventName { get; }

    public IReadOnlyList<string> Flavors { get; }

    public TipContent Content { get; }

    /// <inheritdoc cref="TipEventData.PrefabName"/>
    public string? PrefabName => conditions?.PrefabName;

    /// <inheritdoc cref="TipEventData.VO"/>
    public string? VO => conditions?.VO;

    /// <summary>Whether it belongs to what the player does at this moment.</summary>
    public bool IsForThisScene => SceneStateTipQualifier.Hold(conditions?.SceneQualifiers ?? []);

    /// <summary>The player has seen enough of it.</summary>
    public bool DontShowAgain { get; set; }

    /// <summary>Whether it says what it speaks of. Some only stand in the glossary, and others are for the first thing that comes.</summary>
    public bool HasPredicate => conditions?.Predicates is not null;

    /// <summary>Whether it speaks of something with these attributes.</summary>
    public bool AssertPredicate(IHasAttributes subject) =>
        conditions?.Predicates is { } predicates && Array.Exists(predicates, one => AttributePredicateMatcher.Matches(subject, one));

    /// <summary>What shows it comes and goes, and a tip can come again.</summary>
    protected override DataComposition? compose() => new(this, new BasicName(L.LT(Content.Title)), new LocalizedDescription(new LocalizableText(Content.Body)));

    private static T read<T>(string json)
        where T : class, new()
    {
        try
        {
            return JSON.Deserialize<T>(json) ?? new T();
        }
        catch (VrkModelAnalysisException failure)
        {
            // The others can be shown all the same.
            Log.Error($"Could not parse {typeof(T).Name} from JSON string: {json}: {failure.Message}");
            return new T();
        }
    }
}
