/*
 * Checks that card attributes survive being turned into database text and back. The pairs in
 * Values go through their columns one at a time, and then together through an ArchetypeDB that
 * writes and reads a whole archetype. Another test fixes how text with unknown names is read. The
 * database test also pins the number, order and SQL types of the columns. Values is built anew at
 * each access and shared by two tests, so a new row there is tested both alone and in the
 * database.
 */
using System.Globalization;
using vantrel.campaigns;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.sound;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.ids;
using vrk.core.sqlite.archetypes;

namespace vantrel.tests.cards.archetypes;

public sealed class VantrelArchetypesTableTests
{
    private static readonly Guid id = new("0a1b2c3d-4e5f-6071-8293-a4b5c6d7e8f9");

    /// <summary>Each value with the text that it is stored as; null for one that is not stored.</summary>
    public static TheoryData<BaseAttribute, string?> Values => new()
    {
        { VantrelAttributes.CardType.Factory(CardTypes.CardTypeA), "CardTypeA" },
        { VantrelAttributes.ProductType.Factory(ProductTypes.Packs), "Packs" },
        { VantrelAttributes.Name.Factory(new LocalizableText("card.name")), "card.name" },
        { VantrelAttributes.Parent.Factory(new WrappedID(id)), id.ToString() },
        { VantrelAttributes.MicroCampaignParent.Factory(new CampaignID(id)), id.ToString() },
        { VantrelAttributes.LinkedProducts.Factory([new(id), new(id)]), $"{id},{id}" },
        { VantrelAttributes.Hidden.Factory(false), "False" },
        { VantrelAttributes.SortOrder.Factory(0.5f), "0.5" },
        { VantrelAttributes.GlobalPurchasesRemaining.Factory(-5_000_000_000), "-5000000000" },
        { VantrelAttributes.ReprintSets.Factory([1, 22]), "1,22" },
        { VantrelAttributes.CardImage.Factory("a,b;c#d\"e"), "a,b;c#d\"e" },
        { VantrelAttributes.CardImage.Factory(""), null },
        { VantrelAttributes.ProductTags.Factory(["one", "two"]), "one,two" },
        { VantrelAttributes.ProductTags.Factory(["one, two", "", "three;#"]), "*" },
        { VantrelAttributes.ProductTags.Factory([]), null },
        { VantrelAttributes.CoreSoundFX.Factory(sounds("a", "", "e")), "a,,,,e" },
        { VantrelAttributes.CoreSoundFX.Factory(sounds("a,b", "c", "")), "*" },
        { VantrelAttributes.Price.Factory([VantrelAttributes.VantrelSwitchGems.Factory(150)]), "400396#150" },
        { VantrelAttributes.Price.Factory([VantrelAttributes.VantrelSwitchGems.Factory(null)]), "400396#" },
        { VantrelAttributes.Price.Factory([]), "*" },
        { VantrelAttributes.MarketRestrictions.Factory([]), "*" },
        { VantrelAttributes.MarketRestrictions.Factory([restriction("a;b"), restriction("c,d")]), "*" },
        { VantrelAttributes.SetLinks.Factory([new SetLinkID { ID = new WrappedID(id) }]), $$"""{"id":"{{id}}"}""" },
    };

    [Theory]
    [MemberData(nameof(Values))]
    public void Value_ComesBackFromItsText(BaseAttribute attribute, string? stored)
    {
        // Numbers are stored the same way wherever the player lives.
        var culture = CultureInfo.CurrentCulture;
        // German writes 0.5 as "0,5", so a conversion that follows the current culture fails on
        // the SortOrder row, and its comma would also look like a list separator.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");

        try
        {
            // The lookup gives null for a key without a column, so a row in Values must name an
            // attribute that has one.
            var column = new VantrelArchetypesTable().getTableColumnForAttributeKey(attribute.Name)!;
            var text = column.ValueToString(attribute);

            // A "*" in Values means that the exact text is left open: only the way back is
            // checked, as for tags that contain separators themselves.
            if (stored != "*")
            {
                Assert.Equal(stored, text);
            }

            // Null means that no text is written at all, so there is nothing to read back. An
            // empty string or an empty tag list ends here.
            if (stored is not null)
            {
                // An empty list of prices or restrictions is stored, unlike an empty tag list, and
                // must have a text that differs from "".
                Assert.NotEqual("", text);
                // Both sides are compared as JSON, which looks at the content of lists and nested
                // objects rather than at their identity.
                Assert.Equal(JSON.ToJSON(attribute), JSON.ToJSON(column.SQLToValue(text)));
            }
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }
    }

