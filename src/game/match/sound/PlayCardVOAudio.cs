using System.Collections;
using vantrel.cards.data;
using vantrel.match.state;
using vantrel.sound;
using vrk.core.match;

namespace vantrel.match.sound;

/// <summary>
/// Plays a voice of the match so that it can be told from the others. Who dies silences all others who are dying, and a card of
/// the player that comes into play all others that are coming. Neither is heard while an ability or a drawn card sounds.
/// </summary>
public sealed class PlayCardVOAudio : PlayAudio
{
    /// <summary>From the moment they are made, the oldest first: one that has yet to begin can be silenced too.</summary>
    private static readonly PerGame<List<PlayCardVOAudio>> activeVo = new(static () => []);

    /// <param name="audioItemID">The sound's name.</param>
    /// <param name="type">What it belongs to; not <see cref="CardVOAudioType.NONE"/>.</param>
    /// <param name="entity">The card whose voice it is, if it is one's.</param>
    /// <param name="parent">Where it is heard; null for everywhere.</param>
    /// <param name="keepAttached">Whether it follows its place.</param>
    public PlayCardVOAudio(
        string audioItemID, CardVOAudioType type, EntityComponent? entity = null, Transform? parent = null, bool keepAttached = false)
        : base(audioItemID, parent, keepAttached)
    {
        if (type == CardVOAudioType.NONE)
        {
            throw new ArgumentException("Must specify a CardVOAudioType other than NONE", nameof(type));
        }

        (Entity, VOType) = (entity, type);
        activeVo.Value.Add(this);
    }

    public EntityComponent? Entity { get; }

    public CardVOAudioType VOType { get; }

    /// <summary>Silences the match, so that nothing of it is heard in the next one.</summary>
    public static void InterruptAll() => interrupt(static _ => true);

    public override void Interrupt()
    {
        base.Interrupt();

        // One that never began has no body that would do it.
        activeVo.Value.Remove(this);
    }

    protected override IEnumerator execute()
    {
        try
        {
            if (mustKeepQuiet())
            {
                yield break;
            }

            var sound = base.execute();

            if (sound.MoveNext())
            {
                // It goes on, so it is heard.
                interruptOthers();

                do
                {
                    yield return sound.Current;
                }
                while (sound.MoveNext());
            }
        }
        finally
        {
            activeVo.Value.Remove(this);
        }
    }

    private static void interrupt(Predicate<PlayCardVOAudio> condition)
    {
        foreach (var voice in activeVo.Value.FindAll(condition))
        {
            voice.Interrupt();
        }
    }

    private bool mustKeepQuiet() =>
        VOType is CardVOAudioType.Dying or CardVOAudioType.ComingIntoPlay
        && activeVo.Value.Exists(static voice => voice is { VOType: CardVOAudioType.AbilityResolution, Started: true });

    private void interruptOthers()
    {
        if (VOType == CardVOAudioType.Dying || (VOType == CardVOAudioType.ComingIntoPlay && isPlayers()))
        {
            interrupt(voice => voice != this && voice.VOType == VOType);
        }
    }

    private bool isPlayers() =>
        Entity?.Composition is { } card
        && EntityInPlayData.Get(card)?.ControllingPlayer is { } player
        && Finder.TryFind(out AnimationMatchData? match)
        && player == match.Player1Entity?.EntityID;
}
