/*
 * Keeps two ordered maps, one from attackers to their targets and one from defenders to the
 * attackers they block, each pair with a list of special marks. They are filled from another
 * AttackEffects, from a serialized game state or effect by effect through Apply. Changes to the
 * pairs or their marks end in changed(), which drops two cached results and marks the model dirty.
 * A pair has to be begun before it can be marked, and questions that depend on what an entity is
 * look it up through the entities function.
 */
using vantrel.cards;
using vantrel.match.messages;
using vantrel.util;
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.state;

/// <summary>Who attacks whom and who blocks whom, in the order in which it was declared.</summary>
/// <param name="entities">Gives those of the match that goes on now; null until it is known.</param>
public sealed class AttackEffects(Func<VantrelEntities?> entities) : VersionedModel
{
    /// <summary>
    /// Attacker first, then its targets in the order in which they were declared.
    /// </summary>
    private readonly Pairs attackEffects = [];
    /// <summary>
    /// Defender first, then the attackers it blocks: the other way round than above.
    /// </summary>
    private readonly Pairs defendEffects = [];
    /// <summary>
    /// Those that have struck since their last new attack began.
    /// </summary>
    private readonly HashSet<EntityID> attackerDamageDone = [];
    /// <summary>
    /// Null means that it has to be worked out again at the next reading, as with the set below.
    /// </summary>
    private List<(EntityID Defender, EntityID Attacker)>? cachedDefenderPairs;
    private HashSet<EntityID>? cachedThreatened;

    /// <summary>All blocks.</summary>
    public IReadOnlyList<(EntityID Defender, EntityID Attacker)> DefenderPairs =>
        cachedDefenderPairs ??= [.. defendEffects.SelectMany(static defender => defender.Value.Keys.Select(attacker => (defender.Key, attacker)))];

    public void Clear()
    {
        attackEffects.Clear();
        defendEffects.Clear();
        changed();
    }

    /// <summary>Takes over the attacks of another one, without what is special about them.</summary>
    public void InitializeFrom(AttackEffects other)
    {
        // BeginAttack only adds, so old fights would otherwise stay among the new ones. Blocks are
        // not copied and start empty.
        Clear();

        foreach (var (attacker, defenders) in other.attackEffects)
        {
            foreach (var defender in defenders.Keys)
            {
                BeginAttack(attacker, defender);
            }
        }
    }

    /// <summary>Takes over the fights of a game that is described. It doesn't tell those who block from what is attacked.</summary>
    public void InitializeFrom(VantrelSerializedGameState state)
    {
        Clear();
        var type = VantrelExtensions.GetCombatEffectType(state.AttackType);

        foreach (var (attacker, defenders) in state.CurrentAttackMap)
        {
            foreach (var defender in defenders)
            {
                BeginAttack(attacker, defender);
                // Called for each target, since BeginDefend itself drops those that can't block.
                // If attacker 5 goes for player 1 and unit 8, both attacks are kept, but only 8
                // becomes a blocker of 5.
                BeginDefend(defender, attacker);

                if (type is { } special)
                {
                    BeginSpecialAttackEffect(attacker, defender, special);
                    // Does nothing where BeginDefend has dropped the pair, because there is no
                    // list to mark.
                    BeginSpecialDefendEffect(defender, attacker, special);
                }
            }
        }
    }

