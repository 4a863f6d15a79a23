/*
 * Builds the scene objects of targeted effects as copies below its own transform and drives each
 * effect with two coroutines. The first shows the source, waits while that blocks and then
 * launches the projectile; the second, started by ResolveEffect, runs an optional stage before the
 * hit and then plays the hit. Both wait by yielding frame by frame, while updateCards keeps the
 * pieces at their cards. They share the list of instances: create adds to it, updateCards alone
 * removes from it, and the other calls ignore an effect that isn't in it.
 */
using System.Collections;
using vantrel.match.sound;
using vantrel.match.state;
using vantrel.match.views;
using vantrel.preferences;
using vrk.core.loader;
using vrk.core.match;
using vrk.core.rendering;
using vrk.core.ui.space;

namespace vantrel.match.effects.targeted;

/// <summary>Owns the pieces of all targeted effects, and keeps them between sources and targets wherever these are shown.</summary>
public sealed class TargetEffectRequester : RenderRequester
{
    private const string folder = "StackEffects";
    private const string prefix = "stackFX_";

    private readonly List<EffectInstance> instances = [];

    /// <summary>How far effects are above what they belong to.</summary>
    [Authored]
    private float heightOffset = 0.2f;

    /// <summary>Held so that the first spell needs no file.</summary>
    private SceneObject[] loaded = [];

    public override int Layer => (int)MatchCardLayer.GameplayEffects;

    public void CreateEffect(TargetedEffect effect) => StartTask(create(effect));

    public void ResolveEffect(TargetedEffect effect)
    {
        if (find(effect) is { } instance)
        {
            StartTask(resolve(instance));
        }
    }

    public void TerminateEffect(TargetedEffect effect) => find(effect)?.Terminate();

    public void TerminateEffectProjectile(TargetedEffect effect) => find(effect)?.Projectile.Terminate();

    /// <summary>
    /// Entries stay in the list until updateCards finds them completed; removing them inside
    /// ForEach would throw.
    /// </summary>
    public void RemoveAll() => instances.ForEach(static instance => instance.Terminate());

    protected override void start() => loaded = Engine.Current.Resources.LoadAll<SceneObject>(folder);

