using System.Globalization;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;

namespace vantrel.decks.model;

/// <summary>
/// One shown card of a pile, whatever number of copies there is. The premium version can stand in the same stack. Two stacks of the
/// same card are equal, from whatever piles.
/// </summary>
public sealed class ArchetypeStack : VersionedDataComponent, IEquatable<ArchetypeStack>
{
    private readonly ArchetypeComponent commonArchetype;
    private readonly ArchetypeComponent? premiumArchetype;
    private int commonCount;
    private int premiumCount;
    private bool? hasUnlockedPremiumMana;

    /// <param name="commonArchetype">The only version of the card, or the regular one.</param>
    /// <param name="stacksSource">Knows the counts; null if they are only what is set.</param>
    /// <param name="premiumArchetype">Shares the stack.</param>
    public ArchetypeStack(ArchetypeComponent commonArchetype, IArchetypeStacks? stacksSource = null, ArchetypeComponent? premiumArchetype = null)
    {
        (this.commonArchetype, this.premiumArchetype, StacksSource) = (commonArchetype, premiumArchetype, stacksSource);
        CommonArchetypeComposition = commonArchetype.Composition!.ShallowClone();
        PremiumArchetypeComposition = premiumArchetype?.Composition!.ShallowClone();
        IsPremiumOnlyStack = CardTypeData.Get(CommonArchetypeComposition) is { IsPremium: true };
    }

    public DataComposition CommonArchetypeComposition { get; }

    public DataComposition? PremiumArchetypeComposition { get; }

    public IArchetypeStacks? StacksSource { get; }

    /// <summary>There is no regular version.</summary>
    public bool IsPremiumOnlyStack { get; }

    /// <summary>Whether players can have a closer look at the card.</summary>
    public bool ZoomStack { get; set; } = true;

    /// <summary>Nothing can be done with the card.</summary>
    public bool DisplayOnly { get; set; }

    public int CommonCount
    {
        get
        {
            CommonCount = countOf(commonArchetype, commonCount);
            return commonCount;
        }

        set => change(ref commonCount, value);
    }

    public int PremiumCount
    {
        get
        {
            PremiumCount = countOf(premiumArchetype, premiumCount);
            return premiumCount;
        }

        set => change(ref premiumCount, value);
    }

    public int Count => CommonCount + PremiumCount;

    /// <summary>The version that is shown: the premium one as soon as there is one copy of it.</summary>
    public ArchetypeComponent ActiveArchetype => PremiumCount >= 1 ? premiumArchetype! : commonArchetype;

    public ArchetypeID ActiveArchetypeID => ActiveArchetype.ArchetypeID;

    public DataComposition RenderComposition => PremiumCount >= 1 ? PremiumArchetypeComposition! : CommonArchetypeComposition;

    public ArchetypeID CommonArchetypeID => commonArchetype.ArchetypeID;

    public ArchetypeID? PremiumArchetypeID => premiumArchetype?.ArchetypeID;

    /// <summary>Whether players have the premium version without limit.</summary>
    public bool HasUnlockedPremiumMana =>
        hasUnlockedPremiumMana ??= PremiumArchetypeID is { } id && StacksSource?.BasicMana.Premium.Values.Any(cards => cards.Contains(id)) == true;

    public override ulong Version
    {
        get
        {
            _ = Count;
            return base.Version + Collection.Find().Version;
        }
    }

    public bool HasArchetype(ArchetypeID id) => id.Equals(CommonArchetypeID) || id.Equals(PremiumArchetypeID);

    /// <summary>Regular copies go first.</summary>
    public ArchetypeID GetIDToSubtract() => PremiumArchetypeID is { } premium && CommonCount < 1 ? premium : CommonArchetypeID;

    /// <summary>The version of which another copy comes into the stack.</summary>
    /// <param name="available">Those that the player has left.</param>
    public ArchetypeID GetIDToAdd(IReadOnlyDictionary<ArchetypeID, int> available) =>
        !(PremiumCount < 1 && CommonAvailable(available)) && PremiumAvailable(available) ? PremiumArchetypeID! : CommonArchetypeID;

    public bool CommonAvailable(IReadOnlyDictionary<ArchetypeID, int> available) => available.GetValueOrDefault(CommonArchetypeID) > 0;

    public bool PremiumAvailable(IReadOnlyDictionary<ArchetypeID, int> available) =>
        PremiumArchetypeID is { } id && available.GetValueOrDefault(id) > 0;

    public int TotalRemainingCountInSource(IReadOnlyDictionary<ArchetypeID, int> counts) =>
        counts.GetValueOrDefault(CommonArchetypeID) + (PremiumArchetypeID is { } id ? counts.GetValueOrDefault(id) : 0);

    /// <summary>1 for a card that the player doesn't own and would have to, otherwise 0.</summary>
    public float GetGrayscale()
    {
        var collection = Collection.Find();
        var isOwned = collection.GetTotalCount(CommonArchetypeID) > 0 || (PremiumArchetypeID is { } id && collection.GetTotalCount(id) > 0);
        var isFree = CardTypeData.Get(CommonArchetypeComposition) is { IsFreeMana: true }
            || Composition?.TryGetOne<ArchetypeSourceData>()?.Source is ArchetypeSourceData.Sources.Draft or ArchetypeSourceData.Sources.Event;
        return isOwned || isFree ? 0 : 1;
    }

    /// <summary>The same card with counts of its own.</summary>
    public override DataComponent Clone() => new ArchetypeStack(commonArchetype, StacksSource, premiumArchetype);

    public bool Equals(ArchetypeStack? other) => other is not null && other.CommonArchetypeID.Equals(CommonArchetypeID);

    public override bool Equals(object? obj) => Equals(obj as ArchetypeStack);

    public override int GetHashCode() => CommonArchetypeID.GetHashCode();

    public override string ToString()
    {
        var name = CommonArchetypeComposition.TryGetOne<NameData>()?.Name;
        var premium = PremiumArchetypeID is { } id ? string.Create(CultureInfo.InvariantCulture, $"\n  Premiums: {PremiumCount} -- {id}") : "";
        return string.Create(CultureInfo.InvariantCulture, $"[ArchetypeStack: {name}\n  Commons: {CommonCount} -- {CommonArchetypeID}{premium}]");
    }

    private int countOf(ArchetypeComponent? version, int known) =>
        version is null || StacksSource is null ? known : StacksSource.Counts.TryGetValue(version.ArchetypeID, out var count) ? count : 0;
}