    [Fact]
    public void UnknownNames_ReadAsTheFirst_AndUnknownCurrenciesAsNothing()
    {
        Assert.Equal(CardTypes.Power, read(VantrelAttributes.CardType, "Sorcery"));
        // The unknown name keeps its place in the list: "Mauve,Time" gives two colors, with Fire
        // standing in for Mauve.
        Assert.Equal([Colors.Fire, Colors.Time], read(VantrelAttributes.ColorList, "Mauve,Time")!);
        // A price whose currency key is unknown becomes a null entry instead of vanishing, so 150
        // is still the second of two.
        Assert.Equal([null, 150], read(VantrelAttributes.Price, "10020#7,400396#150")!.Select(static price => price?.Value));

        // Reads text through the column of the definition's key. The cast fails if the column
        // makes an attribute of another value type.
        static T? read<T>(AttributeDefinition<T> definition, string text) =>
            ((Attribute<T>)new VantrelArchetypesTable().getTableColumnForAttributeKey(definition.Key)!.SQLToValue(text)).Value;
    }

    [Fact]
    public void Database_KeepsWhatHasAColumn_InTheTablesOrder()
    {
        var table = new VantrelArchetypesTable();
        var keys = table.orderedTableColumns.Select(static column => column.AttributeEnum).ToList();
        // These figures change with any column that is added or removed: the count, the lowest key
        // and the highest.
        Assert.Equal((87, 10000, 2012906479), (keys.Count, keys[0], keys[^1]));
        // Ascending keys matter below too, where the attributes read from the database are
        // expected in this order without being sorted.
        Assert.Equal(keys.Order(), keys);
        Assert.StartsWith("id TEXT NOT NULL PRIMARY KEY, \"10000\" TEXT, \"10001\" TEXT, ", table.Fields);
        Assert.EndsWith(", \"2012906479\" INTEGER", table.Fields);

        // Made before the database, whose file is expected in this game's data folder, and
        // disposed after it, since using declarations end in reverse order.
        using var game = new HeadlessGame();
        using var db = new ArchetypeDB(table, new VantrelArchetypes());
        // False from the first MoveNext means that the set-up ends in one step; other tests rely
        // on this by calling MoveNext just once.
        Assert.False(new InitializeArchetypeSQL(db).MoveNext());
        // Values has several rows for some keys, such as three for ProductTags, so the expected
        // list below is made from this collection and not from the rows.
        var attributes = new MutableAttributes(
            [.. Values.Select(static row => row.Data.Item1), VantrelAttributes.GenericCounters.Factory(7)]);
        db.AddArchetypeData(new ArchetypeID(id), attributes);

        Assert.True(db.TryGetArchetype(new ArchetypeID(id), out var read));
        // Left out of the expected list are attributes without a column, for which the lookup
        // gives null, and those whose column gives null as text.
        Assert.Equal(
            attributes.Where(attribute => table.getTableColumnForAttributeKey(attribute.Name)?.ValueToString(attribute) is not null)
                .OrderBy(static attribute => attribute.Name).Select(static attribute => JSON.ToJSON(attribute)),
            read.Select(static attribute => JSON.ToJSON(attribute)));
        Assert.True(File.Exists(Path.Combine(game.Host.DataFolder, "ArchetypeDB.db")));
    }

    /// <summary>
    /// Five sounds share one text and empty ones keep their places: "a", "" and "e" become
    /// "a,,,,e", as OnDeath and OnDraw are empty too.
    /// </summary>
    private static SoundFXValues sounds(string attack, string hit, string enter) =>
        new() { OnAttack = attack, OnDeath = "", OnDraw = "", OnHit = hit, ComeIntoPlay = enter };

    /// <summary>
    /// The text lands in maskOperator, so that "a;b" and "c,d" bring separators inside a value of
    /// the list.
    /// </summary>
    private static AttributePredicate restriction(string text) => new() { maskOperator = text, attributeMask = new AttributeMask { key = 1 } };
}
