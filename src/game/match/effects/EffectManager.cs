using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;
using vrk.core.ui.space;

namespace vantrel.match.effects;

/// <summary>
/// Keeps effects at the cards and players that they belong to. As long as an effect lives, it says whether its target is seen: a card
/// that has died is shown until its effect hides it.
/// </summary>
public sealed class EffectManager : RenderRequester
{
    private readonly List<ActiveEffect> activeEffects = [];

    public override int Layer => (int)MatchCardLayer.GameplayEffects;

    /// <summary>The scene's one; null if there is none.</summary>
    public static EffectManager? Get() => Finder.TryFind<EffectManager>();

    /// <summary>Begins an effect at a card or a player, where they are seen now.</summary>
    /// <param name="target">The card or player.</param>
    /// <param name="prefab">The effect's template; null if there is none.</param>
    /// <param name="follows">Whether it moves and turns with them.</param>
    /// <param name="layer">Up to which layer their place counts.</param>
    /// <returns>Null if there is nothing to be seen.</returns>
    public static EffectObject? Play(EntityComponent target, SceneObject? prefab, bool follows, MatchCardLayer layer = MatchCardLayer.GameplayAnimation) =>
        prefab.Exists()
        && Get() is var effects && effects.Exists()
        && Finder.FindOrThrow<RendererManager>().GetCards((int)layer).TryGetValue(target.Composition!, out var shown)
            ? effects.CreateEffect(target.Composition!, prefab, shown, follows, follows)
            : null;

    /// <summary>Begins an effect. It ends by itself, or by the handle.</summary>
    /// <param name="target">The card or player that it belongs to.</param>
    /// <param name="prefab">Its template.</param>
    /// <param name="initialConfig">How the target is shown now.</param>
    /// <param name="trackPos">Whether it follows the target.</param>
    /// <param name="trackRot">Whether it also turns with it.</param>
    public EffectObject CreateEffect(DataComposition target, SceneObject prefab, VisibilityConfiguration initialConfig, bool trackPos, bool trackRot)
    {
        if (prefab.TryGetComponent(out SelectByControlled? choice))
        {
            prefab = choice.GetPrefab(AnimationMatchData.Find().Player1Entity, target, initialConfig);
        }

        var effect = prefab.Copy();
        var player = effect.GetComponent<FollowAttachedPlayer>().Exists()
            && target.TryGetOne(out EntityComponent? entity)
            && EntityUtil.IsPlayer(entity.Parent) ? entity.Parent.Composition : null;
        return CreateEffectFromInstance(target, effect, initialConfig.Transform, trackPos, trackRot, player);
    }

    /// <summary>Takes an effect over that is there already.</summary>
    /// <param name="target">The card or player that it belongs to.</param>
    /// <param name="effectInstance">The effect.</param>
    /// <param name="initialPosition">Where it begins.</param>
    /// <param name="trackPos">Whether it follows the target.</param>
    /// <param name="trackRot">Whether it also turns with it.</param>
    /// <param name="playerEntityToFollow">Whom it follows in place of the target; null for nobody.</param>
    public EffectObject CreateEffectFromInstance(
        DataComposition target,
        SceneObject effectInstance,
        GlobalTransform initialPosition,
        bool trackPos,
        bool trackRot,
        DataComposition? playerEntityToFollow)
    {
        initialPosition.ApplyToTransform(effectInstance.Transform);
        var effect = new EffectObject(effectInstance);
        activeEffects.Add(new ActiveEffect(target, effect, trackRot, playerEntityToFollow) { TrackPosition = trackPos });
        return effect;
    }

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        for (var i = activeEffects.Count - 1; i >= 0; i--)
        {
            var active = activeEffects[i];

            if (active.Effect.Complete)
            {
                activeEffects.RemoveAt(i);
            }
            else
            {
                place(active, cards);
            }
        }
    }

    /// <summary>What nobody has placed has no place to go to, and stays hidden.</summary>
    private static void place(ActiveEffect active, Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        var effect = active.Effect.Object!.Transform;
        var isPlaced = cards.TryGetValue(active.Target, out var target);

        if (active.PlayerEntityToFollow is { } player)
        {
            if (cards.TryGetValue(player, out var shown))
            {
                shown.Transform.ApplyToTransform(effect);
            }
        }
        else if (active.TrackPosition && isPlaced)
        {
            var upright = effect.Rotation with { Y = 0 };
            var rotation = active.TrackRotation ? target!.Transform.rotation
                : upright.LengthSquared() > 0 ? Quaternion.Normalize(upright)
                : Quaternion.Identity;
            (target!.Transform with { rotation = rotation }).ApplyToTransform(effect);
        }

        if (isPlaced && !active.Effect.HasReleasedTarget)
        {
            target!.Show = !active.Effect.Hidden;
        }

        active.TrackPosition &= !active.Effect.Hidden;
    }

    private sealed record ActiveEffect(DataComposition Target, EffectObject Effect, bool TrackRotation, DataComposition? PlayerEntityToFollow)
    {
        public bool TrackPosition { get; set; }
    }
}
