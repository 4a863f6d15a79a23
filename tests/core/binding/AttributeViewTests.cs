/*
 * Checks the components that show attributes of a card on screen. show writes a template with a
 * SubscriptionProvider and the components under test, loads a copy of it and gives it data that
 * holds the shared card. From then on a test changes the card or replaces the data, runs a frame
 * so that the change gets through, and looks at what the components show. Some tests call Render
 * directly and need no data.
 */
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.testing;

namespace vrk.core.tests.binding;

public sealed class AttributeViewTests : IDisposable
{
    /// <summary>
    /// The templates refer to these definitions by their keys, 1 and 2.
    /// </summary>
    private static readonly AttributeDefinition<int?> cost = new(1);
    private static readonly AttributeDefinition<string[]> tags = new(2);

    private readonly HeadlessGame game = new();
    /// <summary>
    /// The views get this very set, so changing it here is enough to change what they show.
    /// </summary>
    private readonly MutableAttributes card = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Text_FollowsTheAttribute_AndKeepsItWithoutOne()
    {
        var view = show("<Text/><AttributeToText attributeKey='1' format='Cost {0}'/>");
        card.SetAttribute(cost, 3);
        game.RunFrame();
        Assert.Equal("Cost 3", view.GetComponent<Text>()!.Value);

        // The new cost and the loss of the card fall into the same frame. The text must still show
        // the last value, not an empty one.
        card.SetAttribute(cost, 4);
        view.Data = new DataComposition();
        game.RunFrame();
        Assert.Equal("Cost 4", view.GetComponent<Text>()!.Value);
    }

    [Fact]
    public void List_IsJoined_OrShownItemByItem()
    {
        // The attribute is there but null from the start, so the first text is the default.
        card.SetAttribute(tags, null);
        var view = show(
            "<TextNote defaultValue='none'/><ItemList/><AttributeStringListRenderer><attribute key='2'/></AttributeStringListRenderer>"
            + "<AttributeJoinListRenderer joinWith=', '><attribute key='2'/></AttributeJoinListRenderer>");
        game.RunFrame();
        card.SetAttribute(tags, ["Fast", "Spell"]);
        game.RunFrames(2);
        Assert.Equal(["Fast", "Spell"], view.GetComponent<ItemList>()!.Data);

        // Unlike Text, these renderers react to losing their data: the note falls back to its
        // default and the list becomes empty.
        view.Data = new DataComposition();
        game.RunFrame();
        // The note keeps each call, so repeats show: one default for the null, the joined words,
        // and two defaults once the card is gone.
        Assert.Equal(["none", "Fast, Spell", "none", "none"], view.GetComponent<TextNote>()!.Texts);
        Assert.Empty(view.GetComponent<ItemList>()!.Data);
    }

    [Fact]
    public void ValueThatIsNoList_IsAnErrorWhereOneIsWanted()
    {
        game.ExpectsErrors = true;
        card.SetAttribute(cost, 3);
        show("<TextNote/><AttributeJoinListRenderer><attribute key='1'/></AttributeJoinListRenderer>");
        // Three frames run to show that the error is logged once and not in each frame.
        game.RunFrames(3);

        Assert.Equal(["Exception: ArgumentException: Attribute 1 isn't enumerable"], game.Log);
    }

    [Fact]
    public void Mark_IsThereWhileTheListHasItsWord()
    {
        game.Write("Mark", "<Template/>");
        var view = show(
            "<TriggeredInstantiator prefab='Mark'/><BooleanTriggeredInstantiatorRenderer/>"
            + "<AttributeListContainsStringRenderer value='Fast'><attribute key='2'/></AttributeListContainsStringRenderer>");

        // From the second step to the third the word stays in the list, and the mark must not be
        // made twice. An empty list takes it away.
        foreach (var (words, marks) in new[] { (["Slow"], 0), (["Slow", "Fast"], 1), (new[] { "Fast" }, 1), ([], 0) })
        {
            card.SetAttribute(tags, words);
            game.RunFrame();
            Assert.Equal(marks, view.Transform.ChildCount);
        }
    }

    [Fact]
    public void MarkThatGoesAndComesWithinAFrame_Stays()
    {
        game.Write("Mark", "<Template/>");
        var view = show("<TriggeredInstantiator prefab='Mark'/><BooleanTriggeredInstantiatorRenderer/>");
        var mark = view.GetComponent<BooleanRenderer>()!;

        // No frame runs between the calls, so the mark is wanted, unwanted and wanted again before
        // anything can settle. Exactly one must remain.
        mark.Render(true);
        mark.Render(false);
        mark.Render(true);
        game.RunFrame();

        Assert.Equal(1, view.Transform.ChildCount);
    }

    [Fact]
    public void Piece_ShowsThePictureAndColourOfItsTexts()
    {
        // The missing image logs an error further down, which would otherwise count against the
        // test.
        game.ExpectsErrors = true;
        var view = show(
            "<Image/><SafeMaterial/><StringSafeMaterialRenderer resourceFolder='cards'/>"
            + "<StringSafeMaterialColorRenderer><colorMap><ColorMapItem name='Fire' color='#FF0000'/></colorMap></StringSafeMaterialColorRenderer>");
        var image = view.GetComponent<Image>()!;
        // The image needs a picture first, or the null below would prove nothing.
        image.Picture = Picture.Empty(1, 1);

        view.GetComponent<StringSafeMaterialColorRenderer>()!.Render("Fire");
        // A name that the map lacks leaves the tint as it was, so the red of "Fire" remains.
        view.GetComponent<StringSafeMaterialColorRenderer>()!.Render("unknown");
        Assert.Equal(new Color(1, 0, 0), image.Tint);

        // There is no such image in the folder. The old picture is taken away, so that it can't
        // pass for the new one, and the error names what was asked for.
        view.GetComponent<StringSafeMaterialRenderer>()!.Render("dragon");
        Assert.Null(image.Picture);
        Assert.Contains("Error: image not found:dragon", game.Log);
    }

    /// <summary>
    /// The components sit beside the provider on the template's root, so tests can reach them with
    /// GetComponent on the result. The data is set on the copy, after it was made, and the
    /// components get the card through the provider.
    /// </summary>
    private SubscriptionProvider show(string components)
    {
        File.WriteAllText(
            Path.Combine(game.Host.ContentFolder, "View.xml"), $"<Template><SubscriptionProvider/>{components}</Template>");
        var view = game.Engine.Resources.Load<SubscriptionProvider>("View")!.Copy();
        view.Data = new DataComposition(new ArchetypeComponent(new ArchetypeID(Guid.Empty), card));
        return view;
    }

    /// <summary>
    /// Records each text it is given, in order, where a real text would show only the last.
    /// </summary>
    public sealed class TextNote : StringRenderer
    {
        public List<string> Texts { get; } = [];

        public override void Render(string value) => Texts.Add(value);
    }
}
