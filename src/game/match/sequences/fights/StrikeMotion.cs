using System.Collections;
using vantrel.match.board;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.sequences.fights;

/// <summary>
/// Shows a fighter between its place and its opponent. It draws back a little first, so that one sees who begins, and more than a little
/// for a heavy blow.
/// </summary>
public sealed class StrikeMotion : RenderRequester
{
    /// <summary>How far from the opponent's middle it stops, in units of the world.</summary>
    private const float reach = 1.15f;

    private DataComposition? fighter;
    private DataComposition? opponent;
    private FightAnimation way = null!;
    private Transform? trail;

    /// <summary>How far it is on its way, from 0 to 1.</summary>
    private float progress;

    public override int Layer => (int)MatchCardLayer.GameplayAnimation;

    /// <summary>Null if one of them isn't seen: then there is no flight, only the hit.</summary>
    /// <param name="fighter">Who strikes.</param>
    /// <param name="opponent">Whom.</param>
    /// <param name="damage">How hard.</param>
    public static StrikeMotion? Create(EntityComponent? fighter, EntityComponent? opponent, int damage)
    {
        if (fighter is null || opponent is null || !Finder.TryFind(out CardAnimations? animations))
        {
            return null;
        }

        var cards = Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation);

        if (!cards.TryGetValue(fighter.Composition!, out var from) || !from.Show || !cards.ContainsKey(opponent.Composition!))
        {
            return null;
        }

        var strike = new SceneObject(nameof(StrikeMotion), animations.Transform).AddComponent<StrikeMotion>();
        (strike.fighter, strike.opponent, strike.way) = (fighter.Composition, opponent.Composition, animations.FightAnimations.Of(damage));
        strike.trail = strike.way.Trail.Exists() ? strike.way.Trail.Copy(strike.Transform).Transform : null;
        return strike;
    }

    public IEnumerator FlyThere() => fly(way.There, way.PlaceAfter);

    public IEnumerator FlyBack()
    {
        if (trail.Exists())
        {
            trail.Object.Destroy();
        }

        return fly(way.Back, static time => (1 - time) * (1 - time));
    }

    protected override void awake() => register();

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (cards.TryGetValue(fighter!, out var shown) && cards.TryGetValue(opponent!, out var target))
        {
            var distance = target.Transform.position - shown.Transform.position;
            var end = distance * Math.Max(0, 1 - (reach / Math.Max(reach, distance.Length())));
            var bow = MathF.Sin(MathF.PI * 0.7f * Math.Abs(progress));
            var aside = new Vector3(distance.X * way.Swerve, way.Height, 0) * bow;
            shown.Transform = shown.Transform with { position = shown.Transform.position + (end * progress) + aside };

            if (trail.Exists())
            {
                trail.Position = shown.Transform.position;
                trail.SetActive(progress > 0);
            }

            // Whoever points at one of them sees the fight, not the card.
            ((VantrelConfiguration)shown).ColliderDisabled = ((VantrelConfiguration)target).ColliderDisabled = true;
        }
    }

    private IEnumerator fly(float seconds, Func<float, float> ease)
    {
        for (var time = 0f; time < 1; time += Time.Delta / seconds)
        {
            progress = ease(time);
            yield return null;
        }

        progress = ease(1);
    }
}
