/*
 * Points the mouse at cards of a table and checks the large card that MatchMOZ shows for them,
 * along with the panels and tooltips that go with it. The constructor opens the scene, keeps the
 * zoom and the entities for all tests and parks the mouse at the left edge. A test then calls
 * pointAt, lets time pass with wait and reads what stands beneath "place" or "explanations". Time
 * passes only through frames, so nothing appears without them.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.cards.face;
using vantrel.cards.panels;
using vantrel.cards.render;
using vantrel.match.cards;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;

namespace vantrel.match.tests.cards;

/// <summary>Looks at the cards of "test/Table" more closely.</summary>
public sealed class MatchMOZTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly MatchMOZ zoom;
    private readonly VantrelEntities match;

    public MatchMOZTests()
    {
        game.Engine.Drawing.SetScreenSize(new Vector2(1280, 720));
        game.Open("test/Table");
        zoom = game.Find<MatchMOZ>();
        match = game.Find<AnimationMatchData>().Entities!;
        // The first move only makes the mouse known. It happens here so that the first pointAt of
        // a test already counts as pointing.
        game.Input.MoveMouse(new Vector2(2, 360));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void CardUnderThePointer_ShowsLargeAfterAMoment_AndAsItIsNow()
    {
        var (first, second) = (match.Player1.Field!.Children[0], match.Player1.Field.Children[1]);
        pointAt(first);
        wait(0.3);
        pointAt(second);
        wait(0.3);
        // The mouse has been over cards for 0.6 seconds, but only 0.3 of them over the second. The
        // delay begins anew with each card.
        Assert.Null(zoom.MozCard);

        // This makes 0.5 seconds on the second card, which is enough. The delay therefore has to
        // lie between 0.3 and 0.5 seconds.
        wait(0.2);
        Assert.Equal(second.Composition, zoom.CurrentMOZTarget);
        var health = second.GetAttribute(VantrelAttributes.Health).Value;
        Assert.Equal($"{health}", shownHealth());

        second.SetAttribute(VantrelAttributes.Health, health + 3);
        // The mouse doesn't move here, so the large card must follow the attribute by itself.
        game.RunFrames(2);
        Assert.Equal($"{health + 3}", shownHealth());

        game.Input.MoveMouse(new Vector2(2, 360));
        game.RunFrames(2);
        Assert.Null(zoom.CurrentMOZTarget);
        Assert.False(game.Find<Transform>("Rig").Object.ActiveInHierarchy);
    }

    /// <summary>The small one says that it doesn't count at the moment.</summary>
    [Fact]
    public void LargeCard_ShowsThePrintedInfluence()
    {
        // The two colors are given only to the archetype, and the spell is tied to it by its
        // ArchID. StrippedPips is on as well, so the expected pips have to come from the
        // archetype.
        var archetype = game.Find<KnownCards>().Add(
            VantrelAttributes.CardType.Factory(CardTypes.Spell), VantrelAttributes.ColorCost.Factory([Colors.Fire, Colors.Time]));
        var spell = match.Player1.Hand!.Children[1];
        spell.SetAttribute(VantrelAttributes.ArchID, archetype.ArchetypeID);
        spell.SetAttribute(VantrelAttributes.StrippedPips, true);
        game.RunFrames(2);
        pointAt(spell);
        wait(0.6);
        Assert.Equal(CardLook.Pips([Colors.Fire, Colors.Time]), game.All<CostPips>("place").Single().GetComponent<Text>()!.Value);
    }

    /// <summary>Also what is known of it elsewhere, such as at its abilities.</summary>
    [Fact]
    public void Panels_FollowWhatBecomesOfTheCard()
    {
        // This query is lazy and adds archetypes whenever it is enumerated. ToArray below runs it
        // once, and a second pass would add two more with other IDs.
        var plans = Enumerable.Range(0, 2).Select(_ => game.Find<KnownCards>().Add(VantrelAttributes.CardType.Factory(CardTypes.Spell)).ArchetypeID);
        var site = match.Player1.Field!.Children[0];
        site.SetAttribute(VantrelAttributes.CardType, CardTypes.CardTypeA);
        site.SetAttribute(VantrelAttributes.ArchetypesHanger, plans.ToArray());
        var ability = match.AddAbility(site, VantrelAttributes.UsedOptions.Factory([]));
        game.RunFrames(2);
        pointAt(site);
        wait(0.6);
        Assert.Equal(["lamp-next", "lamp-out"], lamps());

        // Option 0 is now used, so the first lamp goes from next to lit and the second from out to
        // next, while the mouse rests on the site.
        ability.SetAttribute(VantrelAttributes.UsedOptions, [0]);
        game.RunFrames(3);
        Assert.Equal(["lamp-lit", "lamp-next"], lamps());

        var away = match.Player1.Field.Children[1];
        away.SetAttribute(VantrelAttributes.StatusList, [ShiftData.Name]);
        away.SetAttribute(VantrelAttributes.KeywordICounters, 3);
        pointAt(away);
        wait(0.6);
        Assert.Contains(L.LT("hanger.shift.counter", 3), game.Texts("explanations"));

        // Only the counter changes, from 3 to 2, and the open panel must take up the new number.
        away.SetAttribute(VantrelAttributes.KeywordICounters, 2);
        game.RunFrames(3);
        Assert.Contains(L.LT("hanger.shift.counter", 2), game.Texts("explanations"));

        IEnumerable<string> lamps() => game.All<HangerMarkRenderer>("explanations").Select(static mark => mark.Data!.GetOne<HangerMarkData>().Sign);
    }

    /// <summary>In all corners, and never over the card itself.</summary>
    [Fact]
    public void LargeCard_StaysOnTheScreen()
    {
        var place = game.Find<Transform>("place");
        // Of the discard pile only the last card is pointed at, while the hand and both fields are
        // tried card by card.
        var pointed = match.Player1.Hand!.Children.Concat(match.Player1.Field!.Children)
            .Concat(match.Player2.Field!.Children)
            .Concat(match.Player2.Discard!.Children.TakeLast(1))
            .ToList();

        foreach (var card in pointed)
        {
            pointAt(card);
            wait(0.6);
            Assert.Equal(card.Composition, zoom.CurrentMOZTarget);
            var rect = (RectTransform)place;
            // The corners of the large card are turned into screen points, to be held against the
            // screen size and the pointer.
            var (low, high) = (rect.TransformPoint(new Vector3(rect.Rect.Min, 0)), rect.TransformPoint(new Vector3(rect.Rect.Max, 0)));
            Assert.InRange(low.X, 0, 1280);
            Assert.InRange(high.X, 0, 1280);
            Assert.InRange(low.Y, 0, 720);
            Assert.InRange(high.Y, 0, 720);
            var pointer = game.Input.PointOf(viewOf(card));
            // Only X is compared. With a card from 300 to 600, a pointer at 450 fails, while one
            // at 250 or exactly at 300 passes.
            Assert.False(pointer.X > low.X && pointer.X < high.X);
        }
    }

    [Fact]
    public void Players_WhoUseKeys_AskForIt()
    {
        // They have used the mouse before.
        pointAt(match.Player2.Field!.Children[0]);
        // This is shorter than the delay, so nothing is shown yet when the key is pressed.
        wait(0.1);
        game.Input.Press(Key.RightArrow);
        wait(1);
        // The mouse still lies on the opponent's card, and a whole second is far beyond the delay.
        // After an arrow key, resting there no longer counts.
        Assert.Null(zoom.CurrentMOZTarget);

        game.Host.Devices.Press(Key.LeftShift);
        game.RunFrames(3);
        // The card shown is the first of the hand, not the one under the mouse.
        Assert.Equal(match.Player1.Hand!.Children[0].Composition, zoom.CurrentMOZTarget);
        Assert.NotNull(zoom.MozCard);
    }

    /// <summary>Of a pile whose cards are hidden, a tooltip says why the player can read one of them.</summary>
    [Fact]
    public void CardOfAPile_HasThePileExplained()
    {
        // The pile is built by hand and bound to the opponent's field. Only a card from that field
        // may force the tooltip, and the third case checks that it is let go again.
        var pile = game.Build<SubscriptionProvider>(
            "<SubscriptionProvider/><RectTransformBounds/><StringTooltipSource/><EnableTooltipOnMozIntroducedChildEntity/>");
        pile.Data = match.Player2.Field!.Composition;

        foreach (var (card, isOfPile) in new[]
        {
            (match.Player1.Field!.Children[0], false),
            (match.Player2.Field.Children[0], true),
            (match.Player1.Hand!.Children[0], false),
        })
        {
            pointAt(card);
            game.RunFrames(2);
            Assert.Equal(isOfPile, pile.GetComponent<TooltipReporter>()!.ForceShow);
        }
    }

    private string shownHealth() => game.All<HealthRenderer>("place").Single().GetComponent<Text>()!.Value;

    /// <summary>
    /// Inactive views are passed over, since they may still hold a card's data. First throws if the
    /// card has no active view.
    /// </summary>
    private SubscriptionProvider viewOf(EntityComponent card) =>
        game.All<SubscriptionProvider>("Views").First(view => view.Object.ActiveInHierarchy && view.Data == card.Composition);

    private void pointAt(EntityComponent card) => game.Input.MoveMouse(game.Input.PointOf(viewOf(card)));

    /// <summary>
    /// The cast cuts off fractions, so the wait can be up to one frame shorter than asked.
    /// </summary>
    private void wait(double seconds) => game.RunFrames((int)(seconds / HeadlessGame.FrameTime));
}
