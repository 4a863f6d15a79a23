using vantrel.cards;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;
using vrk.engine.drawing;

namespace vantrel.match.combat;

/// <summary>
/// Shows who fights whom until the blows land: a band joins each blocker and its attacker, and from attackers whom nobody blocks an arrow
/// runs to what they will hit.
/// </summary>
public sealed class CombatEffectsArea : RenderRequester
{
    private readonly List<(CombatArrow Arrow, DataComposition From, DataComposition To, bool IsBlock)> fights = [];

    /// <summary>Where they are in this frame.</summary>
    private readonly List<Vector3> units = [];

    /// <summary>For the player's own attackers.</summary>
    [Authored]
    private CombatArrow attack = null!;

    /// <summary>For those that come for the player.</summary>
    [Authored]
    private CombatArrow threat = null!;

    [Authored]
    private CombatArrow block = null!;

    private AnimationMatchData match = null!;
    private ulong shownVersion;

    public override int Layer => (int)MatchCardLayer.GameplayEffects;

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
            findFights(match.AttackEffects);
        }

        if (fights.Count > 0)
        {
            findUnits(cards);
        }

        foreach (var (arrow, from, to, isBlock) in fights)
        {
            var isSeen = match.CurrentPhase != Phases.FightPhase & cards.TryGetValue(from, out var start) & cards.TryGetValue(to, out var end)
                && start!.Show && end!.Show;
            arrow.SetActive(isSeen);

            if (!isSeen || !(Camera.Main is var camera && camera.Exists()))
            {
                continue;
            }

            var (first, last) = (start!.Transform.position, end!.Transform.position);

            if (isBlock)
            {
                arrow.Point(camera, first, last);
            }
            else
            {
                arrow.PointPast(camera, first, last, units);
            }
        }
    }

    private void findUnits(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        units.Clear();

        foreach (var (_, shown) in cards)
        {
            if (shown is VantrelMatchConfiguration { Show: true, Mode: DisplayMode.Simple })
            {
                units.Add(shown.Transform.position);
            }
        }
    }

    private void findFights(AttackEffects effects)
    {
        fights.ForEach(static fight => fight.Arrow.Object.Destroy());
        fights.Clear();

        foreach (var attacker in effects.GetAllAttackers())
        {
            if (!effects.IsBlocked(attacker) && effects.GetLastDefenderByAttacker(attacker) is { } target)
            {
                add(match.Entities!.Find(attacker)?.OwningPlayerID == match.Player1Entity?.OwningPlayerID ? attack : threat, attacker, target);
            }
        }

        foreach (var (defender, attacker) in effects.DefenderPairs)
        {
            add(block, defender, attacker);
        }
    }

    private void add(CombatArrow template, EntityID from, EntityID to)
    {
        if (match.Entities!.Find(from)?.Composition is { } start && match.Entities.Find(to)?.Composition is { } end)
        {
            fights.Add((template.Copy(Transform), start, end, template == block));
        }
    }
}
