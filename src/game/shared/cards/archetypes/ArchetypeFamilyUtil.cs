using System.Collections;
using System.Globalization;
using System.Text;
using vantrel.cards.data;
using vantrel.collection;
using vantrel.decks.text;
using vrk.core.archetypes;

namespace vantrel.cards.archetypes;

/// <summary>
/// Knows which archetypes are versions of the same card. A service of the scene. The families are found anew whenever the
/// archetypes change, a part in each frame; who asks before the end has the rest found at once. Sets that were given out before
/// stay as they were.
/// </summary>
public sealed class ArchetypeFamilyUtil : VersionedView<Archetypes>
{
    /// <summary>The cards that have versions.</summary>
    public static readonly IReadOnlyList<CardTypes> ValidCardTypes =
        [CardTypes.Power, CardTypes.Unit, CardTypes.Spell, CardTypes.Item, CardTypes.CardTypeA];

    /// <summary>For whatever has no family. Nobody may write to it.</summary>
    public static readonly HashSet<ArchetypeID> EmptyArchetypeSet = [];

    /// <summary>How long it looks for families in each frame, in seconds.</summary>
    private const double frameTime = 0.004;

    private readonly Dictionary<ArchetypeID, ArchetypeFamily> archetypeFamilyMap = [];
    private readonly Dictionary<CardExportKey, ArchetypeFamily> archetypeFamilyExportKeyMap = [];

    /// <summary>Finds the families, one archetype after the other; null when all are found.</summary>
    private IEnumerator? search;

    /// <summary>Whether all families are known.</summary>
    /// <param name="atOnce">Finds the rest now, if there are archetypes.</param>
    public bool AreFound(bool atOnce)
    {
        find(atOnce ? double.PositiveInfinity : 0);
        return Model.Exists() && search is null;
    }

    /// <summary>Null for what has no family.</summary>
    public ArchetypeID? GetBaseArchetypeID(ArchetypeComponent archetype) => GetBaseArchetypeID(archetype.ArchetypeID);

    /// <inheritdoc cref="GetBaseArchetypeID(ArchetypeComponent)"/>
    public ArchetypeID? GetBaseArchetypeID(ArchetypeID id) => familyOf(id)?.BaseArchetypeID;

    public HashSet<ArchetypeID> GetArchetypeFamilySet(ArchetypeID id) =>
        familyOf(id)?.AllArchetypeIDs ?? EmptyArchetypeSet;

    /// <summary>The versions of the card that a line of a deck list names.</summary>
    public HashSet<ArchetypeID> GetArchetypeFamilySet(CardExportKey key)
    {
        find();
        return archetypeFamilyExportKeyMap.GetValueOrDefault(key)?.AllArchetypeIDs ?? EmptyArchetypeSet;
    }

    public HashSet<ArchetypeID> GetArchetypeFamilyRegularSet(ArchetypeID id) =>
        familyOf(id)?.RegularArchetypeIDs ?? EmptyArchetypeSet;

    public HashSet<ArchetypeID> GetArchetypeFamilyPremiumSet(ArchetypeID id) =>
        familyOf(id)?.PremiumArchetypeIDs ?? EmptyArchetypeSet;

    /// <summary>The premium version of a regular card with the same picture, or the other way round; null if there is none.</summary>
    public ArchetypeID? GetDoppelgangerID(ArchetypeComponent archetype)
    {
        if (!hasFamily(archetype))
        {
            return null;
        }

        if (familyOf(archetype.ArchetypeID) is not { } family)
        {
            Log.Warning($"No archetype family found for archetype {archetype.ArchetypeID}.");
            return null;
        }

        var art = artVersionOf(archetype);

        if (!family.ArtVersionPairsMap.TryGetValue(art, out var pair))
        {
            Log.Warning(string.Create(
                CultureInfo.InvariantCulture, $"No art version {art} pair for base archetype {family.BaseArchetypeID}."));
            return null;
        }

        return isPremium(archetype) ? pair.RegularID : pair.PremiumID;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        StartTask(waitForArchetypes());
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        find(frameTime);
    }

    /// <summary>When a session ends there are none for a moment.</summary>
    protected override void dirtyUpdate() => search = Model!.Initialized ? findAll([.. Model.All.Values]) : null;

    private ArchetypeFamily? familyOf(ArchetypeID id)
    {
        find();
        return archetypeFamilyMap.GetValueOrDefault(id);
    }

    private void find(double seconds = double.PositiveInfinity)
    {
        for (var end = Time.Real + seconds; search is not null && Time.Real <= end;)
        {
            if (!search.MoveNext())
            {
                search = null;
                SortUtil.InitializeSeekPowerArchetypeSet();
            }
        }
    }

