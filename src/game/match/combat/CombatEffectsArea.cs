using vantrel.cards;
using vantrel.match.board;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.rendering;
using vrk.engine.drawing;

namespace vantrel.match.combat;

/// <summary>
/// Shows who fights whom until the blows land: a band joins each blocker and its attacker, and from attackers whom nobody blocks an arrow
/// runs to what they will hit. It leads nowhere yet while they could still attack a site instead. Of all blocks only the one is bright at
/// which the player looks.
/// </summary>
public sealed class CombatEffectsArea : RenderRequester
{
    private readonly List<(CombatArrow Arrow, DataComposition From, DataComposition To, bool IsBlock)> fights = [];

    /// <summary>Where they are in this frame.</summary>
    private readonly List<Vector3> units = [];

    private readonly AttackWays ways = new();

    /// <summary>For the player's own attackers.</summary>
    [Authored]
    private CombatArrow attack = null!;

    /// <summary>For those that come for the player.</summary>
    [Authored]
    private CombatArrow threat = null!;

    [Authored]
    private CombatArrow block = null!;

    private Canvas canvas = null!;
    private AnimationMatchData match = null!;
    private InputManager input = null!;
    private ulong shownVersion;

    /// <summary>Where the player was looking when somebody was chosen last. That they are still there says nothing.</summary>
    private DataComposition? chosen;

    public override int Layer => (int)MatchCardLayer.GameplayEffects;

    protected override void start() => (canvas, match, input) = (Object.GetComponentInParents<Canvas>()!, AnimationMatchData.Find(), InputManager.Find());

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (!match.Initialized)
        {
            return;
        }

        var isNew = shownVersion != match.AttackEffects.Version;

        if (isNew)
        {
            shownVersion = match.AttackEffects.Version;
            findFights(match.AttackEffects);
        }

        if (fights.Count > 0)
        {
            findUnits(cards);
            var looked = PointedEntity.Find(input)?.Composition;
            chosen = isNew || looked == chosen ? looked : null;
            dimOthers(chosen is null ? looked : null);
        }

        if (!(Camera.Main is var camera && camera.Exists()))
        {
            return;
        }

        for (var i = 0; i < fights.Count; i++)
        {
            var (arrow, from, to, isBlock) = fights[i];

            if (isBlock)
            {
                if (findPlaces(arrow, from, to, cards) is var (start, end))
                {
                    arrow.Point(camera, start, end);
                }
            }
            else if (i == 0 || fights[i - 1].To != to || fights[i - 1].IsBlock)
            {
                layAttacksOn(to, i, camera, cards);
            }
        }
    }

    /// <summary>An attacker and all who block it have one fight. Attacks that nobody blocks always count.</summary>
    /// <param name="looked">Whom the player looks at.</param>
    private void dimOthers(DataComposition? looked)
    {
        DataComposition? attacker = null;

        foreach (var (_, from, to, isBlock) in fights)
        {
            if (isBlock && (from == looked || to == looked))
            {
                attacker = to;
                break;
            }
        }

        foreach (var (arrow, _, to, isBlock) in fights)
        {
            arrow.IsDim = isBlock && attacker is not null && to != attacker;
        }
    }

    /// <summary>Those on one target follow each other in the list.</summary>
    private void layAttacksOn(DataComposition target, int first, Camera camera, Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        ways.Begin(camera, canvas);
        var place = Vector3.Zero;

        for (var i = first; i < fights.Count && fights[i].To == target && !fights[i].IsBlock; i++)
        {
            if (findPlaces(fights[i].Arrow, fights[i].From, target, cards) is var (start, end))
            {
                ways.Add(fights[i].Arrow, start);
                place = end;
            }
        }

        if (match.IsAttackOpen(target.GetOne<EntityComponent>()))
        {
            ways.LeaveOpen();
        }
        else
        {
            ways.Lay(place, units);
        }
    }

    /// <summary>Null while one of them isn't seen, or they strike already. Then the arrow isn't seen either.</summary>
    private (Vector3 From, Vector3 To)? findPlaces(
        CombatArrow arrow, DataComposition from, DataComposition to, Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        var isSeen = match.CurrentPhase != Phases.FightPhase & cards.TryGetValue(from, out var start) & cards.TryGetValue(to, out var end)
            && start!.Show && end!.Show;
        arrow.SetActive(isSeen);
        return isSeen ? (start!.Transform.position, end!.Transform.position) : null;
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

        foreach (var attackers in effects.GetAllAttackers().Where(attacker => !effects.IsBlocked(attacker)).GroupBy(effects.GetLastDefenderByAttacker))
        {
            if (attackers.Key is not { } target)
            {
                continue;
            }

            foreach (var attacker in attackers)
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
