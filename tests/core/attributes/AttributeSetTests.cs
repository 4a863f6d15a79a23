/*
 * Checks how MutableAttributes looks up, adds, empties and replaces its attributes. Reading a key
 * that is absent may add an empty attribute, which is why several tests count entries after a
 * read. Emptying never removes a key, and keys outside the table of TestAttributes are treated
 * apart.
 */
using vrk.core.attributes;

namespace vrk.core.tests.attributes;

public sealed class AttributeSetTests
{
    /// <summary>
    /// The table of TestAttributes has no definition for this key.
    /// </summary>
    private const int unknown = 999;

    private static readonly AttributeDefinition<int?> armor = TestAttributes.Armor;
    private static readonly AttributeDefinition<string> image = TestAttributes.Image;

    [Fact]
    public void AbsentAttributes_GrowOnlySetsWithoutGlobalDefaults()
    {
        var plain = new MutableAttributes();
        var archetype = new MutableAttributes { UseGlobalDefaults = true };
        var other = new MutableAttributes { UseGlobalDefaults = true };

        // The first read adds the attribute and the second finds it, so the count is 1 after two
        // reads.
        Assert.Same(plain.GetAttribute(armor), plain.GetAttribute(7));
        // Sets with global defaults share one empty attribute for each key and do not grow when
        // read.
        Assert.Same(archetype.GetAttribute(armor), other.GetAttribute(7));
        Assert.Equal((1, 0), (plain.Count, archetype.Count));

        // Setting a value must give the archetype an attribute of its own. Writing into the shared
        // one would change the other set too.
        archetype.SetAttribute(armor, 3);
        Assert.Equal((3, null), (archetype.GetAttribute(armor).Value, other.GetAttribute(armor).Value));
    }

    [Fact]
    public void UnknownKeys_AreReadAsEmptyAndNotWritten()
    {
        var set = new MutableAttributes();

        set.SetAttribute(new Attribute<int?>(unknown, 1, 1, null));
        set.ClearAttribute(unknown);

        Assert.Null(set.GetAttribute(unknown).ObjectValue);
        Assert.Equal(0, set.Count);
        // The constructor leaves out the unknown key as well; Single would throw if both were
        // there.
        Assert.Equal(5, new MutableAttributes([new Attribute<int?>(7, 5, 5, null), new Attribute<int?>(unknown, 1, 1, null)]).Single().ObjectValue);
    }

    [Fact]
    public void Adopt_KeepsAttributesAndOrder()
    {
        // Adopt takes the attributes as they are, even with keys that have no definition, unlike
        // the constructor.
        var attributes = Enumerable.Range(-50, 100).Select(i => (BaseAttribute?)new Attribute<int?>(i * 7919, i, null, null)).ToList();

        Assert.Equal(attributes, MutableAttributes.Adopt(attributes));
        // The item at index 9 was made from -50 + 9 = -41, hence the key in the message.
        var failure = Assert.Throws<ArgumentException>(() => MutableAttributes.Adopt([.. attributes, attributes[9]]));
        Assert.Equal($"An item with the same key has already been added. Key: {-41 * 7919}", failure.Message);
    }

    [Fact]
    public void Clear_KeepsTheKeys()
    {
        var set = new MutableAttributes([new Attribute<int?>(7, 5, 5, null), new Attribute<string>(8, "ash", null, null)]);

        set.Clear();

        // A new attribute has version 1, so 3 means two changes by now.
        Assert.Equal([(7, null, 3ul), (8, null, 3ul)], set.Select(attribute => (attribute.Name, attribute.ObjectValue, attribute.Version)));
    }

    [Fact]
    public void ReplaceWith_EmptiesWhatIsNotThere()
    {
        var set = new MutableAttributes([new Attribute<int?>(7, 5, 5, null), new Attribute<string>(8, "ash", null, null)]);

        // Replacing a set with itself, or with a read-only set made from it, must not empty it
        // before its values are read.
        set.ReplaceWith(set);
        set.ReplaceWith(new ReadOnlyAttributes(set));
        Assert.Equal(["5", "ash"], set.Select(attribute => $"{attribute.ObjectValue}"));

        // Attribute 8 is not in the new list. It loses its value but keeps its place.
        set.ReplaceWith([new Attribute<int?>(7, 6, 6, null)]);
        Assert.Equal(["6", ""], set.Select(attribute => $"{attribute.ObjectValue}"));
    }

    [Fact]
    public void ReadingAnAbsentAttribute_EndsAnEnumeration()
    {
        var set = new MutableAttributes([new Attribute<int?>(7, 5, 5, null)]);

        var failure = Assert.Throws<InvalidOperationException>(() =>
        {
            foreach (var _ in set)
            {
                // The read adds an empty attribute to the set, so the running enumeration can't go
                // on.
                set.GetAttribute(image);
            }
        });
        Assert.Equal("Dictionary was modified during enumeration", failure.Message);
    }

    /// <summary>
    /// Adopt does not compare types with the definition, so the mistake shows only when the typed
    /// read casts.
    /// </summary>
    [Fact]
    public void AnAttributeOfAnotherType_FailsTheTypedRead() =>
        Assert.Throws<InvalidCastException>(
            () => MutableAttributes.Adopt([new Attribute<string>(7, "ash", null, null)]).GetAttribute(armor));
}
