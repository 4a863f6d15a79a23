/*
 * Specifies how typed identifiers compare, convert and pass through JSON. The kinds are separate
 * classes around a GUID, yet equality, hash and order look at the GUID alone, so different kinds
 * can stand for each other as keys. The last two tests cover creation by type and sorting.
 */
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vrk.core.tests.ids;

public sealed class TypedIDTests
{
    private const string text = "0a1b2c3d-4e5f-6071-8293-a4b5c6d7e8f9";

    [Fact]
    public void KindsWithOneGuid_AreEqual()
    {
        TypedID archetype = new ArchetypeID(text);
        TypedID deck = DeckID.CreateID(text.ToUpperInvariant());

        Assert.True(archetype == deck);
        Assert.Equal(archetype.GetHashCode(), deck.GetHashCode());
        Assert.Equal(0, TypedID.Compare(archetype, deck));
        Assert.Equal(text, deck.ToString());
        Assert.Equal("found", new Dictionary<TypedID, string> { [archetype] = "found" }[deck]);
    }

    [Fact]
    public void NoIdentifier_IsLessThanAny()
    {
        TypedID? none = null;
        // Even the empty GUID ranks above no identifier, although both give Guid.Empty when cast.
        TypedID some = new WrappedID(Guid.Empty);

        Assert.True(none == null && none != some);
        Assert.Equal((-1, 1, 0), (TypedID.Compare(none, some), TypedID.Compare(some, none), TypedID.Compare(none, none)));
        Assert.Equal((Guid.Empty, null), ((Guid)none, (string?)none));
    }

    [Fact]
    public void Json_HoldsTheText()
    {
        Assert.Equal([DeckID.CreateID(text), null], JSON.Deserialize<DeckID?[]>($"[\"{text.ToUpperInvariant()}\", null]"));
        Assert.Equal($"\"{text}\"", JSON.ToJSON(new DeckID(text)));
        Assert.IsType<DeckID>(TypedIDAnalyzer.CreateID(text, typeof(DeckID)));
        // A value that is not text fails by its type, and text that is no GUID by its format.
        Assert.Throws<InvalidCastException>(() => JSON.Deserialize<DeckID>("5"));
        Assert.Throws<FormatException>(() => JSON.Deserialize<DeckID>("\"5\""));
    }

    /// <summary>Messages name things by all kinds of them.</summary>
    [Fact]
    public void EachKind_IsReadFromItsText() => Assert.All(
        typeof(TypedID).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(TypedID)) && !type.IsAbstract && type.IsPublic),
        static kind => Assert.Equal((kind, text), TypedIDAnalyzer.CreateID(text, kind) is { } id ? (id.GetType(), $"{id}") : default));

    [Fact]
    public void Order_IsThatOfTheTexts()
    {
        // The values set the highest bit of several groups. Compared as signed numbers, ffffffff
        // would sort before 7fffffff, and the byte 80 before 7f. In lower-case hexadecimal the
        // ordinal order of texts equals the unsigned order.
        string[] texts =
        [
            "ffffffff-0000-0000-0000-000000000000",
            "7fffffff-ffff-0000-0000-000000000000",
            "7fffffff-8000-0000-0000-000000000000",
            "7fffffff-8000-0000-8000-000000000000",
            "7fffffff-8000-0000-7f00-000000000000",
        ];

        Assert.Equal(texts.Order(StringComparer.Ordinal), texts.Select(text => new WrappedID(text)).Order().Select(id => id.ToString()));
    }
}
