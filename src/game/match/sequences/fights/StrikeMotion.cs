using System.Collections;
using vantrel.match.board;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.sequences.fights;

/// <summary>Shows a fighter between his place and his opponent. He draws back a little first, so that one sees who begins.</summary>
public sealed class StrikeMotion : RenderRequester
{
    private const float secondsThere = 0.25f;
    private const float secondsBack = 0.3f;

    /// <summary>How far from the opponent's middle he stops, in units of the world.</summary>
    private const float reach = 1.15f;

    private const float height = 0.9f;

    private DataComposition? fighter;
    private DataComposition? opponent;

    /// <summary>How far he is on his way, from 0 to 1.</summary>
    private float progress;

    public override int Layer => (int)MatchCardLayer.GameplayAnimation;

    /// <summary>Null if one of them isn't seen: then there is no flight, only the hit.</summary>
    public static StrikeMotion? Create(EntityComponent? fighter, EntityComponent? opponent)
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
        (strike.fighter, strike.opponent) = (fighter.Composition, opponent.Composition);
        return strike;
    }

    public IEnumerator FlyThere() => fly(secondsThere, static time => time * time * ((2.6f * time) - 1.6f));

    public IEnumerator FlyBack() => fly(secondsBack, static time => (1 - time) * (1 - time));

    protected override void awake() => register();

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (cards.TryGetValue(fighter!, out var shown) && cards.TryGetValue(opponent!, out var target))
        {
            var way = target.Transform.position - shown.Transform.position;
            var end = way * Math.Max(0, 1 - (reach / Math.Max(reach, way.Length())));
            var up = Vector3.UnitY * (height * MathF.Sin(MathF.PI * 0.7f * Math.Max(0, progress)));
            shown.Transform = shown.Transform with { position = shown.Transform.position + (end * progress) + up };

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
