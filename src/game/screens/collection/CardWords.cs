using System.Globalization;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.collection;

/// <summary>What players find a card by, written so that a search only has to look for letters in it.</summary>
internal sealed class CardWords
{
    /// <summary>Outside a match no card has a status.</summary>
    private static readonly CardStatusData noStatuses = new();

    private static readonly (string Icon, string Key)[] icons =
    [
        .. ColorConstants.PrimaryColors.Select(static color => ($"{color}Icon", EnumUtil.GetLocalizationKey(color))),
        ("StrengthIcon", "deckbuilder.searchicons.strength"), ("HealthIcon", "deckbuilder.searchicons.health"), ("ArmorIcon", "deckbuilder.searchicons.armor"),
    ];

    private readonly FoundBy card;

    /// <summary>Counts only if the card itself is looked for, and not another one that names it.</summary>
    private readonly FoundBy? itself;

    private CardWords(FoundBy card, FoundBy? itself, ArchetypeID[] linked) => (this.card, this.itself, Linked) = (card, itself, linked);

    /// <summary>The cards that this one speaks of.</summary>
    public ArchetypeID[] Linked { get; }

    /// <summary>
    /// Works on any thread, and leaves no data object behind, which thousands of cards would need a lot of memory for.
    /// </summary>
    public static CardWords Of(ArchetypeComponent card)
    {
        ReadOnlyAttributes attributes = card;
        var type = new CardTypeData(attributes);
        var text = new CardTextLookup(attributes, new NonMatchCardText(attributes), noStatuses, entity: null);
        var colors = new CardColorsData(attributes).ColorList;
        var names = (attributes.GetAttribute(VantrelAttributes.KeywordList).Value ?? []).Distinct()
            .Select(static keyword => KeywordData.GetLocString(keyword, 1));

        var words = FoundBy.Of(
            [
                attributes.GetAttribute(VantrelAttributes.Name).Value?.DisplayText, type.FormattedTypeLine, nameIcons(text.DisplayText), nameOf(kindOf(type)),
                type.Rarity is >= Rarities.Weekly and <= Rarities.Legendary and var rarity ? nameOf(rarity) : null, .. colors.Select(nameOf),
            ],
            [.. names, .. type.SubTypes.Select(static subtype => L.TryLocalize($"enum.vantrel.enums.Subtypes.{subtype}", out var name) ? name : subtype)],
            [.. text.SearchTerms.Select(static term => textOf($"deckbuilder.searchterms.{term}.name")), .. numbersOf(new CardStatsData(attributes))]);

        return new CardWords(words, itselfOf(type, colors, attributes), findLinked(attributes));
    }

    /// <summary>Reads what <see cref="Write"/> has written.</summary>
    public static CardWords Read(BinaryReader content)
    {
        var (card, itself) = (FoundBy.Read(content), content.ReadBoolean() ? FoundBy.Read(content) : null);
        var linked = content.Read7BitEncodedInt() is var count and not 0 ? new ArchetypeID[count] : [];

        for (var i = 0; i < linked.Length; i++)
        {
            linked[i] = new ArchetypeID(content.ReadString());
        }

        return new CardWords(card, itself, linked);
    }

    public void Write(BinaryWriter content)
    {
        card.Write(content);
        content.Write(itself is not null);
        itself?.Write(content);
        content.Write7BitEncodedInt(Linked.Length);
        Array.ForEach(Linked, card => content.Write(card.ToString()));
    }

    /// <param name="word">What is looked for.</param>
    /// <param name="isLinked">Whether the card was come upon by another one that names it.</param>
    public bool Has(SearchWord word, bool isLinked) => card.Has(word) || (!isLinked && itself?.Has(word) == true);