    /// <summary>Does what the server tells of a fight. All else changes nothing.</summary>
    public void Apply(EffectMessage effect)
    {
        switch (effect)
        {
            case AttackEffect attack:
                BeginAttack(attack.AttackerID!, attack.DefenderID!);

                // Has to follow BeginAttack, as only a pair that exists can be marked.
                if (VantrelExtensions.GetCombatEffectType(attack.EffectType) is { } special)
                {
                    BeginSpecialAttackEffect(attack.AttackerID!, attack.DefenderID!, special);
                }

                break;
            case DefendEffect defend:
                BeginDefend(defend.DefenderID!, defend.AttackerID!);

                if (VantrelExtensions.GetCombatEffectType(defend.EffectType) is { } way)
                {
                    BeginSpecialDefendEffect(defend.DefenderID!, defend.AttackerID!, way);
                }

                break;
            // Stands before the case without a condition: a clear that names a special type takes
            // away just that mark, and one without a type ends the attacks of that attacker
            // altogether.
            case ClearAttackEffect clear when VantrelExtensions.GetCombatEffectType(clear.EffectType) is { } type:
                ClearSpecialAttackEffect(clear.AttackerID!, type);
                break;
            case ClearAttackEffect clear: ClearAttackEffects(clear.AttackerID!); break;
            case ClearDefendEffect clear when VantrelExtensions.GetCombatEffectType(clear.EffectType) is { } type:
                ClearSpecialDefendEffect(clear.DefenderID!, clear.AttackerID!, type);
                break;
            case ClearDefendEffect clear: ClearDefendEffects(clear.DefenderID!); break;
            case SwapAttackerEffect swap: SwapAttacker(swap.OldAttackerID!, swap.NewAttackerID!); break;
        }
    }

    /// <summary>Whoever attacks anew has not struck yet.</summary>
    public void BeginAttack(EntityID attacker, EntityID defender)
    {
        // A pair that is already known changes nothing, so an attacker that has struck still
        // counts as having done so.
        if (attackEffects.Begin(attacker, defender))
        {
            attackerDamageDone.Remove(attacker);
            changed();
        }
    }

    public void BeginSpecialAttackEffect(EntityID attacker, EntityID defender, CombatEffectType type) =>
        changedIf(attackEffects.Mark(attacker, defender, type));

    /// <summary>
    /// Count goes through all defenders and so removes the mark from each of them; Any would stop
    /// at the first that had it.
    /// </summary>
    public void ClearSpecialAttackEffect(EntityID attacker, CombatEffectType type) =>
        changedIf(attackEffects.TryGetValue(attacker, out var defenders) && defenders.Values.Count(marks => marks.Remove(type)) > 0);

    public void ClearAttackEffects(EntityID attacker) => changedIf(attackEffects.Remove(attacker));

    public void SwapAttacker(EntityID old, EntityID successor) => changedIf(attackEffects.Swap(old, successor));

    /// <summary>
    /// Neither cached result depends on this, so they are kept.
    /// </summary>
    public void AttackDamaged(EntityID attacker) => attackerDamageDone.Add(attacker);

    public bool HasAttackerAttacked(EntityID attacker) => attackerDamageDone.Contains(attacker);

    /// <summary>Players and sites block no units: they are what is attacked.</summary>
    public void BeginDefend(EntityID defender, EntityID attacker)
    {
        // Only true if both are found. While the entities are unknown, the block is recorded as it
        // was told.
        var isTarget = entities()?.Find(defender) is { } blocker
            && entities()?.Find(attacker) is { } attacking
            && (EntityUtil.IsPlayer(blocker) || CardUtil.CardType(blocker) == CardTypes.CardTypeA)
            && !EntityUtil.IsPlayer(attacking);
        // For a target the second half isn't run, so nothing is recorded and nothing is reported
        // as changed.
        changedIf(!isTarget && defendEffects.Begin(defender, attacker));
    }

    public void BeginSpecialDefendEffect(EntityID defender, EntityID attacker, CombatEffectType type) =>
        changedIf(defendEffects.Mark(defender, attacker, type));

    public void ClearSpecialDefendEffect(EntityID defender, EntityID attacker, CombatEffectType type) =>
        changedIf(defendEffects.MarksOf(defender, attacker)?.Remove(type) == true);

    public void ClearDefendEffects(EntityID defender) => changedIf(defendEffects.Remove(defender));

    public bool IsAttacking(EntityID attacker) => attackEffects.ContainsKey(attacker);

    public bool IsDefending(EntityID defender) => defendEffects.ContainsKey(defender);

    public bool HasAttackers() => attackEffects.Count > 0;

    public bool HasDefenders() => defendEffects.Count > 0;

    public bool IsAttackingAnyWithSpecialType(EntityID attacker, CombatEffectType type) => attackEffects.HasAny(attacker, type);

    public bool IsDefendingAnyWithSpecialType(EntityID defender, CombatEffectType type) => defendEffects.HasAny(defender, type);

