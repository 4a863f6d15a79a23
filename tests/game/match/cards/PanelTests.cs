/*
 * Checks the panels that explain a card, both on the screen and straight from their providers. The
 * first tests open the table, change a unit, point the mouse at it and read the panels after 30
 * frames. The later ones skip the views: they hand a composition and an empty list to a provider's
 * GetHangers and look at the entries it adds. Such a call needs no frames, as it reads the
 * attributes at that moment.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.panels;
using vantrel.data;
using vantrel.match.cards;
using vantrel.match.state;
using vantrel.ui.pictures;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.tests.cards;

/// <summary>What explains the cards and players of a match.</summary>
public sealed class PanelTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public void Dispose() => game.Dispose();

    /// <summary>What has no room below the first panels stands beside them. Letters stay as large as they are as long as there is room at all.</summary>
    [Theory]
    [InlineData(6, 0, 1280, 720)]
    [InlineData(12, 0, 1280, 720)]
    [InlineData(7, 4, 1280, 720)]
    [InlineData(7, 4, 800, 600)]
    [InlineData(12, 5, 2560, 1080)]
    public void Panels_StandInOrder_AndAllOnTheScreen(int words, int attachments, int width, int height)
    {
        game.Engine.Drawing.SetScreenSize(new Vector2(width, height));
        game.Open("test/Table");
        // The mouse has to be known before it can point at a card, so it first goes to the left
        // edge, away from the unit.
        game.Input.MoveMouse(new Vector2(2, height / 2));
        var match = game.Find<AnimationMatchData>().Entities!;
        var unit = match.Player1.Field!.Children[0];
        // Two digits make the order by letters the same as that by number: "word02" comes before
        // "word10", while "word2" would come after it.
        unit.SetAttribute(VantrelAttributes.KeywordsAndGameTermsHanger, [.. Enumerable.Range(0, words).Select(static word => $"word{word:00}")]);

        for (var i = 0; i < attachments; i++)
        {
            // Each attachment comes from a different known card and gets a Strength of its own.
            // Equal ones would share a panel, and the count below would fall short.
            match.AddCard(unit, [.. game.Find<KnownCards>().All.Values.ElementAt(i)]).SetAttribute(VantrelAttributes.Strength, i);
        }

        game.Input.MoveMouse(game.Input.PointOf(game.All<SubscriptionProvider>("Views").First(view => view.Data == unit.Composition)));
        game.RunFrames(30);

        var panels = new List<SubscriptionProvider>();
        game.Find<HangerManager>().Object.GetComponentsInChildren(panels, includeInactive: false);
        // Providers nested inside a panel are dropped. Only those directly in one of the two
        // columns are panels of their own.
        panels.RemoveAll(static panel => panel.Transform.Parent!.Name is not ("first" or "second"));
        // The unit may have further panels, so this is a lower bound.
        Assert.True(panels.Count >= words + attachments, $"{panels.Count}");

        var areas = panels.ConvertAll(static panel => ScreenPoints.AreaOf(panel.Transform));
        Assert.All(areas, area => Assert.True(area is { XMin: >= 0, YMin: >= 0 } && area.XMax <= width && area.YMax <= height, $"{area}"));

        for (var i = 1; i < areas.Count; i++)
        {
            // Y grows upwards, so a panel is below another when its top is under the other's
            // bottom. Each panel is compared only with the one before it, and touching edges fail.
            var isBelow = areas[i].YMax < areas[i - 1].YMin;
            var isBeside = areas[i].XMin > areas[i - 1].XMax || areas[i].XMax < areas[i - 1].XMin;
            Assert.True(isBelow || isBeside, $"{areas[i - 1]}, {areas[i]}");
        }

        var texts = panels.Select(static panel => panel.Data?.TryGetOne<DescriptionLookup>()?.Description)
            .OfType<string>()
            .Where(static text => text.Contains("word", StringComparison.Ordinal))
            .ToList();
        // Panels without a description or without "word" in it are left out. The rest must be
        // complete and already in sorted order across both columns.
        Assert.Equal(words, texts.Count);
        Assert.Equal(texts.Order(StringComparer.Ordinal), texts);
    }

    [Fact]
    public void EqualAttachments_ShareAPanel()
    {
        game.Open("test/Table");
        var (cards, match) = (game.Find<KnownCards>().All.Values.ToArray(), game.Find<AnimationMatchData>().Entities!);
        var unit = match.Player1.Field!.Children[0];

        // Card 0 comes three times, with card 1 in between, so equal ones are gathered even when
        // they weren't attached in a row. The single card 1 gets an empty text.
        foreach (var card in new[] { 0, 1, 0, 0 })
        {
            match.AddCard(unit, [.. cards[card]]);
        }

        // The first way of the mouse only says that there is one.
        game.Input.MoveMouse(new Vector2(2, 2));
        game.Input.MoveMouse(game.Input.PointOf(game.All<SubscriptionProvider>("Views").First(view => view.Data == unit.Composition)));
        game.RunFrames(30);
        Assert.Equal(["× 3", ""], game.All<EqualAttachments>().ConvertAll(static copies => copies.GetComponent<Text>()!.Value));
    }

    /// <summary>Also one that the card only speaks of.</summary>
    [Fact]
    public void CursesAndWeapons_HaveAColorEach()
    {
        game.Open("test/Table");
        var (cards, match) = (game.Find<KnownCards>(), game.Find<AnimationMatchData>().Entities!);
        var unit = match.Player1.Field!.Children[0];
        // This weapon is only mentioned by the unit, while those in the loop are attached to it.
        // Together they make four panels.
        unit.SetAttribute(VantrelAttributes.ArchetypesHanger, [cards.Add(item("Weapon")).ArchetypeID]);

        // Index numbers the subtypes, so the strengths are 0, 1 and 2.
        foreach (var (strength, subtype) in new[] { "Blessing", "Weapon", "Curse" }.Index())
        {
            match.AddCard(unit, [.. item(subtype), VantrelAttributes.Strength.Factory(strength)]);
        }

        game.Input.MoveMouse(new Vector2(2, 2));
        game.Input.MoveMouse(game.Input.PointOf(game.All<SubscriptionProvider>("Views").First(view => view.Data == unit.Composition)));
        game.RunFrames(30);
        var edges = game.All<BasicRenderColorRenderer>().Where(static panel => panel.Object.Name == "ExplainedCard")
            .Select(static panel => panel.Transform.Find("Words/Edge")!.Object.GetComponent<Panel>()!.Tint).ToArray();
        Assert.Equal(4, edges.Length);
        Assert.Equal(3, edges.Distinct().Count());
        // These are the two weapons, the attached and the mentioned one. They share a color, which
        // leaves three colors for four panels.
        Assert.Equal(edges[1], edges[3]);

        static BaseAttribute[] item(string subtype) => [VantrelAttributes.CardType.Factory(CardTypes.Item), VantrelAttributes.SubtypeList.Factory([subtype])];
    }

    /// <summary>It isn't among the statuses of a unit that has it.</summary>
    [Fact]
    public void Revenge_IsExplained_OnAUnitInPlay()
    {
        game.Open("test/Table");
        var match = game.Find<AnimationMatchData>().Entities!;
        var unit = match.Player2.Field!.Children[0];
        unit.SetAttribute(VantrelAttributes.InPlay, true);
        unit.SetAttribute(VantrelAttributes.KeywordList, ["Revenge"]);
        var panels = new List<HangerEntry>();
        new KeywordHangerProvider().GetHangers(unit.Composition!, panels);
        // The provider must give exactly one entry, so a second explanation of the same keyword
        // would fail too.
        Assert.Single(panels);
    }

    /// <summary>The plans themselves stand on the site.</summary>
    [Fact]
    public void Site_ShowsWhatItsPlansMake()
    {
        game.Open("test/Table");
        var cards = game.Find<KnownCards>();
        var made = cards.Add(VantrelAttributes.CardType.Factory(CardTypes.Unit));
        var plan = cards.Add(VantrelAttributes.CardType.Factory(CardTypes.Spell), VantrelAttributes.ArchetypesHanger.Factory([made.ArchetypeID]));
        // The chain goes from the site to its plan and from there to the unit that the plan makes.
        // Only the far end may get a panel, so the provider has to look two steps deep and leave
        // out the plan.
        var site = cards.Add(VantrelAttributes.CardType.Factory(CardTypes.CardTypeA), VantrelAttributes.ArchetypesHanger.Factory([plan.ArchetypeID]));

        var panels = new List<HangerEntry>();
        new ArchetypeHangerProvider().GetHangers(site.Composition!, panels);
        Assert.Same(made.Composition, Assert.Single(panels).Data);
    }

    /// <summary>What follows from all plans stands apart.</summary>
    [Fact]
    public void Site_ListsItsPlans_WithThoseThatAreDone()
    {
        game.Open("test/Table");
        var (cards, match) = (game.Find<KnownCards>(), game.Find<AnimationMatchData>().Entities!);
        // The collection expression fixes the three IDs at once, so that the site keeps referring
        // to the cards added here.
        ArchetypeID[] plans = [.. Enumerable.Range(0, 3).Select(_ => cards.Add(VantrelAttributes.CardType.Factory(CardTypes.Spell)).ArchetypeID)];
        var site = match.AddCard(
            match.Player1.Field, VantrelAttributes.CardType.Factory(CardTypes.CardTypeA), VantrelAttributes.ArchetypesHanger.Factory(plans));
        var ability = match.AddAbility(site, VantrelAttributes.UsedOptions.Factory([0]));
        // Three plans make four entries. The null is an entry without a mark, which sets the last
        // plan apart from the first two.
        Assert.Equal(["lamp-lit", "lamp-next", null, "lamp-out"], lamps());

        // The cards of the plans are the same as before.
        ability.SetAttribute(VantrelAttributes.UsedOptions, [0, 1]);
        // With 0 and 1 used, the last plan is next. The list of plans hasn't changed, so its
        // entries must not be reused with their old marks.
        Assert.Equal(["lamp-lit", "lamp-lit", null, "lamp-next"], lamps());

        IEnumerable<string?> lamps()
        {
            var panels = new List<HangerEntry>();
            new LocationHangerProvider().GetHangers(site.Composition!, panels);
            // Single also checks that all the plans stand together in one panel.
            return Assert.Single(panels).Data.GetOne<BasicDataList>().DataList.Select(static plan => plan.TryGetOne<HangerMarkData>()?.Sign);
        }
    }

    /// <summary>The number is that of turns, this one included.</summary>
    [Theory]
    [InlineData(null, true, false, null)]
    [InlineData(1, true, false, "endthisturn")]
    [InlineData(1, true, true, "endnextyourturn")]
    [InlineData(2, true, false, "endnextenemyturn")]
    [InlineData(2, false, false, "endnextyourturn")]
    [InlineData(3, true, false, "endnextyourturn")]
    [InlineData(4, true, false, "endsecondnextenemyturn")]
    public void Night_SaysWhenItEnds_AtBothPlayers(int? length, bool isOwnTurn, bool hasExtraTurn, string? expected)
    {
        game.Open("test/Table");
        var data = game.Find<AnimationMatchData>();
        var (match, me) = (data.Entities!, data.Player1Entity!);
        var (player, opponent) = (new AccountID(Guid.NewGuid()), new AccountID(Guid.NewGuid()));
        // The length is kept on the playmat and not on a player. With null there is no night, and
        // no panel is expected.
        match.Playmat = match.Add(null, EntityUtil.PlaymatClass, VantrelAttributes.LengthOfNight.Factory(length));
        (me.OwningPlayerID, data.ActivePlayer.Value) = (player, isOwnTurn ? player : opponent);

        if (hasExtraTurn)
        {
            me.SetAttribute(VantrelAttributes.KeywordsAndGameTermsHanger, ["ExtraTurn"]);
        }

        var panels = new List<HangerEntry>();
        // The second player's panel is asked for, but the words speak from the first player's
        // side. A length of 2 on the first player's turn ends in the enemy's next turn, and on the
        // opponent's turn in "your" next one. An extra turn moves a length of 1 from this turn to
        // the player's next.
        new NightfallHangerProvider().GetHangers(data.Player2Entity!.Composition!, panels);
        Assert.Equal(
            expected is null ? [] : [L.LT($"hanger.night.{expected}")], panels.Select(static panel => panel.Data.GetOne<DescriptionLookup>().Description));
    }
}
