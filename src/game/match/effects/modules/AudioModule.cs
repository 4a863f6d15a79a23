/*
 * Waits for a flag and then plays the chosen sound of the card, once. UpdateCard supplies the
 * card, while a task begun at the start looks at the flag each frame.
 */
using System.Collections;
using vantrel.match.sound;
using vrk.core.rendering;
using vrk.core.rendering.animators;

namespace vantrel.match.effects.modules;

/// <summary>Plays one of the card's own sounds when a clip triggers it.</summary>
public sealed class AudioModule() : RenderRootModule(140)
{
    [Authored]
    private AudioType audioType;

    [Authored]
    private bool Triggered;

    private DataComposition? card;

    public enum AudioType
    {
        ComeIntoPlay = 0,
        Attack = 5,
        Hit = 10,
        Death = 15,
    }

    /// <summary>
    /// The first card is kept; later updates don't replace it.
    /// </summary>
    public override void UpdateCard(RenderRoot root, DataComposition item, VisibilityConfiguration configuration) => card ??= item;

    protected override void OnStarted() => StartTask(play());

    private IEnumerator play()
    {
        while (!Triggered)
        {
            yield return null;
        }

        // If no card has come by now, or it has no SoundPack, nothing is played and the task still
        // ends, so it isn't tried again.
        card?.TryGetOne<SoundPack>()?.PlaySound(audioType switch
        {
            AudioType.ComeIntoPlay => SoundPack.ComeIntoPlay,
            AudioType.Attack => SoundPack.OnAttack,
            AudioType.Hit => SoundPack.OnHit,
            AudioType.Death => SoundPack.OnDeath,
            _ => throw new NotSupportedException($"Not handling audio type {audioType}"),
        });
    }
}
