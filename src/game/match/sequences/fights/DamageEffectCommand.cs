/*
 * Plays all that is seen and heard when damage lands on a card or a player. The command first sets
 * fire to those listed in Dying, then show adds sound, number, camera shake and effects for the
 * target, most of them only if the damage is above zero. It never waits, so it is over as soon as
 * it has started everything. Dying and Suppressed have to be filled in before it runs, since they
 * are read only then.
 */
using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.board;
using vantrel.match.combat;
using vantrel.match.effects;
using vantrel.match.messages;
using vantrel.match.sound;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.commands;

namespace vantrel.match.sequences.fights;

/// <summary>Something is hit: one sees how hard, and who it kills begins to burn at once.</summary>
[method: MessageCommandConstructor]
public sealed class DamageEffectCommand(DamageEffect message) : Command, ISuppressableCommand
{
    public DamageEffect Effect => message;

    /// <summary>Who dies of it.</summary>
    public List<EntityID> Dying { get; } = [];

    public bool Suppressed { get; set; }

    protected override IEnumerator execute()
    {
        // If the target can't be found, those in Dying don't burn here either.
        if (!Suppressed && Finder.TryFind(out DamageEffectManager? numbers) && find(message.EntityID) is { } target)
        {
            // The burning has the last word about whether a card is seen, so it comes first.
            foreach (var dying in Dying)
            {
                // An entry that is a player, a site or marked as unable to die is passed over, and
                // the rest still burn.
                if (find(dying) is { } entity && isKillable(entity) && Finder.TryFind(out DeathPredictor? deaths))
                {
                    deaths.BurnOut(entity);
                }
            }

            show(target, numbers);
        }

        yield break;
    }

    private static EntityComponent? find(EntityID? id) => AnimationMatchData.Find().Entities?.Find(id);

    /// <summary>Sites crumble when they go, and how a player ends is another story.</summary>
    private static bool isKillable(EntityComponent entity) =>
        !EntityUtil.IsPlayer(entity)
        && CardUtil.CardType(entity) != CardTypes.CardTypeA
        && entity.GetAttribute(VantrelAttributes.SuppressEffectList).Value?.Contains("CannotDie") != true;

    private void show(EntityComponent target, DamageEffectManager numbers)
    {
        var isPlayer = EntityUtil.IsPlayer(target);

        if (message.DamageDealt > 0)
        {
            target.TryGetOne<SoundPack>()?.PlaySound(SoundPack.OnHit);
        }

        // A card that takes 0 damage still shows its 0, while a player shows nothing.
        if (!isPlayer || message.DamageDealt > 0)
        {
            numbers.PlayDamage(target.Composition!, message.DamageDealt);
        }

        // The limit itself doesn't count as large: with the default threshold of 7, 7 is not and 8
        // is. Without CardAnimations no blow is large.
        var isLarge = CardAnimations.Get() is var animations && animations.Exists() && animations.FightAnimations.IsLarge(message.DamageDealt);
        shakeCamera(target, isPlayer, isLarge);

        if (message.DamageDealt > 0 && Finder.TryFind(out CardEffectRegistrar? hits))
        {
            hits.ReportHit(target, message.DamageDealt);
        }

        // The effect is looked up by a name joined from kind and side, such as UnitDamagedPlayer2,
        // so these strings must match the names that EffectLookup knows.
        var kind = isPlayer ? "AvatarDamaged" : CardUtil.CardType(target) == CardTypes.CardTypeA ? "LocationDamaged" : "UnitDamaged";
        // Whatever Player1 doesn't control counts as Player2's.
        var side = EntityUtil.ControlledBy(target, AnimationMatchData.Find().Player1Entity) ? "Player1" : "Player2";

        if (message.DamageDealt > 0)
        {
            HitResponder.TellDamage(EffectManager.Play(target, EffectLookup.Find(kind + side), follows: true)?.Object, message.DamageDealt);
        }

        // This comes on top of the damage effect above, not in its place.
        if (isLarge)
        {
            EffectManager.Play(target, EffectLookup.Find("LargeHit"), follows: false);
        }

        // A player shows decay only while they have a relic weapon; a card needs no such thing.
        if (message.DamageDealt > 0 && (!isPlayer || EntityUtil.HasRelicWeapon(target)) && withers())
        {
            EffectManager.Play(target, EffectLookup.Find("DecayDamageHit"), follows: true);
        }
    }

    /// <summary>Whether what is hit becomes weaker by it.</summary>
    private bool withers() => find(message.DamageSource)?.TryGetOne<CardTextLookup>()?.Keywords.HasKeyword("BattleSkillE") == true;

    /// <summary>Of all others only who blocks is hit so hard that one feels it, or who takes a heavy blow.</summary>
    private void shakeCamera(EntityComponent target, bool isPlayer, bool isLarge)
    {
        if (Finder.TryFind(out CameraShakeAnim? camera))
        {
            // The first case that fits wins, so a player who takes a heavy blow gets the avatar
            // shake and not the generic one. A blocker shakes the camera even at 0 damage, as that
            // case doesn't ask for the amount.
            if (isPlayer && message.DamageDealt > 0)
            {
                camera.PerformAvatarDamagedShake(message.DamageDealt);
            }
            else if (isLarge)
            {
                camera.PerformGenericShake(message.DamageDealt);
            }
            else if (!isPlayer && AnimationMatchData.Find().AttackEffects.IsDefending(target.EntityID))
            {
                camera.PerformNonAvatarEntityDamagedShake(message.DamageDealt);
            }
        }
    }
}
