using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.sound;

/// <summary>Lets the voices of cards come from where the cards are shown.</summary>
public sealed class Playmat3DSoundPlayer : RenderRequester
{
    private readonly List<PlayCardVOAudio> sounds = [];

    /// <summary>The height from which all are heard, however high their cards lie.</summary>
    [Authored]
    private float preferredY;

    public override int Layer => (int)MatchCardLayer.EffectAudio;

    /// <summary>The sound begins when this frame's cards have been placed.</summary>
    /// <param name="audioItemID">The sound's name.</param>
    /// <param name="entity">The card.</param>
    /// <param name="follows">Whether the sound moves with the card. Otherwise it stays where it began, also if the card goes.</param>
    /// <param name="type">What it belongs to.</param>
    public void PlayOnEntity(string audioItemID, EntityComponent entity, bool follows, CardVOAudioType type)
    {
        var place = new SceneObject("3DPlaymatSound_" + audioItemID, Transform).Transform;
        place.Position = new Vector3(0, preferredY, 0);
        sounds.Add(new PlayCardVOAudio(audioItemID, type, entity, place, follows));
    }

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (isAskedAgain)
        {
            return;
        }

        // The latest first: who dies after others is to be heard.
        for (var i = sounds.Count - 1; i >= 0; i--)
        {
            var sound = sounds[i];
            var place = sound.AudioParentTransform!;

            if ((!sound.Started || sound.KeepAudioAttachedToTransform) && cards.TryGetValue(sound.Entity!, out var shown))
            {
                place.Position = shown.Transform.position with { Y = preferredY };
            }

            if (!sound.MoveNext())
            {
                sounds.RemoveAt(i);
                place.Object.Destroy();
            }
        }
    }

    protected override void onDestroy() => PlayCardVOAudio.InterruptAll();
}
