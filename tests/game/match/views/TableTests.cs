/*
 * Checks on a made-up table how views follow the cards: they are greyed, hidden, dealt, turned
 * over and marked. The tests call a step on TestTable, run frames so that the views catch up, and
 * then count or measure the views in the scene. Grey, Hide and Befall are switches: a second call
 * ends what the first began.
 */
using vantrel.cards;
using vantrel.match.views;

namespace vantrel.match.tests.views;

/// <summary>The scene "test/Table", a made-up match with 60 cards and two players.</summary>
public sealed class TableTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly TestTable table;

    public TableTests()
    {
        game.Open("test/Table");
        table = game.Find<TestTable>();
    }

    /// <summary>
    /// Searches anew at each use. Only active views directly below "Views" count, not those nested
    /// in another view.
    /// </summary>
    private List<SubscriptionProvider> views =>
        game.All<SubscriptionProvider>("Views").FindAll(static view => view.Object.ActiveInHierarchy && view.Transform.Parent!.Name == "Views");

    public void Dispose() => game.Dispose();

    [Fact]
    public void Steps_ChangeCardsForAsLongAsTheyLast()
    {
        // Keeps the views themselves, to tell later which of them were destroyed.
        var before = views;
        Assert.Equal(62, before.Count);

        table.Grey();
        table.Hide();
        game.RunFrame();
        // Twelve of the 62 are hidden, which leaves 50, and 8 of these are grey.
        Assert.Equal(50, views.Count);
        Assert.Equal(8, views.Count(isGrey));

        table.Grey();
        table.Hide();
        game.RunFrame();
        Assert.Equal(62, views.Count);
        // Hidden cards do not get their old views back: those twelve are gone, and new ones make
        // up the 62.
        Assert.Equal(12, before.Count(static view => !view.Exists()));
        Assert.DoesNotContain(views, isGrey);

        table.Place();
        game.RunFrame();
        Assert.Empty(views);
    }

    [Fact]
    public void DealtCards_FlyOneAfterTheOther_ToTheirPlaces()
    {
        var places = placesOf("TokenView");
        table.Deal();
        game.RunFrame();
        // Five cards have left their places as TokenViews after the first frame and must be back
        // there in the end.
        Assert.Equal(places.Count - 5, placesOf("TokenView").Count);
        var highest = 0f;

        game.RunUntil(haveLanded);
        // The highest point on the way shows that the cards rise as they fly and do not just
        // slide.
        Assert.InRange(highest, 0.8f, 3);
        Assert.Equal(places, placesOf("TokenView"), static (place, other) => Vector3.Distance(place, other) < 1e-3f);

        bool haveLanded()
        {
            // Without motions the cards have landed. Otherwise others holds those behind the
            // first, which alone may be about to go: so the cards land one after the other.
            if (game.All<CurveMotion>() is not [_, .. var others])
            {
                return true;
            }

            Assert.DoesNotContain(others, static other => !other.Object.MarkedForDestruction);
            // Keeps the highest point over the frames, as haveLanded is asked again and again. Max
            // throws on an empty sequence, so some TokenView must lie beyond -4.
            highest = MathF.Max(highest, placesOf("TokenView").Where(static place => place.Z > -4).Max(static place => place.Y));
            return false;
        }

        // Sorted by place, since new views may come in another order than the old ones.
        List<Vector3> placesOf(string view) => views.FindAll(shown => shown.Name == view).ConvertAll(static shown => shown.Transform.Position)
            .OrderBy(static place => place.X).ThenBy(static place => place.Z).ThenBy(static place => place.Y).ToList();
    }

    [Fact]
    public void CardThatIsTurnedOver_GetsAnotherView()
    {
        var hidden = game.Find<TestTable>().Hidden;
        game.RunFrame();
        Assert.Equal("CardBackView", nameOf(hidden));

        hidden.Introduced = true;
        game.RunFrame();
        Assert.Equal("DetailedUnit", nameOf(hidden));

        // Finds the view by the card's data, because turning it over changes the view. Single also
        // fails if the old view is still there beside the new one.
        string nameOf(vrk.core.match.EntityComponent card) => views.Single(view => view.Data == card.Composition).Name;
    }

    [Fact]
    public void Units_ShowWhatBefallsThem_UntilItIsOver()
    {
        table.Befall();
        Assert.Equal((4, 2, 2), marks());

        table.Befall();
        Assert.Equal((0, 0, 0), marks());

        (int Marks, int Aegis, int Fighting) marks()
        {
            // Marks appear and go only as frames pass, so these run before the count.
            game.RunFrames(3);
            return (count("Mark"), count("Aegis"), count("Light"));
        }

        int count(string name) => game.All<Transform>("Views").Count(place => place.Name == name && place.Object.ActiveInHierarchy);
    }

    /// <summary>
    /// The var pattern always matches and only names the component; Exists then rules out views
    /// without one.
    /// </summary>
    private static bool isGrey(SubscriptionProvider view) => view.GetComponent<GrayscaleValue>() is var gray && gray.Exists() && gray.Gray > 0;
}
