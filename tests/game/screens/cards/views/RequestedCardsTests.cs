/*
 * Opens a small scene written for the test, in which an ArchetypeRequester asks for one card, then
 * for none, then for another. Each request is a change of ArchetypeComposition followed by two
 * frames, after which the view is looked up beneath the requester.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.views;
using vrk.core.archetypes;

namespace vantrel.tests.cards.views;

/// <summary>What screens ask to be shown.</summary>
public sealed class RequestedCardsTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public void Dispose() => game.Dispose();

    [Fact]
    public void ViewThatIsNoLongerNeeded_ShowsTheNextCard()
    {
        game.Write(
            "scenes/Shown",
            """
            <Scene>
              <Use template="cards/Views" name="Views"/>
              <Object name="Screen"><Canvas/><Object anchor="center" scale="0.5"><ArchetypeRequester/></Object></Object>
            </Scene>
            """);
        game.Open("Shown");
        var requester = game.Find<ArchetypeRequester>();
        var (first, second) = (make(), make());
        requester.ArchetypeComposition = first.Composition;
        game.RunFrames(2);
        var view = shown();
        Assert.Equal(first.Composition, view.Data);
        Assert.Equal(requester.Transform.Position, view.Transform.Position);

        // Null gives the view back. It is only hidden and not destroyed, because the next request
        // has to get the very same object.
        requester.ArchetypeComposition = null;
        game.RunFrames(2);
        Assert.False(view.Object.ActiveInHierarchy);
        requester.ArchetypeComposition = second.Composition;
        game.RunFrames(2);
        Assert.Same(view, shown());
        Assert.Equal(second.Composition, view.Data);

        // A view in use hangs on its requester as the first child.
        SubscriptionProvider shown() => requester.Transform.GetChild(0).GetComponent<SubscriptionProvider>()!;
        // A new ID for each card keeps the two compositions apart, so that comparing Data shows
        // which of them is in the view.
        static ArchetypeComponent make() => VantrelArchetypes.CreateArchetype(
            new ArchetypeID(Guid.NewGuid()), new([VantrelAttributes.CardType.Factory(CardTypes.Unit)]));
    }
}