    private IEnumerator findAll(ArchetypeComponent[] archetypes)
    {
        archetypeFamilyMap.Clear();
        archetypeFamilyExportKeyMap.Clear();
        archetypeFamilyMap.EnsureCapacity(archetypes.Length);
        archetypeFamilyExportKeyMap.EnsureCapacity(archetypes.Length);
        var warnings = new List<string>();

        foreach (var archetype in archetypes)
        {
            if (!archetypeFamilyMap.ContainsKey(archetype.ArchetypeID) && hasFamily(archetype))
            {
                add(archetype, warnings);
            }

            yield return null;
        }

        if (warnings.Count > 0)
        {
            var text = new StringBuilder();
            text.Append(CultureInfo.InvariantCulture, $"ArchetypeFamilyUtil encountered {warnings.Count} warnings ");
            text.Append("while processing archetypes, these need to be fixed!");
            warnings.ForEach(warning => text.Append("\n   ").Append(warning));
            Log.Warning(text.ToString());
        }
    }

    private static bool hasFamily(ArchetypeComponent archetype) =>
        archetype.GetAttribute(VantrelAttributes.CardType).Value is { } type && ValidCardTypes.Contains(type);

    private static bool isPremium(ArchetypeComponent archetype) => archetype.GetAttribute(VantrelAttributes.IsPremium).Value == true;

    private static int artVersionOf(ArchetypeComponent archetype) => archetype.GetAttribute(VantrelAttributes.ArtVersion).Value ?? 0;

    /// <summary>Hidden and special cards don't stand in deck lists, except for power cards.</summary>
    private static bool mayClaimExportKey(ArchetypeComponent archetype, CardTypeData type) =>
        type.IsMana || (type.Rarity != Rarities.Special && !ArchetypeUtil.IsHidden(archetype));

    private IEnumerator waitForArchetypes()
    {
        var archetypes = Archetypes.Find();

        while (!archetypes.Initialized)
        {
            yield return null;
        }

        Model = archetypes;
    }

    private void add(ArchetypeComponent archetype, List<string> warnings)
    {
        var ancestor = findBase(archetype);

        if (!archetypeFamilyMap.TryGetValue(ancestor.ArchetypeID, out var family))
        {
            family = new ArchetypeFamily(ancestor.ArchetypeID);
            add(ancestor, family, warnings);
        }

        if (archetype != ancestor)
        {
            add(archetype, family, warnings);
        }
    }

    /// <summary>The topmost known parent. Of parents in a circle it is the one with the lowest identifier, for each of them alike.</summary>
    private ArchetypeComponent findBase(ArchetypeComponent archetype)
    {
        var (slow, fast) = (archetype, archetype);

        while (findParent(fast) is { } next)
        {
            fast = next;

            if (findParent(fast) is not { } afterNext)
            {
                break;
            }

            fast = afterNext;
            slow = findParent(slow)!;

            if (slow == fast)
            {
                return findLowestOfCircle(slow);
            }
        }

        return fast;
    }

    private ArchetypeComponent findLowestOfCircle(ArchetypeComponent start)
    {
        var lowest = start;

        for (var member = findParent(start)!; member != start; member = findParent(member)!)
        {
            if (member.ArchetypeID.CompareTo(lowest.ArchetypeID) < 0)
            {
                lowest = member;
            }
        }

        return lowest;
    }

    private ArchetypeComponent? findParent(ArchetypeComponent archetype) =>
        archetype.GetAttribute(VantrelAttributes.Parent).Value is { } parent
        && Model!.TryGetArchetype(new ArchetypeID((Guid)parent), out var found)
            ? found
            : null;

    private void add(ArchetypeComponent archetype, ArchetypeFamily family, List<string> warnings)
    {
        archetypeFamilyMap[archetype.ArchetypeID] = family;
        family.Add(archetype.ArchetypeID, isPremium(archetype));
        addToPair(archetype, family);

        if (ArchetypeUtil.GetCardType(archetype) is { } type)
        {
            addExportKey(archetype, type, family, warnings);
        }
    }

    private static void addToPair(ArchetypeComponent archetype, ArchetypeFamily family)
    {
        var (id, art) = (archetype.ArchetypeID, artVersionOf(archetype));
        var pair = family.ArtVersionPairsMap.GetValueOrDefault(art);
        var premium = isPremium(archetype);

        if ((premium ? pair.PremiumID : pair.RegularID) is { } known)
        {
            Log.Error(string.Create(
                CultureInfo.InvariantCulture,
                $"Archetype {id} with base archetype {family.BaseArchetypeID} conflicts with {known} as the {(premium ? "premium" : "regular")} for art version {art}."));
            return;
        }

        family.ArtVersionPairsMap[art] = premium ? pair with { PremiumID = id } : pair with { RegularID = id };
    }

    private void addExportKey(ArchetypeComponent archetype, CardTypeData type, ArchetypeFamily family, List<string> warnings)
    {
        var key = new CardExportKey(type.SetNumber, type.CardNumber);

        if (archetypeFamilyExportKeyMap.TryGetValue(key, out var owner))
        {
            if (owner.BaseArchetypeID != family.BaseArchetypeID)
            {
                warnings.Add(string.Create(
                    CultureInfo.InvariantCulture,
                    $"{owner.BaseArchetypeID} and {family.BaseArchetypeID} share the same card export key! SetNumber: {key.SetNumber}, CardNumber: {key.CardNumber}.  This should never happen, please update the data for one of these cards to resolve this conflict!"));
            }
        }
        else if (mayClaimExportKey(archetype, type))
        {
            archetypeFamilyExportKeyMap.Add(key, family);
        }
    }
}
