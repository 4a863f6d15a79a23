/*
 * Checks which death effects EffectLookup finds for a card, without any real content. The
 * constructor writes an empty template for each key and builds a lookup whose entries use the same
 * word as key and asset name, so the name of a created object tells which entry was chosen. The
 * tests add cards with differing type, subtypes, parent and controller, and compare those names
 * through deathsOf.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.effects;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.tests.effects;

public sealed class DeathTests : IDisposable
{
    /// <summary>
    /// An entry exists for just these keys. A new expectation needs its key here, or the lookup
    /// can't find it.
    /// </summary>
    private static readonly string[] keys =
    [
        "PlayerItemDestroyed", "ItemDestroyed", "P1FlyingCardDeath", "P2FlyingCardDeath", "P1LocationDeath", "P2LocationDeath", "P1CardDeath", "P2CardDeath",
        "P1Storm",
    ];

    private readonly HeadlessGame game = new();
    private readonly VantrelEntities entities;
    private readonly EntityComponent player;
    private readonly EffectLookup lookup;

    public DeathTests()
    {
        entities = game.AddService<AnimationMatchData>().Begin();
        // Player 1 has to be set before cards are looked up: "P1" or "P2" comes from comparing the
        // card's controller with this player.
        player = entities.Player1.Player = entities.Add(null, EntityUtil.PlayerClass);

        foreach (var key in keys)
        {
            game.Write("GameEffects/" + key, "<Template/>");
        }

        var entries = string.Concat(keys.Select(static key => $"<EffectEntry key='{key}' assetName='{key}'/>"));
        lookup = game.Build<EffectLookup>($"<EffectManager/><EffectLookup><Effects>{entries}</Effects></EffectLookup>", "tag='FastFind'");
    }

    public void Dispose() => game.Dispose();

    /// <summary>By what the card is, and whose.</summary>
    [Theory]
    [InlineData(CardTypes.Unit, "", false, true, "P1CardDeath")]
    [InlineData(CardTypes.Unit, "", false, false, "P2CardDeath")]
    [InlineData(CardTypes.CardTypeA, "", false, true, "P1LocationDeath")]
    [InlineData(CardTypes.Item, "Relic", true, true, "PlayerItemDestroyed")]
    [InlineData(CardTypes.Item, "Cursed Relic", true, true, "ItemDestroyed")]
    [InlineData(CardTypes.Item, "Cursed Relic", false, true, "PlayerItemDestroyed")]
    [InlineData(CardTypes.Item, "Weapon", false, true, "ItemDestroyed")]
    public void EachKindOfCard_DiesInItsOwnWay(CardTypes type, string subtypes, bool isAttachedToPlayer, bool isMine, string expected)
    {
        // When the card isn't mine, a fresh player entity controls it. It is not set as anyone's
        // player in the match, and the result is still "P2".
        var controller = isMine ? player : entities.Add(null, EntityUtil.PlayerClass);
        // The first argument is the parent. For relics the parent matters: a plain one on a player
        // gives PlayerItemDestroyed, a cursed one on a player gives ItemDestroyed, and a cursed
        // one on another card gives PlayerItemDestroyed again.
        var card = entities.AddCard(
            isAttachedToPlayer ? player : entities.AddCard(null),
            VantrelAttributes.CardType.Factory(type),
            VantrelAttributes.SubtypeList.Factory(subtypes.Split(' ')),
            VantrelAttributes.ControllingPlayer.Factory(controller.EntityID));
        Assert.Equal([expected], deathsOf(card));
    }

    /// <summary>One that the table doesn't know is left out, and none is seen twice.</summary>
    [Fact]
    public void Deaths_CanHaveMoreToThem()
    {
        // The additions stand on the parent, not on the dying card. "Storm" becomes P1Storm,
        // "CardDeath" becomes the P1CardDeath that the card's type has already given, and
        // "Unknown" has no entry, so two effects remain.
        var card = entities.AddCard(
            entities.AddCard(null, VantrelAttributes.AdditiveDeathAnimation.Factory(["Storm", "CardDeath", "Unknown"])),
            VantrelAttributes.CardType.Factory(CardTypes.Unit),
            VantrelAttributes.ControllingPlayer.Factory(player.EntityID));
        Assert.Equal(["P1CardDeath", "P1Storm"], deathsOf(card));
        // With no visibility entry for the card there is no place to show a death, and nothing is
        // created.
        Assert.Empty(lookup.DeathEffectsForEntity(card, []));
    }

    /// <summary>
    /// Gives the card a default visibility entry, which the lookup needs, and reads the names of
    /// the created objects.
    /// </summary>
    private IEnumerable<string> deathsOf(EntityComponent card) =>
        lookup.DeathEffectsForEntity(card, new() { [card.Composition!] = new VisibilityConfiguration() }).Select(static effect => effect.Object!.Name);
}
