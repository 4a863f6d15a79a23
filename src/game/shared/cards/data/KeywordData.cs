using vantrel.cards.archetypes;
using vantrel.localization;
using vantrel.match;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.ui.text;

namespace vantrel.cards.data;

/// <summary>A card's keywords, with the line of text that names them.</summary>
/// <param name="attributes">The card's.</param>
/// <param name="statuses">The card's.</param>
/// <param name="entity">The card in a match. There the line shows which keywords are new and which are used up.</param>
public sealed class KeywordData(ReadOnlyAttributes attributes, CardStatusData statuses, EntityComponent? entity) : IVersionedModel
{
    private static readonly HashSet<string> triggerable = ["Aegis", "BattleSkillA", "Killer", "Revenge", "BattleSkillF", "KeywordM"];

    private readonly List<KeywordCount> counts = [];
    private string keywordText = "";
    private ulong localVersion;
    private ulong keywordVersion;

    /// <summary>What the card was last seen to be attached to or to lie in, and its statuses.</summary>
    private EntityComponent? parent;
    private CardStatusData? parentStatuses;

    public string KeywordText => updated().keywordText;

    /// <summary>How many different keywords the card has.</summary>
    public int Count => updated().counts.Count;

    public bool InPlay => inPlay.Value == true;

    /// <summary>Whether the line shows what differs from the printed card.</summary>
    public bool ColorModifiedKeywords
    {
        get;
        set
        {
            field = value;
            localVersion++;
        }
    } = entity is not null;

    public ulong Version =>
        localVersion + L.Version + keywords.Version + archID.Version + inPlay.Version + keywordICost.Version + invisible.Version + statuses.Version
        + Versions.Of(entity) + Versions.Of(findParentStatuses());

    private Attribute<string[]> keywords => attributes.GetAttribute(VantrelAttributes.KeywordList);

    private Attribute<ArchetypeID> archID => attributes.GetAttribute(VantrelAttributes.ArchID);

    private Attribute<bool?> inPlay => attributes.GetAttribute(VantrelAttributes.InPlay);

    private Attribute<int?> keywordICost => attributes.GetAttribute(VantrelAttributes.KeywordICost);

    private Attribute<bool?> invisible => attributes.GetAttribute(VantrelAttributes.KeywordMStatus);

    /// <summary>The keyword at a place in the line. Read <see cref="Count"/> first.</summary>
    public string this[int index] => counts[index].Keyword;

    /// <summary>Whether a keyword can be used up.</summary>
    public static bool IsTriggereableStatus(string keyword) => triggerable.Contains(keyword);

    /// <summary>The keyword's name in the player's language.</summary>
    public static string GetLocString(string keyword, int count)
    {
        var key = Finder.FindOrThrow<VantrelGameTermsProvider>().KeywordLocKeys.GetValueOrDefault(keyword, keyword);
        var isNumbered = keyword is ShiftData.Name or "Nomad" || (count > 1 && keyword is "Warcry" or "KeywordG");
        return SceneLocalizationCache.GetValue(isNumbered ? key + ".multi" : key, count);
    }

    /// <summary>Battle skills come first, then flying, then the others by name.</summary>
    public static int CompareKeywords(string a, string b)
    {
        if (a == b)
        {
            return 0;
        }

        var battleSkills = Finder.FindOrThrow<VantrelGameTermsProvider>().BattleSkills;
        var order = battleSkills.Contains(b).CompareTo(battleSkills.Contains(a));
        order = order == 0 ? (b == "Flying").CompareTo(a == "Flying") : order;
        return order == 0 ? string.CompareOrdinal(GetLocString(a, 1), GetLocString(b, 1)) : order;
    }

    public bool HasKeyword(string name) => GetKeywordCount(name) > 0;

    public int GetKeywordCount(string name)
    {
        foreach (var known in updated().counts)
        {
            if (known.Keyword == name)
            {
                return known.Count;
            }
        }

        return 0;
    }

    /// <summary>Whether the keyword is used up. What a weapon gives to its unit is used up with the unit's.</summary>
    public bool CheckForTriggeredStatuses(string keyword)
    {
        if ((!InPlay && keyword != "Revenge") || statuses.IsKeywordActiveInStatus(keyword))
        {
            return false;
        }

        return keyword != "Revenge" && !EntityUtil.IsPile(entity?.Parent) && findParentStatuses() is { } holder
            ? !holder.IsKeywordActiveInStatus(keyword)
            : keyword != "KeywordM" || invisible.Value == false;
    }

    public override string ToString() => $"KeywordData - Keywords: {string.Join(", ", updated().counts)}";

    private CardStatusData? findParentStatuses()
    {
        if (parent != entity?.Parent)
        {
            parent = entity?.Parent;
            parentStatuses = parent?.Composition?.TryGetOne<CardStatusData>();
        }

        return parentStatuses;
    }

    private KeywordData updated()
    {
        var version = Version;

        if (keywordVersion != version)
        {
            keywordVersion = version;
            count();
            keywordText = write();
        }

        return this;
    }

    private void count()
    {
        counts.Clear();

        foreach (var keyword in keywords.Value ?? [])
        {
            var known = counts.FindIndex(count => count.Keyword == keyword);

            if (known >= 0)
            {
                counts[known] = new KeywordCount(keyword, counts[known].Count + 1);
            }
            else if (keyword != ShiftData.Name)
            {
                counts.Add(new KeywordCount(keyword, 1));
            }
        }

        if (counts.Count > 1)
        {
            counts.Sort();
        }
    }

    private string write()
    {
        var line = L.Join(counts.Select(count => write(count.Keyword, count.Count)));

        // Chinese letters are hard to read in bold.
        return line.Length == 0 || TextLocalization.CurrentLocale == TextLocalization.Locale.zh_CN ? line : $"<b>{line}</b>";
    }

    private string write(string keyword, int count)
    {
        var text = GetLocString(keyword, count);

        return !ColorModifiedKeywords ? text
            : isUseless(keyword) ? $"<color=555555>{text}</color>"
            : isPrinted(keyword, count) || (keyword == "KeywordM" && invisible.Value == true) ? text
            : $"<color={DynamicTextParser.UpModColor}>{text}</color>";
    }

    private bool isUseless(string keyword) =>
        (IsTriggereableStatus(keyword) && CheckForTriggeredStatuses(keyword))
        || (keyword == "Deadly" && statuses.SuppressEffects.Contains("DeadlyDoesntAffectDamage"));

    private bool isPrinted(string keyword, int count) =>
        archID.Value is { } id
        && Finder.FindOrThrow<Archetypes>().TryGetArchetype(id, out var archetype)
        && (archetype.GetAttribute(VantrelAttributes.KeywordList).Value ?? []).Count(printed => printed == keyword) == count;
}
