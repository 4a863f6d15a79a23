using System.Collections;
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.match.effects;
using vantrel.match.messages;
using vantrel.match.sound;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.scenes;

/// <summary>Lets everybody look at each effect of a match: from either side, slowly, and again.</summary>
public sealed class TestEffects : Component
{
    private const float slow = 0.2f;

    private string projection = "fire";
    private string resolution = "damage";
    private bool isTheirs;
    private bool waits;
    private Action? last;

    /// <summary>Whether anything is still going on.</summary>
    public bool IsBusy { get; private set; }

    private static AnimationMatchData match => Finder.FindOrThrow<AnimationMatchData>();

    /// <summary>Who is hit: the second unit of the other side's front row.</summary>
    private EntityComponent target => (isTheirs ? match.Entities!.Player1 : match.Entities!.Player2).Field!.Children[2];

    /// <summary>A spell of this colour flies, and hits as the last one did.</summary>
    public void Fly(string color)
    {
        projection = color;
        play(cast);
    }

    /// <summary>A spell like the last one hits in this way.</summary>
    public void Hit(string result)
    {
        resolution = result;
        play(cast);
    }

    /// <summary>A unit dies in one of the ways that there are.</summary>
    /// <param name="effect">Its key.</param>
    public void Die(string effect) => play(() => die(effect));

    /// <summary>Spells come from the other player from now on.</summary>
    public void TurnRound() => isTheirs = !isTheirs;

    public void Slow() => Engine.Current.Clock.Scale = Engine.Current.Clock.Scale == 1 ? slow : 1;

    /// <summary>What flies from now on waits at its target, until it is told not to.</summary>
    public void Wait() => waits = !waits;

    public void Again() => last?.Invoke();

    private void play(Func<IEnumerator> effect)
    {
        last = () => StartTask(run(effect()));
        last();
    }

    private IEnumerator run(IEnumerator effect)
    {
        IsBusy = true;
        yield return effect;
        IsBusy = false;
    }

    private IEnumerator cast()
    {
        var source = (isTheirs ? match.Player2Entity : match.Player1Entity)!.EntityID;
        var sound = projection == "plain" ? "card/play" : "spell/" + projection;
        var entry = match.StackEffects.PushStack(
            new StackID(Guid.NewGuid()),
            source,
            [[target.EntityID]],
            [new AbilityStackEffects { ProjectileEffect = projection, ResolveEffect = resolution }],
            [new AbilitySoundFXValues { ProjectileSound = sound }],
            new Dictionary<EntityID, List<BaseAttribute>> { [target.EntityID] = amounts() });
        var effects = StackEffectManager.Find();
        yield return effects.PushEffect(entry);
        yield return Pause.Seconds(0.25);

        while (waits)
        {
            yield return null;
        }

        yield return effects.RemoveEffect(entry);
        match.StackEffects.RemoveStack(entry.StackID);
    }

    private List<BaseAttribute> amounts() => resolution switch
    {
        "damage" => [VantrelAttributes.DamageAmt.Factory(3)],
        "raise" => [VantrelAttributes.Strength.Factory(2), VantrelAttributes.Health.Factory(0)],
        "lower" => [VantrelAttributes.Health.Factory(-2)],
        _ => [],
    };

    private IEnumerator die(string key)
    {
        var card = target;
        card.GetOne<SoundPack>().PlaySound(SoundPack.OnDeath);
        var cards = Finder.FindOrThrow<RendererManager>().GetCards((int)MatchCardLayer.GameplayAnimation);
        var effect = EffectManager.Get()!
            .CreateEffect(card.Composition!, EffectLookup.Get()!.GetEffectPrefab(key)!, cards[card], trackPos: false, trackRot: false);

        while (effect.Blocking)
        {
            yield return null;
        }
    }
}
