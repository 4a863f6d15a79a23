/*
 * Finds the sound for an occasion and hands it to Playmat3DSoundPlayer, together with the entity
 * that this pack belongs to. PlaySound looks up the key in a shared table, whose entries hold
 * selectors for the sound's name and for its suppression rules. Both are read from the attributes
 * at each call, so a change to these counts from the next sound on. Nothing is played if there is
 * no player for it, a rule forbids it or the name is empty.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vantrel.sound;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.sound;

/// <summary>
/// What is heard of a card or player of a match: <c>card.GetOne&lt;SoundPack&gt;().PlaySound(SoundPack.OnDeath)</c>. Its attributes
/// say which sounds these are, and when they keep quiet.
/// </summary>
public sealed class SoundPack(ReadOnlyAttributes attributes) : DataComponent
{
    /// <summary>
    /// Each key needs its entry in occasions: PlaySound logs an error for a missing one, but
    /// ToString indexes the table directly and would throw.
    /// </summary>
    public const string ComeIntoPlay = "ComeIntoPlay";
    public const string OnHit = "OnHit";
    public const string OnAttack = "OnAttack";
    public const string OnDeath = "OnDeath";
    public const string OnDraw = "OnDraw";

    /// <summary>
    /// The type decides which voices give way to which. OnDraw counts as AbilityResolution, so a
    /// drawn card that has begun to sound keeps Dying and ComingIntoPlay voices from starting in
    /// PlayCardVOAudio.
    /// </summary>
    private static readonly Dictionary<string, Occasion> occasions = new()
    {
        [ComeIntoPlay] = new(CardVOAudioType.ComingIntoPlay, Follows: false, static names => names.ComeIntoPlay, static rules => rules.ComeIntoPlay),
        [OnHit] = new(CardVOAudioType.UnitBeingHit, Follows: true, static names => names.OnHit, static rules => rules.OnHit),
        [OnAttack] = new(CardVOAudioType.UnitAttacking, Follows: true, static names => names.OnAttack, static rules => rules.OnAttack),
        [OnDeath] = new(CardVOAudioType.Dying, Follows: false, static names => names.OnDeath, static rules => rules.OnDeath),
        [OnDraw] = new(CardVOAudioType.AbilityResolution, Follows: true, static names => names.OnDraw, static rules => rules.OnDraw),
    };

    /// <summary>Plays what belongs to one of the occasions above, from where the card is shown. Many cards have nothing for some of them.</summary>
    public void PlaySound(string key)
    {
        if (!occasions.TryGetValue(key, out var occasion))
        {
            Log.Error($"Tried to play a sound with key {key} but that has not been initialized in the SoundPack.");
            return;
        }

        // Who only follows a match hears nothing of it.
        if (Finder.TryFind(out Playmat3DSoundPlayer? player) && !isSuppressed(occasion) && nameOf(occasion) is { Length: > 0 } name)
        {
            player.PlayOnEntity(name, GetOne<EntityComponent>(), occasion.Follows, occasion.Type);
        }
    }

    public override string ToString() =>
        $"{base.ToString()}\n  ComeIntoPlay:{nameOf(occasions[ComeIntoPlay])}\n  Attack:{nameOf(occasions[OnAttack])}\n"
        + $"  Death:{nameOf(occasions[OnDeath])}\n  Hit:{nameOf(occasions[OnHit])}\n  Draw:{nameOf(occasions[OnDraw])}";

    private string? nameOf(Occasion occasion) =>
        attributes.GetAttribute(VantrelAttributes.CoreSoundFX).Value is { } names ? occasion.Name(names) : null;

    /// <summary>One condition that is met is enough.</summary>
    private bool isSuppressed(Occasion occasion)
    {
        // No rules at all, or none for this occasion, means that the sound may be heard.
        if (attributes.GetAttribute(VantrelAttributes.SoundFXSuppression).Value is not { } rules || occasion.Suppression(rules) is not { } conditions)
        {
            return false;
        }

        var entities = Finder.TryFind(out AnimationMatchData? match) ? match.Entities : null;

        foreach (var condition in conditions)
        {
            // A source that can't be found is logged and skipped, and doesn't silence anything by
            // itself. With two conditions, the first without its entity and the second matching,
            // one error is logged and the result is still true. Without match data every condition
            // ends here, and the sound is played.
            if (entities?.Find(condition.Source) is not { } entity)
            {
                Log.Error($"Tried to check a sound suppression predicate against entity {condition.Source} but couldn't find it.");
            }
            else if (condition.Predicate is { } predicate && AttributePredicateMatcher.Matches(entity, predicate))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// Name and Suppression pick this occasion's part out of the two attributes, so that nameOf and
    /// isSuppressed need no case for each key.
    /// </summary>
    private sealed record Occasion(
        CardVOAudioType Type,
        bool Follows,
        Func<SoundFXValues, string?> Name,
        Func<SoundFXSuppressionPredicates, SourcedAttributePredicate[]?> Suppression);
}
