/*
 * Exercises the entity tree of a match and its record of attacks directly, without a server. xUnit
 * builds a new instance for each test, so the constructor gives each one a fresh playmat holding a
 * play area with two cards. The tests rename, remove, move or temporarily show these cards, or let
 * them fight, and then read the result back.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.tests.state;

public sealed class EntitiesTests : IDisposable
{
    private readonly HeadlessGame game = new();
    private readonly VantrelEntities match = new();
    private readonly EntityComponent field;
    private readonly EntityComponent first;
    private readonly EntityComponent second;

    public EntitiesTests()
    {
        match.Playmat = match.Add(null, EntityUtil.PlaymatClass);
        field = match.Add(match.Playmat, EntityUtil.VantrelPlayAreaClass);
        (first, second) = (match.AddCard(field), match.AddCard(field));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void RenamedCard_KeepsItsPlaceAndWhatIsAttachedToIt()
    {
        var (weapon, name) = (match.AddCard(first), new EntityID(Guid.NewGuid()));
        // The entity is replaced, not relabelled: first still carries the old identifier, which
        // then finds nothing, and weapon hangs under the object found by name. Mapping name to
        // itself must change nothing.
        match.MapEntityID(first.EntityID, name);
        match.MapEntityID(name, name);

        Assert.Null(match.Find(first.EntityID));
        Assert.Equal([name, second.EntityID], field.Children.Select(static card => card.EntityID));
        Assert.Same(match.Find(name), weapon.Parent);
        Assert.Equal(EntityUtil.PlaymatCard, match.Find(name)!.EntityName);
    }

    [Fact]
    public void RemovedCard_TakesAllAlongThatIsAttachedToIt()
    {
        // The ability lies two levels below first, so the removal has to reach the whole subtree.
        var ability = match.AddAbility(match.AddCard(first));
        match.Remove(first.EntityID);
        Assert.Null(match.Find(ability.EntityID));
        Assert.Equal([second], field.Children);
    }

    [Fact]
    public void Card_CantLieInItself()
    {
        var weapon = match.AddCard(first);
        Assert.Throws<InvalidOperationException>(() => first.AddChild(first));
        Assert.Throws<InvalidOperationException>(() => weapon.AddChild(first));
        // Index 7 is past the end and counts as the end. first is already a child here, so it is
        // moved and not listed twice.
        field.AddChild(first, 7);
        Assert.Equal([second, first], field.Children);
    }

    /// <summary>A dialog shows cards that lie elsewhere. When it is closed, they are there again as they were.</summary>
    [Fact]
    public void ShownCard_GoesBackToWhereItIs()
    {
        var (shown, attached) = (match.Add(null, EntityUtil.VantrelPlayAreaClass), match.AddCard(first));
        // The match has no entity with this identifier, yet the child described in it is second,
        // which the match does know.
        var unknown = new SerializedEntity
        {
            EntityID = new EntityID(Guid.NewGuid()), EntityName = EntityUtil.PlaymatCard, Attributes = new(), Children = [describe(second, health: 7)],
        };
        match.CreateTemporaryIntroduced(describe(first, health: 9), shown);
        match.CreateTemporaryIntroduced(unknown, shown);
        match.CreateTemporaryIntroduced(describe(attached, health: 1), shown);
        Assert.Equal(9, healthOf(first));
        // Three entities lie directly in shown and second lies in unknown: 3 + 1 = 4.
        Assert.Equal(4, shown.Children.Count + match.Find(unknown.EntityID)!.Children.Count);

        // In the meantime the server moves one of them.
        field.AddChild(attached);
        match.RemoveTemporaryEntities();

        Assert.Empty(shown.Children);
        Assert.Equal([attached, first, second], field.Children);
        // first and second lose the 9 and 7 of the dialog and have no health again, while
        // attached, moved in the meantime, keeps its 1.
        Assert.Equal((null, null, 1), (healthOf(first), healthOf(second), healthOf(attached)));
        Assert.Null(match.Find(unknown.EntityID));
    }

    [Fact]
    public void Fight_IsKnownFromBothSides()
    {
        var player = match.Add(match.Playmat, EntityUtil.PlayerClass).EntityID;
        var (attacker, blocker) = (first.EntityID, second.EntityID);
        var fight = new AttackEffects(() => match);
        fight.BeginAttack(attacker, player);
        fight.BeginDefend(blocker, attacker);
        fight.BeginSpecialAttackEffect(attacker, player, CombatEffectType.berserk);
        fight.AttackDamaged(attacker);
        Assert.True(fight.IsBlocked(attacker) && !fight.IsMultiblocked(attacker) && fight.HasAttackerAttacked(attacker));
        Assert.Equal([(blocker, attacker)], fight.DefenderPairs);

        // Players block no units, and a new attack has struck nobody yet.
        fight.BeginDefend(player, attacker);
        fight.ClearAttackEffects(attacker);
        fight.BeginAttack(attacker, player);
        // The hit and the berserk mark belong to the attack that was cleared and must not carry
        // over to the new one.
        Assert.False(fight.IsMultiblocked(attacker) || fight.HasAttackerAttacked(attacker));
        Assert.False(fight.IsAttackingAnyWithSpecialType(attacker, CombatEffectType.berserk));
    }

    /// <summary>
    /// Gives null for a card without health, which keeps that case apart from a health of 0.
    /// </summary>
    private static int? healthOf(EntityComponent card) => card.GetAttribute(VantrelAttributes.Health).Value;

    /// <summary>
    /// Carries the identifier of an existing card, so that the match recognises it, and health as
    /// the sole attribute.
    /// </summary>
    private static SerializedEntity describe(EntityComponent card, int health) => new()
    {
        EntityID = card.EntityID, EntityName = card.EntityName, Attributes = new([VantrelAttributes.Health.Factory(health)]),
    };
}
