/*
 * Builds a small match by hand and asks effect conditions, written as markup, for which of its
 * entities they hold. The constructor sets up two players, their piles and cards and a blocked
 * attack, and remembers the players and cards by name. A theory then builds a condition, puts it
 * to each remembered entity through holdsFor and compares the names it gets with the expected
 * ones. Conditions about the board as a whole are asked without an entity.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.effects.conditions;
using vantrel.match.hints;
using vantrel.match.messages;
using vantrel.match.selection;
using vantrel.match.sequences;
using vantrel.match.sequences.moves;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.messages;

namespace vantrel.match.tests.effects;

/// <summary>
/// For which cards and players of a small match a condition holds. A unit with a weapon attacks, and a guard of the opponent blocks it. The
/// player may play a spell and has to answer for another one, which is pledged.
/// </summary>
public sealed class ConditionsTests : IDisposable
{
    private readonly HeadlessGame game = new();
    /// <summary>
    /// Keeps the order of adding, on which the expected texts depend: me, enemy, spell, pledged,
    /// unit, weapon, guard. A new entity changes the answers of many rows.
    /// </summary>
    private readonly OrderedDictionary<string, EntityComponent> all = [];
    private readonly AnimationMatchData match;
    private readonly VantrelEntities entities;

    public ConditionsTests()
    {
        game.AddService<FakeSession>();
        game.AddService<VantrelGameTermsProvider>();
        match = game.AddService<AnimationMatchData>();
        entities = match.Begin();
        // The active pledge is set on the player and not on a card, yet PledgeActiveCondition is
        // expected to hold for the card pledged alone.
        var me = entities.Player1.Player = add("me", null, EntityUtil.PlayerClass, VantrelAttributes.PledgeActive.Factory(true));
        var enemy = entities.Player2.Player = add("enemy", null, EntityUtil.PlayerClass);
        EntityData.AddPlayer(me);
        var hand = add(EntityUtil.HAND, me, EntityUtil.PlayAreaClass);
        var field = add(EntityUtil.FIELD, me, EntityUtil.PlayAreaClass);

        addCard(
            "spell", hand, me, CardTypes.Spell, VantrelAttributes.ColorList.Factory([Colors.Fire, Colors.Time]),
            VantrelAttributes.Rarity.Factory(Rarities.Rare));
        addCard("pledged", hand, me, CardTypes.Spell, VantrelAttributes.KeywordList.Factory(["KeywordH"]));
        var unit = addCard(
            "unit", field, me, CardTypes.Unit, VantrelAttributes.InPlay.Factory(true), VantrelAttributes.SubtypeList.Factory(["Sailor"]),
            VantrelAttributes.Health.Factory(3),
            VantrelAttributes.KeywordsAndGameTermsHanger.Factory(["Empower"]));
        // The weapon's parent is the unit and not the field, which makes it an attachment that the
        // rows with cardAttachments find from the unit. It shares only Sharp with the tags that
        // are asked for, so it fails when all are required and passes with any.
        addCard("weapon", unit, me, CardTypes.Item, VantrelAttributes.VfxTags.Factory(["Sharp", "Old"]));
        var guard = addCard(
            "guard", add("theirField", enemy, EntityUtil.PlayAreaClass), enemy, CardTypes.Unit, VantrelAttributes.InPlay.Factory(true),
            VantrelAttributes.KeywordList.Factory(["KeywordH"]));
        // The unit attacks the opposing player first, and then the guard steps in against the
        // unit. This makes the unit the blocked attacker and the guard the defender.
        match.AttackEffects.BeginAttack(unit.EntityID, enemy.EntityID);
        match.AttackEffects.BeginDefend(guard.EntityID, unit.EntityID);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A row with not is not always the exact opposite of the one without: the enemy is missing
    /// from the negated colour row, and both players from the negated rarity row. A tag condition
    /// that names no tags holds for nobody, even with any.
    /// </summary>
    [Theory]
    [InlineData("BlockedAttackerCondition", "unit")]
    [InlineData("DefenderCondition", "guard")]
    [InlineData("ColorEffectCondition color='Time'", "spell")]
    [InlineData("ColorEffectCondition color='Time' not='true'", "me pledged unit weapon guard")]
    [InlineData("GameTermCondition", "unit")]
    [InlineData("GameTermCondition not='true'", "me enemy spell pledged weapon guard")]
    [InlineData("KeywordEffectCondition keyword='KeywordH'", "pledged guard")]
    [InlineData("PledgeActiveCondition", "pledged")]
    [InlineData("InPlayCondition", "unit guard")]
    [InlineData("RarityCondition rarity='Rare'", "spell")]
    [InlineData("RarityCondition rarity='Rare' not='true'", "pledged unit weapon guard")]
    [InlineData("SubtypeEffectCondition subType='Sailor'", "unit")]
    [InlineData("OwnershipEffectCondition", "me spell pledged unit weapon")]
    [InlineData("OwnershipEffectCondition playerOne='false'", "enemy guard")]
    [InlineData("EntityTypeCondition validTypes='player attachment'", "me enemy weapon")]
    [InlineData("EntityTypeCondition validTypes='hand' relatives='parent'", "spell pledged")]
    [InlineData("EntityTypeCondition relatives='cardAttachments'", "unit")]
    [InlineData("HasVfxTagsCondition requiredTags='Sharp, New'", "")]
    [InlineData("HasVfxTagsCondition requiredTags='Sharp, New' any='true' relatives='self cardAttachments'", "unit weapon")]
    [InlineData("HasVfxTagsCondition any='true'", "")]
    [InlineData("ModeEffectCondition modes='simple advanced'", "unit guard")]
    [InlineData("IsPlayableCondition", "spell")]
    [InlineData("IsPlayableCondition not='true'", "me enemy pledged unit weapon guard")]
    [InlineData("TutorialHintModeCondition mode='Play' requireEntityId='true'", "spell")]
    [InlineData("TutorialHintModeCondition mode='Attack'", "")]
    public void Condition_HoldsFor(string condition, string expected)
    {
        // Makes the spell the only card with an action on offer, so it alone is playable.
        offer("spell");
        var hints = game.AddService<TutorialHintMode>();
        // Play is the active mode and the spell its entity, so the row for Attack expects nobody.
        hints.ActivateMode("Play");
        hints.ActivateEntity(all["spell"].EntityID);
        Assert.Equal(expected, holdsFor($"<{condition}/>"));
    }

    /// <summary>Also if it is given up.</summary>
    [Fact]
    public void Search_Ends()
    {
        game.AddService<TrackCurrentContextSequenceCommand>();
        var condition = (BoardCondition)build("<IsDeckSearchSelectionCondition/>");
        // The delay of one second keeps the search from finishing by itself, so Dispose below ends
        // it halfway.
        var search = new SearchDeckSequence(new SequenceID(Guid.NewGuid()), "SearchDeckSequence", [new Delay(new AnimationDelayEffect { Duration = 1 })]);
        Assert.False(condition.Applies());
        search.MoveNext();
        Assert.True(condition.Applies());
        search.Dispose();
        Assert.False(condition.Applies());
    }

    /// <summary>Their texts are compared, with those of translated texts by their keys.</summary>
    [Theory]
    [InlineData(false, "<AttributeKeyValue attributeID='{Health}' valueAsString='3'/>", "unit")]
    [InlineData(false, "<AttributeKeyValue attributeID='{Health}' valueAsString='3'/><AttributeKeyValue attributeID='{Name}' valueAsString='guard'/>", "")]
    [InlineData(
        true, "<AttributeKeyValue attributeID='{Health}' valueAsString='3'/><AttributeKeyValue attributeID='{Name}' valueAsString='guard'/>", "unit guard")]
    [InlineData(false, "<AttributeKeyValue attributeID='{InPlay}' valueAsString='True' not='true'/>", "me enemy spell pledged weapon")]
    public void Attributes_AreCompared(bool any, string attributes, string expected)
    {
        // Arguments of attributes must be constants, so the rows carry placeholders and the real
        // keys are put in here.
        var written = attributes.Replace("{Health}", $"{VantrelAttributes.Health.Key}", StringComparison.Ordinal)
            .Replace("{Name}", $"{VantrelAttributes.Name.Key}", StringComparison.Ordinal)
            .Replace("{InPlay}", $"{VantrelAttributes.InPlay.Key}", StringComparison.Ordinal);
        var condition = build(
            $"<RelativeEntityHasAttributesCondition anyAttribute='{(any ? "true" : "false")}'><Attributes>{written}</Attributes></RelativeEntityHasAttributesCondition>");
        Assert.Equal(expected, holdsFor(condition));

        // The same condition is asked again after the change, so it has to read the present value:
        // 4 no longer matches 3, and "unit guard" becomes "guard". Trim removes the blank that is
        // left only if unit stands first or last in the expected text.
        all["unit"].SetAttribute(VantrelAttributes.Health, 4);
        Assert.Equal(expected.Replace("unit", "", StringComparison.Ordinal).Trim(), holdsFor(condition));
    }

    /// <summary>Adds a card, a player or a pile with that name.</summary>
    private EntityComponent add(string name, EntityComponent? parent, string kind, params BaseAttribute[] attributes) =>
        remember(name, entities.Add(parent, kind, [VantrelAttributes.Name.Factory(new LocalizableText(name)), .. attributes]));

    /// <summary>
    /// The owner is given apart from the parent, since a card may lie in a pile or on another card,
    /// as the weapon does.
    /// </summary>
    private EntityComponent addCard(string name, EntityComponent parent, EntityComponent owner, CardTypes type, params BaseAttribute[] attributes) =>
        remember(name, entities.AddCard(
            parent,
            [
                VantrelAttributes.Name.Factory(new LocalizableText(name)), VantrelAttributes.CardType.Factory(type),
                VantrelAttributes.ControllingPlayer.Factory(owner.EntityID), .. attributes,
            ]));

    /// <summary>
    /// Piles are handed back but not remembered, so no condition is asked about them. Names must be
    /// unique, as Add throws on a second one. A player is made its own controller here, because its
    /// ID is known only once it exists.
    /// </summary>
    private EntityComponent remember(string name, EntityComponent entity)
    {
        if (!EntityUtil.IsPile(entity))
        {
            all.Add(name, entity);
        }

        if (EntityUtil.IsPlayer(entity))
        {
            entity.SetAttribute(VantrelAttributes.ControllingPlayer, entity.EntityID);
        }

        return entity;
    }

    private void offer(string card) => game.AddService<Selection>().BeginOffer(new SelectionWithTargetsAndActionsRequired
    {
        TargetMap =
        [
            new()
            {
                // The card must have been added before under this name, or the lookup throws.
                EntityID = all[card].EntityID,
                SelectableAction = new SelectableAction { ActionID = new AbilityID(Guid.NewGuid()), SelectionType = "Play" },
                TargetInfoList = [],
            },
        ],
    });

    /// <summary>
    /// Runs a frame before handing the condition out, so it has been through one update when it is
    /// first asked.
    /// </summary>
    private EffectCondition build(string xml)
    {
        var condition = game.Build<EffectCondition>(xml);
        game.RunFrame();
        return condition;
    }

    private string holdsFor(string xml) => holdsFor(build(xml));

    /// <summary>
    /// Joins the names with blanks in the order of adding, and gives an empty text if the condition
    /// holds for none. Each entity comes with its display mode, simple for the unit and the guard
    /// and detailed for the others, which is why the row for simple and advanced finds just those
    /// two.
    /// </summary>
    private string holdsFor(EffectCondition condition) =>
        string.Join(' ', all.Where(entry => condition.Applies(entry.Value, shown(entry.Key))).Select(static entry => entry.Key));

    /// <summary>Units are seen on the board.</summary>
    private static VantrelMatchConfiguration shown(string name) => new() { Mode = name is "unit" or "guard" ? DisplayMode.Simple : DisplayMode.Detailed };
}