    private static FoundBy? itselfOf(CardTypeData type, IReadOnlyList<Colors> colors, ReadOnlyAttributes attributes)
    {
        var pair = colors.Count < 2 ? null : MultiFactionPairs.PairColorMappings
            .Where(pair => pair.Value.Length == colors.Count && pair.Value.All(colors.Contains)).Select(static pair => nameOf(pair.Key)).FirstOrDefault();
        var terms = (attributes.GetAttribute(VantrelAttributes.KeywordsAndGameTermsHanger).Value ?? [])
            .Select(static term => textOf($"hanger.gameterms.{term}.name")).Where(static name => name is not null).ToArray();
        return pair is null && terms.Length == 0 && type.ArtVersion == 0 ? null
            : FoundBy.Of([pair], terms, [type.ArtVersion != 0 ? textOf("deckbuilder.filter.alternate") : null]);
    }

    private static ArchetypeID[] findLinked(ReadOnlyAttributes attributes)
    {
        var found = new List<ArchetypeID>();

        foreach (var id in attributes.GetAttribute(VantrelAttributes.ArchetypesHanger).Value ?? [])
        {
            if (Finder.FindOrThrow<Archetypes>().TryGetArchetype(id, out _))
            {
                found.Add(id);
            }
            else
            {
                Log.Error($"Archetype ID {id} does not exist in Archetypes.");
            }
        }

        return found.Count > 0 ? [.. found] : [];
    }

    /// <summary>Whoever has a strength is found by it, by its health or armor, and by both, as in "3/2". A weapon adds: "+3".</summary>
    private static IEnumerable<string?> numbersOf(CardStatsData stats)
    {
        if (stats.Strength is not { } strength)
        {
            yield break;
        }

        var (first, second) = (write(strength), write(stats.Health ?? stats.Armor ?? 0));
        yield return first;
        yield return second;
        yield return $"{first}/{second}";

        if (stats.HasStrengthBonus)
        {
            yield return "+" + first;
            yield return "+" + second;
            yield return $"+{first}/+{second}";
            yield return $"+{first}/{second}";
        }

        static string write(int number) => number.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Items that say no more are like those that the game knows.</summary>
    private static VisualCardTypes kindOf(CardTypeData card) => card.CardType == CardTypes.Item ? VisualCardTypes.Attachment : card.GetVisualType();

    private static string? nameOf<T>(T value)
        where T : struct, Enum => textOf(EnumUtil.GetLocalizationKey(value));

    private static string? textOf(string key) => L.TryLocalize(key, out var text) ? text : null;

    /// <summary>Puts words in the places of small pictures.</summary>
    private static string nameIcons(string rules)
    {
        if (rules.Contains("<img=", StringComparison.Ordinal))
        {
            foreach (var (icon, key) in icons)
            {
                rules = rules.Replace($"<img=TextIcons/{icon}/>", $" {textOf(key)} ", StringComparison.Ordinal);
            }
        }

        return rules;
    }

    /// <param name="words">Found by how they begin.</param>
    /// <param name="names">Found by any letters in them.</param>
    /// <param name="terms">Found only as a whole.</param>
    private sealed class FoundBy(string words, string names, string terms)
    {
        private const char border = '|';

        public static FoundBy Of(string?[] words, string?[] names, string?[] terms) =>
            new(SearchWord.Fold(string.Join(' ', words)) + " ", join(names), join(terms));

        public static FoundBy Read(BinaryReader content) => new(content.ReadString(), content.ReadString(), content.ReadString());

        public void Write(BinaryWriter content)
        {
            content.Write(words);
            content.Write(names);
            content.Write(terms);
        }

        public bool Has(SearchWord word) => word.IsWhole
            ? words.Contains(word.Word, StringComparison.Ordinal)
                || names.Contains(word.Term, StringComparison.Ordinal)
                || terms.Contains(word.Term, StringComparison.Ordinal)
            : words.Contains(word.Start, StringComparison.Ordinal)
                || names.Contains(word.Text, StringComparison.Ordinal)
                || terms.Contains(word.Term, StringComparison.Ordinal);

        private static string join(string?[] found) => found.Length == 0 ? ""
            : border + string.Join(border, found.Select(static name => SearchWord.Fold(name ?? "").Trim())) + border;
    }
}