    /// <summary>Never for a player.</summary>
    public bool IsBlocked(EntityID attacker) =>
        IsAttacking(attacker) && entities()?.Find(attacker) is { } known && !EntityUtil.IsPlayer(known) && countBlockers(attacker) > 0;

    public bool IsMultiblocked(EntityID attacker) => countBlockers(attacker) > 1;

    /// <summary>Whether somebody attacks it whom nobody blocks.</summary>
    public bool IsThreatened(EntityID target) => (cachedThreatened ??= findThreatened()).Contains(target);

    /// <summary>Null for one that attacks nobody.</summary>
    public EntityID? GetLastDefenderByAttacker(EntityID attacker) => attackEffects.GetValueOrDefault(attacker)?.Keys.LastOrDefault();

    public IEnumerable<EntityID> GetAllAttackers() => attackEffects.Keys;

    /// <summary>
    /// Goes by the blocks, not by the attacks: it is true only if this defender blocks this
    /// attacker.
    /// </summary>
    public bool IsAttackerDefenderPair(EntityID attacker, EntityID defender) => defendEffects.MarksOf(defender, attacker) is not null;

    /// <summary>
    /// Only the last target of an unblocked attacker counts. If it was declared against a player
    /// and then against a site, the site is threatened and the player is not.
    /// </summary>
    private HashSet<EntityID> findThreatened() =>
        [.. attackEffects.Keys.Where(attacker => !IsBlocked(attacker)).Select(attacker => GetLastDefenderByAttacker(attacker)!)];

    /// <summary>
    /// Blocks are stored by defender, so each defender has to be asked. Two units that block the
    /// same attacker give 2, which makes it multiblocked.
    /// </summary>
    private int countBlockers(EntityID attacker)
    {
        var count = 0;

        foreach (var attackers in defendEffects.Values)
        {
            if (attackers.ContainsKey(attacker))
            {
                count++;
            }
        }

        return count;
    }

    private void changedIf(bool isChanged)
    {
        if (isChanged)
        {
            changed();
        }
    }

    private void changed()
    {
        (cachedDefenderPairs, cachedThreatened) = (null, null);
        // Comes after the caches are emptied, so that whatever it sets off can't read old results.
        markDirty();
    }

    /// <summary>Whom each one fights, and what is special about it.</summary>
    private sealed class Pairs : OrderedDictionary<EntityID, OrderedDictionary<EntityID, List<CombatEffectType>>>
    {
        /// <summary>
        /// True only if the pair is new. A fighter or opponent that is already there keeps its
        /// place in the order and its marks.
        /// </summary>
        public bool Begin(EntityID fighter, EntityID opponent)
        {
            TryAdd(fighter, []);
            return this[fighter].TryAdd(opponent, []);
        }

        public List<CombatEffectType>? MarksOf(EntityID fighter, EntityID opponent) => this.GetValueOrDefault(fighter)?.GetValueOrDefault(opponent);

        public bool HasAny(EntityID fighter, CombatEffectType type) =>
            TryGetValue(fighter, out var opponents) && opponents.Values.Any(marks => marks.Contains(type));

        /// <summary>
        /// False if the pair doesn't exist or already has the mark, so callers report no change.
        /// </summary>
        public bool Mark(EntityID fighter, EntityID opponent, CombatEffectType type)
        {
            if (MarksOf(fighter, opponent) is not { } marks || marks.Contains(type))
            {
                return false;
            }

            marks.Add(type);
            return true;
        }

        /// <summary>Another one goes on with the fights of the first.</summary>
        public bool Swap(EntityID old, EntityID successor)
        {
            // With the same ID twice, TryAdd would keep the one entry, Remove would then take it
            // away, and the fights could not be put back.
            if (old == successor)
            {
                return false;
            }

            TryAdd(successor, []);

            if (Remove(old, out var opponents))
            {
                foreach (var (opponent, marks) in opponents)
                {
                    // The list of marks moves over as it is. If the successor already fights this
                    // opponent, its own marks are replaced.
                    this[successor][opponent] = marks;
                }
            }

            return true;
        }
    }
}
