/*
 * Plays through the scene "test/Board" in a headless game and checks that what is drawn follows
 * the match: rows, hand and piles, combat arrows, debt, choices, links, status events and light. A
 * test changes the match through TestBoard, entity attributes, AttackEffects, a selection or a
 * session message. It then runs frames, because the views catch up only as frames pass, and reads
 * the result from the scene. The helpers at the end look cards up in the RendererManager, by the
 * composition of their entity.
 */
using System.Globalization;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.board;
using vantrel.match.combat;
using vantrel.match.effects;
using vantrel.match.flow;
using vantrel.match.flow.entities;
using vantrel.match.hud;
using vantrel.match.messages;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.data;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.rendering;
using vrk.engine.animation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.tests.board;

/// <summary>The scene "test/Board", a match that was played on the local server.</summary>
public sealed class BoardTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly TestBoard board;

    /// <summary>
    /// xUnit creates a new instance for each test case, so each starts with a freshly opened scene
    /// and may change the match without undoing it.
    /// </summary>
    public BoardTests()
    {
        game.Open("test/Board");
        game.RunFrames(3);
        board = game.Find<TestBoard>();
    }

    /// <summary>
    /// Read from the match data at each use rather than kept in a field, so it can't go stale when
    /// a test changes the match.
    /// </summary>
    private static PlayerEntities mine => AnimationMatchData.Find().Entities!.Player1;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Board_ShowsWhatTheServerTold()
    {
        Assert.Equal(["Shield Sister", "Belltower Hawk", "Cinderling", "Gate Warden", "Duelist of the Red Stair", "Belltower Hawk"], row("front"));
        Assert.Equal(["Cinderling", "Duelist of the Red Stair"], row("left"));
        Assert.Equal(5, mine.Hand!.Children.Count(isShown));

        // The server counts the cards of a deck without sending them. Only the uppermost is seen.
        Assert.Equal(51, mine.Deck!.Children.Count);
        // The last child of a pile is its top. Assert.Single fails unless exactly one card is
        // shown, and returns that card for the comparison.
        Assert.Equal(mine.Deck.Children[^1], Assert.Single(mine.Deck.Children, isShown));
        Assert.Equal(mine.Discard!.Children[^1], Assert.Single(mine.Discard.Children, isShown));
    }

    [Fact]
    public void Views_GetTheTableAndItsPlayers()
    {
        // Each provider is built next to the component named in the string, and that component has
        // to fill its Data within the next two frames.
        var (table, second) = (bind("PlaymatObject"), bind("PlayerObject playerIndex='1'"));
        game.RunFrames(2);
        Assert.Equal(AnimationMatchData.Find().Entities!.Playmat!.Composition, table.Data);
        // Which player has index 1 is left open; it only has to be one of the table's children.
        // The check of the hand below is as lenient.
        Assert.Contains(second.Data, AnimationMatchData.Find().Entities!.Playmat!.Children.Select(static child => child.Composition));
        var (hand, shared) = (bind($"PlayerPileObject playerIndex='0' pileName='{EntityUtil.HAND}'"), bind($"PlaymatPileObject pileName='{EntityUtil.STACK}'"));
        game.RunFrames(2);
        var match = AnimationMatchData.Find().Entities!;
        Assert.Contains(hand.Data, new[] { match.Player1.Hand!.Composition, match.Player2.Hand!.Composition });
        Assert.Equal(match.Stack!.Composition, shared.Data);

        SubscriptionProvider bind(string component) => game.Build<SubscriptionProvider>($"<SubscriptionProvider/><{component}/>");
    }

    [Fact]
    public void Cards_GlideToTheirPlaces()
    {
        var card = mine.Deck!.Children[^1];
        // Both places are taken before the draw: where the card lies in the deck, and where the
        // last card of the hand lies before it has to make room.
        var (deck, neighbour) = (placeOf(card), placeOf(mine.Hand!.Children[^1]));

        board.Draw();
        game.RunFrames(2);
        var onItsWay = placeOf(card);
        game.RunFrames(30);

        // After two frames the card must have left the deck by at least 0.1 and still be at least
        // 0.1 short of the whole way. If the way is 5 long, 0.1 to 4.9 passes, so neither a jump
        // nor a standstill does.
        Assert.InRange(Vector3.Distance(deck, onItsWay), 0.1f, Vector3.Distance(deck, placeOf(card)) - 0.1f);
        Assert.True(placeOf(card).X > placeOf(mine.Hand.Children[^2]).X);
        Assert.True(placeOf(mine.Hand.Children[^2]).X < neighbour.X, "The others made no room.");
        // A finished glide must not leave its motion component behind.
        Assert.Empty(game.All<CurveMotion>());
    }

    /// <summary>As many as the player may keep.</summary>
    [Fact]
    public void LargeHand_CoversNoNumberAndNoName()
    {
        // No frame runs in this loop, so it ends only because Draw adds the card to the hand at
        // once.
        while (mine.Hand!.Children.Count < 10)
        {
            board.Draw();
        }

        game.RunFrames(30);
        var faces = game.All<Transform>()
            .Where(static thing => thing.Object is { Name: "small", ActiveInHierarchy: true } && thing.Object.GetComponentInParents<CardFaces>().Exists());
        // The limit on Y picks out the hand, which the count of ten below confirms. Sorting by X
        // makes Zip pair each card with its right neighbour.
        Rect[] cards = [.. faces.Select(ScreenPoints.AreaOf).Where(static area => area.Center.Y < 200).OrderBy(static area => area.Center.X)];
        Assert.Equal(10, cards.Length);
        // Neighbours may overlap by 4% of a card's width at most and lie no more than one width
        // apart. If a card is 100 wide and ends at 300, the next has to begin between 296 and 400.
        Assert.All(cards.Zip(cards.Skip(1)), static pair => Assert.InRange(pair.Second.X - pair.First.XMax, -0.04f * pair.First.Width, pair.First.Width));
    }

    [Fact]
    public void SiteInFullRow_TakesTheMiddle_AndTheLastUnitsStepBack()
    {
        board.PlaySite();
        game.RunFrames(30);

        // The site stands at index 2 with two units on either side, so a front row of six keeps
        // only four of its units. The fifth, a Duelist, goes to the left row and the sixth, a
        // Belltower Hawk, to the right. The second Belltower Hawk listed here is the site itself,
        // as its card type shows.
        Assert.Equal(["Shield Sister", "Belltower Hawk", "Belltower Hawk", "Cinderling", "Gate Warden"], row("front"));
        Assert.Equal(CardTypes.CardTypeA, game.Find<ListCardArea>("front").Cards![2].GetOne<CardTypeData>().CardType);
        Assert.Equal(["Cinderling", "Duelist of the Red Stair", "Duelist of the Red Stair"], row("left"));
        Assert.Equal(["Belltower Hawk"], row("right"));
    }

    [Fact]
    public void Rows_CloseUpWithTheNextTurn()
    {
        // Two losses leave six of the eight units, four in front and two on the left. Front would
        // have room for all six, but nobody may move up before the turn ends.
        board.Lose();
        board.Lose();
        var theirs = AnimationMatchData.Find().Entities!.Player2;

        // The opponent is cut down to six units as well, so that both front rows can be expected
        // to hold six later. Adding a unit to the discard pile takes it off the field, which is
        // what ends the loop.
        while (theirs.Field!.Children.Count > 6)
        {
            theirs.Discard!.AddChild(theirs.Field.Children[0]);
        }

        game.RunFrames(30);
        Assert.Equal(4, row("front").Count);
        Assert.Equal(2, row("left").Count);

        var moving = mine.Field!.Children[^1];
        var before = placeOf(moving);
        board.EndTurn();
        game.RunFrames(2);
        Assert.Equal([6, 6], game.All<ListCardArea>().Where(static area => area.Object.Name == "front").Select(static area => area.Cards!.Count));
        // Two frames after the turn the unit must have started to move but not gone far, so
        // closing up is a glide as well.
        Assert.InRange(Vector3.Distance(before, placeOf(moving)), 0.001f, 1);
        game.RunFrames(30);
        Assert.Equal(-1.28f, placeOf(moving).Z, 0.01f);
    }

    [Fact]
    public void TheDead_StandWhereTheyStood_WhenTheBoardShowsThePast()
    {
        // Copied into an array first, because the children of the field change while the units are
        // moved away.
        var (front, dead) = (row("front"), mine.Field!.Children.Take(3).ToArray());
        Array.ForEach(dead, unit => mine.Discard!.AddChild(unit));
        game.RunFrames(2);
        // The others keep their order and nobody from the side rows fills the gap.
        Assert.Equal(front[3..], row("front"));

        for (var i = 0; i < dead.Length; i++)
        {
            // Put back in ascending order at their old indexes, so each insertion finds the units
            // before it already in place.
            mine.Field.AddChild(dead[i], i);
        }

        game.RunFrames(2);
        Assert.Equal(front, row("front"));
    }

    [Fact]
    public void MoreUnitsThanPlaces_AreLaidOutOnce()
    {
        while (mine.Field!.Children.Count < 14)
        {
            board.Draw();
            board.Play();
        }

        game.RunFrames(30);
        var last = game.Find<ListCardArea>("right").Cards!;
        // Version changes when the list does. With more units than places, a layout that never
        // settles would keep moving cards between the rows, and the version would differ two
        // frames later.
        var version = last.Version;
        game.RunFrames(2);
        Assert.Equal((5, version), (last.Count, last.Version));
    }

    [Theory]
    [InlineData(ListCardArea.FillDirection.Front, 2, true)]
    [InlineData(ListCardArea.FillDirection.Back, 2, false)]
    [InlineData(ListCardArea.FillDirection.Front, -1, false)]
    public void PlacesForCardsToCome_AreKeptFree(ListCardArea.FillDirection direction, int more, bool movesRight)
    {
        var area = game.Find<ListCardArea>("hand");
        var cards = area.Cards!;
        var before = placeOf(cards[0]);

        // Room is reserved for two more cards, or for one fewer than there are. New cards in front
        // push the first card to the right, new ones at the back push it to the left, and a count
        // below the present one must change nothing.
        area.SetFixedLayout(new(cards.Count + more, direction, cards[0]));
        cards.MarkDirty();
        game.RunFrame();

        // Rounding to three decimals turns float noise into no movement: 0.0004 becomes 0, whose
        // sign is 0. For a negative count movesRight is not looked at.
        Assert.Equal(more < 0 ? 0 : movesRight ? 1 : -1, Math.Sign(MathF.Round(placeOf(cards[0]).X - before.X, 3)));
    }

    [Fact]
    public void Attacker_PointsAtWhatItWillHit_UntilSomebodyBlocksIt()
    {
        var match = AnimationMatchData.Find();
        var (attacker, blocker) = (mine.Field!.Children[0].EntityID, match.Entities!.Player2.Field!.Children[0].EntityID);

        match.AttackEffects.BeginAttack(attacker, match.Player2Entity!.EntityID);
        game.RunFrames(2);
        // Assert.Single runs over all arrows, so it also proves that there is no second one. Once
        // a blocker is declared, the band must have replaced the arrow, not joined it.
        Assert.Equal("AttackArrow", Assert.Single(game.All<CombatArrow>()).Object.Name);

        match.AttackEffects.BeginDefend(blocker, attacker);
        game.RunFrames(2);
        Assert.Equal("BlockBand", Assert.Single(game.All<CombatArrow>()).Object.Name);

        match.AttackEffects.Clear();
        game.RunFrames(2);
        Assert.Empty(game.All<CombatArrow>());
    }

    /// <summary>Whoever comes back, or looks back, is told all at once whom attackers fight.</summary>
    [Fact]
    public void Site_DoesNotBlockThoseWhoAttackIt_WhenTheMatchIsDescribed()
    {
        var match = AnimationMatchData.Find();
        board.PlaySite();
        // The site was played last, so it is the last child of the field.
        var (attacker, site) = (match.Entities!.Player2.Field!.Children[0].EntityID, mine.Field!.Children[^1].EntityID);

        // The map names the site as the one this attacker fights, just as it would name a blocker.
        // Only the attack type "location" tells them apart, and it must lead to a ThreatArrow
        // instead of a BlockBand.
        match.AttackEffects.InitializeFrom(new VantrelSerializedGameState { CurrentAttackMap = { [attacker] = [site] }, AttackType = "location" });
        game.RunFrames(2);
        Assert.Equal("ThreatArrow", Assert.Single(game.All<CombatArrow>()).Object.Name);
        Assert.True(match.AttackEffects.IsThreatened(site));

        match.AttackEffects.ClearAttackEffects(attacker);
        game.RunFrames(2);
        Assert.Empty(game.All<CombatArrow>());
    }

    [Fact]
    public void LookingAtABlocker_OrAtWhomItBlocks_DimsAllOtherBlocks()
    {
        var match = AnimationMatchData.Find();
        var (attackers, blockers) = (mine.Field!.Children, match.Entities!.Player2.Field!.Children);

        foreach (var attacker in attackers.Take(3))
        {
            match.AttackEffects.BeginAttack(attacker.EntityID, match.Player2Entity!.EntityID);
        }

        // This makes three bands and one arrow: attacker 0 is blocked twice, attacker 1 once, and
        // attacker 2 not at all. Looking at attacker 0 leaves its two bands bright, looking at
        // blocker 2 leaves one, and looking at the unblocked attacker 2 dims nothing, so all three
        // stay bright.
        match.AttackEffects.BeginDefend(blockers[0].EntityID, attackers[0].EntityID);
        match.AttackEffects.BeginDefend(blockers[1].EntityID, attackers[0].EntityID);
        match.AttackEffects.BeginDefend(blockers[2].EntityID, attackers[1].EntityID);
        Assert.Equal((2, 1), brightWhenLookingAt(attackers[0]));
        Assert.Equal((1, 1), brightWhenLookingAt(blockers[2]));
        Assert.Equal((3, 1), brightWhenLookingAt(attackers[2]));

        // Whom the player has just chosen they needn't look at.
        game.Input.MoveMouse(game.Input.PointOf(attackers[0]));
        // Two bands remain, on attackers 0 and 1. If the mouse over attacker 0 counted as a look,
        // only its own band would be bright; both have to be.
        match.AttackEffects.ClearDefendEffects(blockers[1].EntityID);
        game.RunFrames(15);
        Assert.Equal((2, 1), bright());

        (int Bands, int Arrows) brightWhenLookingAt(EntityComponent pointed)
        {
            game.Input.MoveMouse(0, 0);
            game.Input.MoveMouse(game.Input.PointOf(pointed));
            game.RunFrames(15);
            return bright();
        }

        (int Bands, int Arrows) bright()
        {
            // Only arrows at full opacity count, which is why frames must pass first for the
            // fading to end. A lookup gives an empty group for a name it lacks, so the count is
            // then 0 and nothing throws.
            var bright = game.All<CombatArrow>().Where(static arrow => arrow.Object.TryGetComponent<Group>(out var light) && light.Opacity == 1)
                .ToLookup(static arrow => arrow.Object.Name);
            return (bright["BlockBand"].Count(), bright["AttackArrow"].Count());
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Arrows_OfBigAttacks_LeaveAllNumbersReadable(bool isMine)
    {
        var match = AnimationMatchData.Find();
        var units = (isMine ? mine : match.Entities!.Player2).Field!.Children;

        foreach (var unit in units)
        {
            match.AttackEffects.BeginAttack(unit.EntityID, (isMine ? match.Player2Entity : match.Player1Entity)!.EntityID);
        }

        game.RunFrames(30);
        // Centres on the screen of the strength and health numbers on visible card faces, for the
        // units of both players.
        Vector2[] numbers = [.. game.All<Transform>().Where(static thing => thing.Object is { Name: "Strength" or "Health", ActiveInHierarchy: true }
            && thing.Parent!.Object.Name == "Face").Select(static thing => ScreenPoints.AreaOf(thing).Center)];
        var lines = game.All<CombatArrow>().ConvertAll(static arrow => arrow.Transform.Children[0].Object.GetComponent<Line>()!);
        Assert.Equal(units.Count, lines.Count);
        // Guards the checks below: with too few numbers found, they would pass without having
        // tested anything.
        Assert.True(numbers.Length >= 2 * units.Count, $"{numbers.Length} numbers");
        var tips = lines.ConvertAll(static line => line.Points[^1]);
        // Comparing by value leaves out the tip itself, but also any other tip at exactly the same
        // point. The count of distinct tips afterwards catches that case.
        Assert.All(
            tips, tip => Assert.All(tips.Where(other => other != tip), other => Assert.True(Vector2.Distance(tip, other) > 20, $"Two arrows end at {tip}.")));
        Assert.Equal(tips.Count, tips.Distinct().Count());

        foreach (var line in lines)
        {
            for (var i = 1; i < line.Points.Length; i++)
            {
                for (var t = 0f; t < 1; t += 0.1f)
                {
                    // Points are interpolated in the line's own coordinates in steps of a tenth of
                    // each segment, then converted to the screen, where the numbers were measured.
                    var point = ScreenPoints.PointOf(line.Transform, Vector2.Lerp(line.Points[i - 1], line.Points[i], t));
                    Assert.All(numbers, number => Assert.True(Vector2.Distance(point, number) > 24, $"A line at {point} covers the number at {number}."));
                }
            }
        }
    }

    [Fact]
    public void Fighters_StepToTheWater_AndAttackersLeanTowardsTheirBlocker_UntilTheyHaveStruck()
    {
        var match = AnimationMatchData.Find();
        var (attacker, blocker) = (mine.Field!.Children[0], match.Entities!.Player2.Field!.Children[2]);
        // Taken at rest, before anybody fights. The last check compares places without tolerance,
        // so units have to return exactly.
        var (place, turn, blockerPlace) = (placeOf(attacker), turnOf(attacker), placeOf(blocker));

        match.AttackEffects.BeginAttack(attacker.EntityID, match.Player2Entity!.EntityID);
        game.RunFrames(30);
        // The two sides face each other along Z: an attacker of the first player steps forward by
        // 0.34, a blocker of the second by 0.16 in the opposite direction. Without a blocker the
        // attacker keeps its rotation.
        Assert.Equal(0.34f, placeOf(attacker).Z - place.Z, 0.001f);
        Assert.Equal(turn, turnOf(attacker));

        match.AttackEffects.BeginDefend(blocker.EntityID, attacker.EntityID);
        game.RunFrames(30);
        Assert.Equal(-0.16f, placeOf(blocker).Z - blockerPlace.Z, 0.001f);
        Assert.NotEqual(turn, turnOf(attacker));

        // The attack and the block still stand here; the strike alone must turn the attacker back.
        match.AttackEffects.AttackDamaged(attacker.EntityID);
        game.RunFrames(30);
        Assert.Equal(turn, turnOf(attacker));

        match.AttackEffects.Clear();
        game.RunFrames(30);
        Assert.Equal((place, blockerPlace), (placeOf(attacker), placeOf(blocker)));
    }

    [Fact]
    public void Debt_IsSeenUntilItIsPaid()
    {
        var player = AnimationMatchData.Find().Player1Entity!;
        var display = game.Find<SetPlayerDebtDisplay>("Power");
        var badge = display.Transform.Find("Badge")!.Object;
        Assert.False(badge.ActiveInHierarchy);

        // The order covers a rise and a fall, so a display that only ever counts up would fail.
        foreach (var debt in (int[])[2, 3, 1])
        {
            player.SetAttribute(VantrelAttributes.PlayerDebt, debt);
            game.RunFrames(60);
            Assert.Equal(debt.ToString(CultureInfo.InvariantCulture), badge.GetComponentInChildren<Text>()!.Value);
            Assert.True(badge.ActiveInHierarchy);
        }

        // The debt is still 1 and doesn't change while the display is off, so the badge has to
        // return from the present value, not from a change.
        display.SetActive(false);
        game.RunFrame();
        display.SetActive(true);
        game.RunFrames(60);
        Assert.True(badge.ActiveInHierarchy);

        player.SetAttribute(VantrelAttributes.PlayerDebt, 0);
        game.RunFrames(60);
        Assert.False(badge.ActiveInHierarchy);

        // What an answer would add is the player's own.
        Selection.Get().EndOffer();
        // The amount comes from the parameters of the offer; the player's own debt is 0 by now.
        Selection.Get().BeginOffer(new SelectionWithTargetsRequired
        {
            GameID = AnimationMatchData.Find().GameID, TargetMap = new() { [mine.Field!.Children[0].EntityID] = [] },
            SelectionParams = new() { ["DebtCost"] = 4 },
        });
        game.RunFrames(2);
        var previews = game.All<SetPlayerDebtPreviewDisplay>().Select(static preview => preview.Transform.Find("Sign")!.Object);
        // There may be several previews, but only one sign may be active, and it shows 4.
        Assert.Equal("4", Assert.Single(previews, static sign => sign.ActiveInHierarchy).GetComponentInChildren<Text>()!.Value);
    }

    [Fact]
    public void Targets_SayHowOftenTheyAreChosen_WhileThePlayerCanPayForThemAgain()
    {
        var units = mine.Field!.Children.Take(2).Select(static unit => unit.EntityID).ToArray();
        var selection = Selection.Get();
        selection.EndOffer();
        selection.BeginOffer(new SelectionWithTargetsRequired
        {
            GameID = AnimationMatchData.Find().GameID,
            Forced = true,
            IgnoreFirst = true,
            TargetMap = new()
            {
                [units[0]] =
                [
                    new CostedMultiEntityListTargetInformation
                    {
                        // Four choices are allowed and three are made below, so the choice is
                        // still open when the counts are read.
                        ValidTargets = units, NumberToSelect = 4, ChooseDuplicateTargets = true, SelectionContext = new() { Cost = 1, Flavor = "entity" },
                    },
                ],
            },
        });
        var choice = (IEntityListSelection)selection.CurrentChoice!;

        choice.Select(units[0]);
        choice.Select(units[1]);
        choice.Select(units[0]);
        game.RunFrames(3);
        // The first unit was chosen twice and the second once. The counts are sorted as text, so
        // the order in which the renderers are found doesn't matter.
        Assert.Equal(["×1", "×2"], counts());

        // The second unit loses its only choice, and its count must vanish rather than show a
        // zero.
        choice.Unselect(units[1]);
        game.RunFrames(3);
        Assert.Equal(["×2"], counts());

        IEnumerable<string> counts() =>
            game.All<CostedChoiceCountRenderer>().Select(static count => count.Object.GetComponentInChildren<Text>()!.Value).Order();
    }

    [Fact]
    public void PointedCard_IsJoinedWithThoseItBelongsTo_AndWithWhatForbidsIt()
    {
        var card = mine.Hand!.Children[0];
        card.SetAttribute(VantrelAttributes.LinkedCards, [mine.Field!.Children[1].EntityID]);
        Assert.Equal(1, linesFrom(card));
        // A card without links gets no line, so the line above isn't drawn for just any pointed
        // card.
        Assert.Equal(0, linesFrom(mine.Hand.Children[1]));

        var jailer = AnimationMatchData.Find().Entities!.Player2.Field!.Children[0];
        // Maps the unit that forbids to the archetypes it forbids, here that of the pointed card.
        // Its line is added to the one for the link, which makes two.
        mine.Player!.SetAttribute(VantrelAttributes.CannotPlayArchetypes, new() { [jailer.EntityID] = [card.GetAttribute(VantrelAttributes.ArchID).Value!] });
        Assert.Equal(2, linesFrom(card));

        // To the player, and to each card in the hand that they can't play.
        Assert.Equal(
            1 + mine.Hand.Children.Count(other => other.GetAttribute(VantrelAttributes.ArchID).Value == card.GetAttribute(VantrelAttributes.ArchID).Value),
            linesFrom(jailer));

        int linesFrom(EntityComponent pointed)
        {
            var place = game.Input.PointOf(pointed);

            // The first way of the mouse only says that there is one.
            game.Input.MoveMouse(0, 0);
            game.Input.MoveMouse(place);
            game.RunFrames(10);
            // Inactive arrows are left out, so lines kept from an earlier look don't count.
            return game.All<CombatArrow>().Count(static line => line.Object is { Name: "LinkArrow", ActiveInHierarchy: true });
        }
    }

    [Fact]
    public void Totem_ShinesWhenAUnitOfItsPlayerBecomesStronger()
    {
        // Two changes must leave the totem idle: a gain of the opponent's unit and a loss of the
        // player's own. Only the third, a gain of the player's own unit, lets it shine.
        change(AnimationMatchData.Find().Entities!.Player2.Field!.Children[0], by: 1);
        Assert.Equal("Idle", state());
        change(mine.Field!.Children[0], by: -1);
        Assert.Equal("Idle", state());
        change(mine.Field.Children[0], by: 2);
        Assert.Equal("Shines", state());

        string state() => game.Find<ChangesControlledByPlayer>("Totem").Object.GetComponent<Animator>()!.GetState().Name;

        void change(EntityComponent unit, int by)
        {
            // The message carries the new value, not the difference. A unit of strength 3 thus
            // goes to 2 with the second change and to 4 with the third.
            var strength = VantrelAttributes.Strength.Factory(unit.GetAttribute(VantrelAttributes.Strength).Value + by);
            CommandUtil.Execute(new ModifyAttribute(new AttributeModified { EntityID = unit.EntityID, Attribute = strength }));
            game.RunFrames(3);
        }
    }

    [Fact]
    public void EventForACardOfAPile_SpeaksOnceOfEach_UntilItIsReset()
    {
        var units = mine.Field!.Children;
        // The component watches only the child at index 1 and passes the state of the condition to
        // SetActive of the lamp, which starts switched off.
        var teller = game.Build<FireEventForChildCardState>("""
            <SubscriptionProvider/><EntityObject entityName="Player1Field"/><StatusEffectCondition status="Aegis"/>
            <FireEventForChildCardState childIndex="1" fireOncePerCard="true" conditionalEvent="@lamp.SetActive"/><Object id="lamp" active="false"/>
            """);
        var lamp = teller.Transform.Children[0].Object;
        give(units[0], "Aegis");
        Assert.False(lamp.ActiveSelf);
        give(units[1], "Aegis");
        Assert.True(lamp.ActiveSelf);
        // Losing the status would switch the lamp off, but this card has already fired once, so
        // the lamp stays lit.
        give(units[1]);
        Assert.True(lamp.ActiveSelf);

        give(units[1], "Aegis");
        // Reset while the unit has the status, so the next change, its loss, is passed on and
        // switches the lamp off.
        teller.ResetFiredState();
        give(units[1]);
        Assert.False(lamp.ActiveSelf);

        void give(EntityComponent unit, params string[] statuses)
        {
            // Replaces the whole list, so a call without statuses takes away those the unit had.
            unit.SetAttribute(VantrelAttributes.StatusList, statuses);
            game.RunFrames(3);
        }
    }

    [Fact]
    public void EyeShowsWhatTheOpponentLooksAt()
    {
        var unit = mine.Field!.Children[0];
        tell(new PlayerInteractedWithEntityEffect { EntityID = unit.EntityID });
        Assert.Equal([unit], seen());

        // Of the cards in a hand nobody learns which one it is.
        var hand = AnimationMatchData.Find().Entities!.Player2.Hand!;
        // This message names only the hand, so any one of its cards may be marked, but exactly
        // one.
        tell(new PlayerInteractedWithEntityEffectV2 { ParentID = hand.EntityID });
        Assert.Contains(Assert.Single(seen()), hand.Children);

        tell(new PlayerStoppedInteractingEffect());
        Assert.Empty(seen());

        // They have just played it, which the player has yet to see.
        Finder.FindOrThrow<MatchCommandQueue>().Enqueue(new Wait(1).AsCommand());
        // A new Guid matches no entity of the match. While a command still waits in the queue,
        // that must not be reported in the log.
        tell(new PlayerInteractedWithEntityEffect { EntityID = new EntityID(Guid.NewGuid()) });
        Assert.DoesNotContain(game.Log, static line => line.Contains("Opponent interacted", StringComparison.Ordinal));

        void tell(VRKEvent message)
        {
            Finder.FindOrThrow<SessionProvider>().DispatchOfflineMessage(message);
            game.RunFrames(2);
        }

        // Reads the mark from the configuration each card is drawn with, not from the match data,
        // so it shows what the player would see.
        static IEnumerable<EntityComponent?> seen() =>
            shown().Where(static card => card.Value is VantrelMatchConfiguration { OpponentInteracting: true })
                .Select(static card => card.Key.TryGetOne<EntityComponent>());
    }

    /// <summary>Among equals the first keeps the light.</summary>
    [Fact]
    public void Light_BelongsToTheMostImportant()
    {
        var lighting = PlaymatLightingController.Find();
        // Added from left to right, so red comes before green at the same priority. With red off,
        // green wins over blue by 2 to 1; switching blue off then changes nothing, and with none
        // left the light is white again.
        var (flash, other, weak) = (add(2, Color.Parse("#FF0000")), add(2, Color.Parse("#00FF00")), add(1, Color.Parse("#0000FF")));
        Assert.Equal(Color.Parse("#FF0000"), color());

        flash.Enabled = false;
        Assert.Equal(Color.Parse("#00FF00"), color());
        weak.Enabled = false;
        Assert.Equal(Color.Parse("#00FF00"), color());
        other.Enabled = false;
        Assert.Equal(Color.White, color());

        Color color()
        {
            game.RunFrames(2);
            return lighting.PlaymatLight.Color;
        }

        AnimateLight add(int priority, Color light)
        {
            var added = lighting.Object.AddComponent<AnimateLight>();
            // Switched off while the priority is set, so that it enters the contest with its own
            // priority and not with the default.
            added.Enabled = false;
            added.Priority = priority;
            added.Enabled = true;
            game.RunFrame();
            added.LightColor = light;
            return added;
        }
    }

    private static Quaternion turnOf(DataComponent card) => shown()[card.Composition!].Transform.rotation;

    private static Dictionary<DataComposition, VisibilityConfiguration> shown() => Finder.FindOrThrow<RendererManager>().GetCards(int.MaxValue);

    /// <summary>
    /// A card that the renderer doesn't list counts as not shown, as does one listed with Show off.
    /// </summary>
    private static bool isShown(EntityComponent card) => shown().TryGetValue(card.Composition!, out var found) && found.Show;

    private static Vector3 placeOf(DataComponent card) => placeOf(card.Composition!);

    /// <summary>
    /// Throws for a card that isn't being drawn, so a test asking for its place fails right here.
    /// </summary>
    private static Vector3 placeOf(DataComposition card) => shown()[card].Transform.position;

    /// <summary>
    /// Names in the order of the area's card list, repeats included, so comparisons check order as
    /// well as content.
    /// </summary>
    private List<string?> row(string name) => [.. game.Find<ListCardArea>(name).Cards!.Select(static card => card.GetOne<NameData>().Name)];
}