    /// <summary>Before their tails are drawn out in this frame.</summary>
    protected override void OnFrame() => instances.ForEach(static instance => instance.Fly());

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        // Runs backwards because RemoveAt moves up only the entries behind i, which have been
        // visited already.
        for (var i = instances.Count - 1; i >= 0; i--)
        {
            if (instances[i].Completed)
            {
                instances.RemoveAt(i);
            }
            else
            {
                position(instances[i], cards);
            }
        }
    }

    /// <summary>
    /// Falls back to the parent's place when the target itself isn't among the cards; null if
    /// neither is.
    /// </summary>
    private static VisibilityConfiguration? shownAs(DataComposition target, Dictionary<DataComposition, VisibilityConfiguration> cards) =>
        cards.GetValueOrDefault(target)
            ?? (target.TryGetOne<EntityComponent>()?.Parent?.Composition is { } parent ? cards.GetValueOrDefault(parent) : null);

    /// <summary>Its template, also one that is only for the cards of one player, or for where the card is; null if there is none.</summary>
    private static SceneObject? findPrefab(string name, DataComposition card) =>
        load(name, card) is var found && found.Exists() && found.TryGetComponent(out SelectAoE? choice) ? choice.GetPrefab(card) : found;

    private static SceneObject? load(string name, DataComposition card)
    {
        if (name.Length == 0)
        {
            return null;
        }

        // "Fire" becomes "stackFX_Fire", while "STACKFX_Fire" stays as it is, since case is
        // ignored.
        var file = name.StartsWith(prefix, StringComparison.OrdinalIgnoreCase) ? name : prefix + name;

        // The shared name goes first, so "stackFX_FireP1" is tried only if "stackFX_Fire" is in
        // neither folder. Within each round the simpler variant wins on low quality, and the
        // normal one stands in where it is missing.
        foreach (var side in (ReadOnlySpan<string>)["", sideOf(card)])
        {
            if (VantrelQualityUtil.IsLowQuality && Loader.Load<SceneObject>($"{folder}Low/{file}{side}") is var simple && simple.Exists())
            {
                return simple;
            }

            if (Loader.Load<SceneObject>($"{folder}/{file}{side}") is var found && found.Exists())
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>
    /// Empty without match data, without an entity or if neither player controls the card.
    /// </summary>
    private static string sideOf(DataComposition card) =>
        !Finder.TryFind(out AnimationMatchData? match) || !card.TryGetOne(out EntityComponent? entity) ? ""
        : EntityUtil.ControlledBy(entity, match.Player1Entity) ? "P1"
        : EntityUtil.ControlledBy(entity, match.Player2Entity) ? "P2"
        : "";

    private EffectInstance? find(TargetedEffect effect) => effect.Instance is { } instance && instances.Contains(instance) ? instance : null;

    private IEnumerator create(TargetedEffect effect)
    {
        var source = copy(findPrefab(effect.SourceType, effect.Source));

        if (source.Exists())
        {
            source.GetComponentForced<AbilityAudioModule>().Initialize(effect.SoundFX?.SourceSound, CardVOAudioType.AbilitySource);
            EffectInstance.Show(effect.AdditionalSourceData, source);
        }

        // Made even without a template, as whoever waits asks the projectile whether it is in
        // flight.
        var projectile = new Projectile(findPrefab(effect.PendingType, effect.Source), Transform, effect.SoundFX?.ProjectileSound);
        var instance = new EffectInstance(effect, new EffectObject(source), projectile, new Hit(effect.SoundFX?.ResolutionSound));
        instances.Add(instance);
        effect.Instance = instance;
        var cards = manager.GetCards((int)MatchCardLayer.GameplayAnimation);

        // Places the pieces now instead of at the next updateCards, but only if the source is
        // shown, because position would otherwise start from the identity transform.
        if (cards.ContainsKey(effect.Source))
        {
            position(instance, cards);
        }

        while (instance.Source.Blocking)
        {
            yield return null;
        }

        projectile.Play(effect.AdditionalTargetData);
    }

    private IEnumerator resolve(EffectInstance instance)
    {
        var effect = instance.Effect;
        instance.Resolve();
        var projectile = new Projectile(findPrefab(nameBeforeHit("_pre"), effect.Source), Transform, audioItemID: null);
        instance.PreHitProjectile = projectile;

        if (copy(findPrefab(nameBeforeHit("_source_pre"), effect.Source)) is var before && before.Exists())
        {
            instance.PreHitSource = new EffectObject(before);

            while (instance.PreHitSource.Blocking)
            {
                yield return null;
            }
        }

        projectile.Play();

        // Without a template the duration stays 0, so this ends at once.
        while (projectile.InFlight)
        {
            yield return null;
        }

        // Passes even if nothing flew, so the hit comes at least one frame after Play.
        yield return null;
        projectile.Complete();

        // The effect may have been terminated during the waits above, and a hit copied now would
        // appear after its end.
        if (!instance.Terminated)
        {
            // Runs with null too, since Hit blocks until it is played or terminated. The template
            // is chosen by the target here, not by the source.
            instance.Hit.Play(copy(findPrefab(effect.HitType, effect.Target)));
        }

        // "Fire" gives "Fire_pre"; an empty hit type stays empty, so that load returns null
        // instead of searching for "stackFX__pre".
        string nameBeforeHit(string suffix) => effect.HitType.Length > 0 ? effect.HitType + suffix : "";
    }

    private SceneObject? copy(SceneObject? prefab) => prefab.Exists() ? prefab.Copy(Transform) : null;

    private void position(EffectInstance instance, Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        var start = cards.TryGetValue(instance.Effect.Source, out var source) ? source.Transform : GlobalTransform.IdentityTransform;

        if (instance.Source.Object is var shown && shown.Exists()
            && shown.GetComponent<TargetEffectOverrides>() is var overrides && overrides.Exists())
        {
            // Replaces only the position and keeps the rest of the card's transform.
            start = start with { position = overrides.SourcePositionOverride ?? start.position };
        }

        // Raised last, so an overridden start is lifted as well: at 0.2, a height of 1 becomes
        // 1.2. The end is null while the target isn't shown.
        instance.Position(raise(start), shownAs(instance.Effect.Target, cards) is { } target ? raise(target.Transform) : null);
    }

    private GlobalTransform raise(GlobalTransform place) => place with { position = place.position + new Vector3(0, heightOffset, 0) };
}
