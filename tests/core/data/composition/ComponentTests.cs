/*
 * Checks the ready-made components of a data object: names, lists, a single attribute and IDs.
 * Components that wrap something, as NameData does an attribute and NestedName another name, must
 * show its changes in their own value and version. The rest covers lookups by type, clones, and
 * the text that components give of themselves.
 */
using vrk.core.attributes;
using vrk.core.binding.lists;
using vrk.core.data;
using vrk.core.ids;
using vrk.testing;

namespace vrk.core.tests.data.composition;

public sealed class ComponentTests
{
    [Fact]
    public void NameOfAnAttribute_FollowsIt()
    {
        var attribute = new MutableAttribute<LocalizableText>(1, new LocalizableText("card.ash"));
        var name = new NameData(attribute);
        var data = new DataComposition(new BasicName("other"), name);
        // NameData.Get finds the component by its own type, though BasicName comes first; the
        // lookup by NameLookup below gets that first one.
        Assert.Equal(("card.ash", "card.ash", name), (name.Name, name.UnlocalizedName, NameData.Get(data)));
        Assert.Equal("other", data.GetOne<NameLookup>().Name);

        var version = name.Version;
        attribute.Set(new LocalizableText("card.oak"));
        Assert.Equal(("card.oak", version + 1), (name.Name, name.Version));

        attribute.Clear();
        // A cleared attribute gives null as the name but an empty unlocalized name.
        Assert.Equal((null, ""), (name.Name, name.UnlocalizedName));
    }

    [Fact]
    public void Versions_AddUp()
    {
        var basic = new BasicName(null);
        var nested = new NestedName(basic);
        var list = new ListData<int>([1, 2]);
        var (nestedVersion, listVersion) = (nested.Version, list.Version);
        Assert.Equal("", nested.Name);

        basic.SetName("ash");
        // A new list with equal members is no change, so the list's version stays put while the
        // nested name's rises by one.
        list.SetData([1, 2]);
        Assert.Equal(("ash", nestedVersion + 1, listVersion), (nested.Name, nested.Version, list.Version));

        list.SetData([3]);
        Assert.Equal([3], list.List);
        Assert.Equal([3], ((ListData<int>)list.Clone()).List);
        // A clone takes over the data but not the history: its version is 1 although the name has
        // been changed.
        Assert.Equal((listVersion + 1, 1ul), (list.Version, ((BasicName)basic.Clone()).Version));
    }

    [Fact]
    public void SingleAttribute_IsTheOnlyOne()
    {
        using var game = new HeadlessGame();
        var component = new IntAttributeDataComponent(new Attribute<int?>(7, 5, 5, null));

        Assert.Equal((5, 5), (component.Value, component.GetAttribute(new AttributeDefinition<int?>(7)).Value));
        // Asking for an ID other than 7 gives null and an error in the log, not an exception.
        Assert.Null(component.GetAttribute(8));
        Assert.Equal(["Error: Attempted to get attribute 8 from attribute component 7."], game.Log);
    }

    [Fact]
    public void Components_TellWhatTheyAre()
    {
        var id = new WrappedID(Guid.Empty);

        Assert.Equal($"IDComponent<WrappedID>: {id}", new IDComponent<WrappedID>(id).ToString());
        Assert.Equal("BasicName - 'ash'", new BasicName("ash").ToString());
        Assert.Equal("NameData - Name: ash", new NameData(new Attribute<LocalizableText>(1, new LocalizableText("ash"), null, null)).ToString());
    }
}
