/*
 * Moves and turns the cards of fighting units by rewriting their transforms in the dictionary that
 * updateCards is handed. When the version of the attack effects changes, findFighters sets what
 * each Stance should reach; every pass then eases Step and Lean towards it and adds them to the
 * card's place. A Stance outlasts its fight until both are back at zero, so cards glide home.
 */
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.combat;

/// <summary>Who fights steps towards the water, and attackers lean towards who blocks them until they have struck.</summary>
public sealed class CombatStance : RenderRequester
{
    private readonly Dictionary<DataComposition, Stance> stances = [];

    /// <summary>In units of the world.</summary>
    [Authored]
    private float attackerStep = 0.34f;

    [Authored]
    private float blockerStep = 0.16f;

    /// <summary>In radians.</summary>
    [Authored]
    private float widestLean = 0.14f;

    [Authored]
    private float seconds = 0.25f;

    private AnimationMatchData match = null!;
    private ulong shownVersion;

    public override int Layer => (int)MatchCardLayer.CardState;

    protected override void start() => match = AnimationMatchData.Find();

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (!match.Initialized)
        {
            return;
        }

        if (shownVersion != match.AttackEffects.Version)
        {
            shownVersion = match.AttackEffects.Version;
            findFighters(match.AttackEffects);
        }

        // Zero when asked again, so the offsets reached so far are applied but don't advance.
        // Otherwise it is the share of a full move: 0.34 takes 0.25 seconds, and a blocker's 0.16,
        // at the same speed, about 0.12.
        var time = isAskedAgain ? 0 : Time.Delta / seconds;

        foreach (var (card, stance) in stances)
        {
            if (!cards.TryGetValue(card, out var shown))
            {
                // A fighter that isn't among the cards keeps its Stance for its return. Removing
                // entries inside this foreach is allowed for a Dictionary in modern .NET; adding
                // them would throw.
                if (stance.WantedStep == 0)
                {
                    stances.Remove(card);
                }

                continue;
            }

            var place = shown.Transform;
            stance.Step = approach(stance.Step, stance.WantedStep, time * attackerStep);
            stance.Lean = approach(stance.Lean, findLean(stance, place.position, cards), time * widestLean);
            // The minus sign leads towards Z = 0 from either side: with a step of 0.34, Z = -2
            // becomes -1.66 and 2 becomes 1.66.
            shown.Transform = place with
            {
                position = place.position + new Vector3(0, 0, -Math.Sign(place.position.Z) * stance.Step),
                rotation = place.rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, stance.Lean),
            };

            // Comparing floats with 0 works because approach lands exactly on 0 once the rest is
            // within its limit.
            if (stance is { WantedStep: 0, Step: 0, Lean: 0 })
            {
                stances.Remove(card);
            }
        }
    }

    private static float approach(float value, float wanted, float most) => value + Math.Clamp(wanted - value, -most, most);

    private void findFighters(AttackEffects fights)
    {
        // Only the goals are reset; Step and Lean stay, so whoever fights on doesn't jump.
        foreach (var stance in stances.Values)
        {
            (stance.WantedStep, stance.Blocker) = (0, null);
        }

        foreach (var attacker in fights.GetAllAttackers())
        {
            find(attacker)?.WantedStep = attackerStep;
        }

        foreach (var (defender, attacker) in fights.DefenderPairs)
        {
            find(defender)?.WantedStep = blockerStep;

            // With several blockers, the first in DefenderPairs whose card is found decides the
            // lean.
            if (find(attacker) is { Blocker: null } blocked)
            {
                blocked.Blocker = match.Entities!.Find(defender)?.Composition;
            }
        }
    }

    /// <summary>Players stay where they are.</summary>
    private Stance? find(EntityID id)
    {
        if (match.Entities!.Find(id) is not { Composition: { } card } fighter || EntityUtil.IsPlayer(fighter))
        {
            return null;
        }

        if (!stances.TryGetValue(card, out var stance))
        {
            stances.Add(card, stance = new Stance(id));
        }

        return stance;
    }

    private float findLean(Stance stance, Vector3 place, Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (stance.Blocker is null || match.AttackEffects.HasAttackerAttacked(stance.Fighter) || !cards.TryGetValue(stance.Blocker, out var blocker))
        {
            return 0;
        }

        // Seen from above, both sides' attackers look across the water.
        var way = blocker.Transform.position - place;
        // Sideways distance 1 over depth 2 gives -0.07; from 45 degrees on it stays at 0.14 either
        // way.
        return way.Z == 0 ? 0 : Math.Clamp(-way.X / way.Z * widestLean, -widestLean, widestLean);
    }

    private sealed class Stance(EntityID fighter)
    {
        public EntityID Fighter => fighter;

        public float WantedStep { get; set; }

        public DataComposition? Blocker { get; set; }

        public float Step { get; set; }

        public float Lean { get; set; }
    }
}
