/*
 * Checks the values that a card's components work out from attributes: its text and keywords,
 * effects still to come, who controls it and which back it shows. The constructor supplies the
 * keyword terms, their translations and the store of known archetypes. The tests then put
 * attributes on cards, fetch a component with GetOne, change the card, its parent or its children,
 * and read the same component again. Where a view depends on noticing a change, Version is
 * compared as well.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.state;
using vantrel.profile;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.gameTerms;
using vrk.core.match;

namespace vantrel.match.tests.state;

/// <summary>What the cards of a match tell their views.</summary>
public sealed class EntityDataTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly VantrelEntities match = new();
    private readonly KnownCards cards;

    public EntityDataTests()
    {
        // The terms source takes the session and is set before the session connects, so it is in
        // place when the keyword message arrives.
        var session = game.AddService<FakeSession>();
        game.AddService<VantrelGameTermsProvider>().SetSource(new ZarnGameTermsSource(session));
        cards = game.AddService<KnownCards>();
        session.Connect();
        session.Receive(new GameTermsAsDict { Dict = { ["keywords"] = ["Aegis", "Flying", "Deadly"] } });
        // Flying is translated as Soaring, unlike its key, so the expected text shows that the
        // translation is used and not the raw keyword.
        L.Localizer.SetPairs(new Dictionary<string, string>
        {
            ["enum.vantrel.enums.keywords.aegis"] = "Aegis",
            ["enum.vantrel.enums.keywords.flying"] = "Soaring",
            ["enum.vantrel.enums.keywords.deadly"] = "Deadly",
            ["words.list"] = "{0}, {1}",
        });
        game.RunFrame();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Text_TellsPrintedGainedAndUsedUpKeywords_AndFollowsTheAbilities()
    {
        var id = new ArchetypeID(Guid.NewGuid());
        // These are the printed keywords. The unit below has Flying on top of them, which
        // therefore counts as gained.
        cards.Add(id, VantrelAttributes.KeywordList.Factory(["Aegis", "Deadly"]), VantrelAttributes.CardType.Factory(CardTypes.Unit));
        var unit = match.AddCard(
            pile(),
            VantrelAttributes.ArchID.Factory(id),
            VantrelAttributes.InPlay.Factory(true),
            VantrelAttributes.KeywordList.Factory(["Aegis", "Flying", "Deadly"]),
            VantrelAttributes.StatusList.Factory(["Aegis"]));
        var text = unit.GetOne<CardTextLookup>();
        // Soaring comes first and in green because it is gained. Aegis is still in the status list
        // and Deadly is not suppressed, so both stay plain.
        Assert.Equal("<b><color=0E6424>Soaring</color>, Aegis, Deadly</b>", text.DisplayText);

        // Without its status Aegis counts as used up and turns grey; the suppressed effect in the
        // next step does the same to Deadly. Both remain in the text.
        unit.ModifyAttribute(VantrelAttributes.StatusList.Factory([]));
        unit.ModifyAttribute(VantrelAttributes.SuppressEffectList.Factory(["DeadlyDoesntAffectDamage"]));
        var ability = match.AddAbility(unit, VantrelAttributes.GameText.Factory(new LocalizableText("Draw a card.")));
        const string spent = "<b><color=0E6424>Soaring</color>, <color=555555>Aegis</color>, <color=555555>Deadly</color></b>";
        Assert.Equal($"{spent}\nDraw a card.", text.DisplayText);

        // The change is made on the ability, a child of the unit, and the text object fetched
        // earlier has to reflect it.
        ability.ModifyAttribute(VantrelAttributes.GameText.Factory(new LocalizableText("Draw two.")));
        Assert.Equal($"{spent}\nDraw two.", text.DisplayText);
    }

    /// <summary>What a weapon gives is used up when the unit has used it.</summary>
    [Fact]
    public void Weapon_HasTheStateOfItsUnit()
    {
        var unit = match.AddCard(pile(), VantrelAttributes.StatusList.Factory(["Aegis"]));
        // The weapon gets no status list of its own, so the answer has to come from the unit that
        // it is attached to.
        var keywords = match.AddCard(unit, VantrelAttributes.InPlay.Factory(true)).GetOne<CardTextLookup>().Keywords;
        Assert.False(keywords.CheckForTriggeredStatuses("Aegis"));

        // Taken before the unit changes, since the weapon's keywords must report a change that
        // happens on its parent.
        var version = keywords.Version;
        unit.ModifyAttribute(VantrelAttributes.StatusList.Factory([]));

        Assert.NotEqual(version, keywords.Version);
        Assert.True(keywords.CheckForTriggeredStatuses("Aegis"));
    }

    /// <summary>A copy that only this player sees has its own place, and otherwise follows the original.</summary>
    [Fact]
    public void Copy_FollowsItsOriginal()
    {
        var original = match.AddCard(pile(), VantrelAttributes.Health.Factory(3), VantrelAttributes.InPlay.Factory(true));
        // InPlay is named as the attribute that is not copied.
        var (copy, data) = (match.AddCard(pile()), new CopiedAttributeData(original, VantrelAttributes.InPlay));
        // The data does not belong to an entity yet, and the update reports that nothing has
        // changed.
        Assert.False(data.UpdateChangedAttributes());

        copy.Add(data);
        // This element does the copying when a frame runs, so the changes below show on the copy
        // after RunFrame.
        game.Build<SubscriptionProvider>("<SubscriptionProvider/><UpdateCopiedEntityAttributes/>").Data = copy.Composition;
        original.ModifyAttribute(VantrelAttributes.Health.Factory(1));
        original.ModifyAttribute(VantrelAttributes.InPlay.Factory(false));
        game.RunFrame();
        // Health follows from 3 to 1. InPlay stays null, not false, because the copy never had it
        // and the original's value is left out.
        Assert.Equal((1, null), (copy.GetAttribute(VantrelAttributes.Health).Value, copy.GetAttribute(VantrelAttributes.InPlay).Value));
    }

    [Fact]
    public void EffectsThatHappenOnce_AreStillToCome_OnTheUnitOrAnAttachedCard()
    {
        var unit = match.AddCard(
            pile(), VantrelAttributes.InfiltrateCount.Factory(0), VantrelAttributes.KeywordJRequired.Factory(3), VantrelAttributes.KeywordJCounters.Factory(1));
        var (infiltrate, strive) = (unit.GetOne<InfiltrateData>(), unit.GetOne<StriveData>());
        // An infiltrate count of 0 means that the effect is still to come. Strive is active with 1
        // counter of 3, but is not about to trigger.
        Assert.Equal((true, true, false), (infiltrate.HasInfiltrate, strive.HasActiveStrive, strive.StriveWillTrigger));

        unit.ModifyAttribute(VantrelAttributes.InfiltrateCount.Factory(1));
        unit.ModifyAttribute(VantrelAttributes.KeywordJComplete.Factory(true));
        Assert.Equal((false, false), (infiltrate.HasInfiltrate, strive.HasActiveStrive));

        var (infiltrateVersion, striveVersion) = (infiltrate.Version, strive.Version);
        // The unit's own effects are used up by now, so the three true values below can come only
        // from this attached card.
        match.AddCard(
            unit, VantrelAttributes.InfiltrateCount.Factory(0), VantrelAttributes.KeywordJRequired.Factory(1), VantrelAttributes.KeywordJCounters.Factory(0),
            VantrelAttributes.VfxTags.Factory([StriveData.StriveWillTriggerVfxTag]));
        Assert.True(infiltrate.Version > infiltrateVersion && strive.Version > striveVersion);
        Assert.Equal((true, true, true), (infiltrate.HasInfiltrate, strive.HasActiveStrive, strive.StriveWillTrigger));
    }

    /// <summary>Nobody tells whose a hidden card is; it shows the back that the player of its pile has chosen.</summary>
    [Fact]
    public void HiddenCard_BelongsToThePlayerOfItsPile()
    {
        var (first, second) = (new AccountID(Guid.NewGuid()), new AccountID(Guid.NewGuid()));
        match.Player1.Player = addPlayer("moon");
        match.Player2.Player = addPlayer("star");
        (match.Player1.Player.OwningPlayerID, match.Player2.Player.OwningPlayerID) = (first, second);
        Assert.Equal(match.Player2.Player.EntityID, match.Player2.Player.GetOne<EntityInPlayData>().ControllingPlayer);

        var (hand, presentation) = (pile(), pile("presentationOne"));
        hand.OwningPlayerID = second;
        // The card names the first player as its owner while its pile belongs to the second. As
        // long as it is not introduced, the pile decides.
        var card = match.Add(hand, "");
        (card.Introduced, card.OwningPlayerID) = (false, first);
        var place = card.GetOne<EntityInPlayData>();
        Assert.Equal(match.Player2.Player.EntityID, place.ControllingPlayer);
        Assert.Equal("star", card.GetOne<CardBackData>().ImageName);

        // On the way between two piles it is still the same player's.
        card.Parent = presentation;
        // The presentation pile was given no owner, and the card's own owner is the first player,
        // so the answer has to be kept from the hand.
        Assert.Equal(match.Player2.Player.EntityID, place.ControllingPlayer);

        card.Introduced = true;
        // Once the card is introduced, its own attribute decides, and the card back changes along
        // with the controlling player.
        card.ModifyAttribute(VantrelAttributes.ControllingPlayer.Factory(match.Player1.Player.EntityID));
        Assert.Equal(match.Player1.Player.EntityID, place.ControllingPlayer);
        Assert.Equal("moon", card.GetOne<CardBackData>().ImageName);
    }

    /// <summary>
    /// The back is found in two steps: the player holds an archetype identifier, and the image name
    /// is stored under that archetype in the known cards. The caller has to assign the player to
    /// its side of the match.
    /// </summary>
    private EntityComponent addPlayer(string back)
    {
        var id = new ArchetypeID(Guid.NewGuid());
        cards.Add(id, VantrelAttributes.CardImage.Factory(back));
        return match.Add(null, EntityUtil.PlayerClass, VantrelAttributes.SelectedCardBack.Factory(id));
    }

    private EntityComponent pile(string name = "hand") =>
        match.Add(null, EntityUtil.VantrelPlayAreaClass, VantrelAttributes.Name.Factory(new LocalizableText(name)));
}
