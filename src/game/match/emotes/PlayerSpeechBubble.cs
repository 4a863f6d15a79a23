using vrk.engine.drawing;

namespace vantrel.match.emotes;

/// <summary>Shows one thing that is said.</summary>
public sealed class PlayerSpeechBubble : Component
{
    /// <summary>All that is seen of it.</summary>
    [Authored]
    private SceneObject bubble = null!;

    [Authored]
    private Text text = null!;

    /// <summary>Has the emote, or what stands for one, for whatever gives the bubble its look.</summary>
    [Authored]
    private SubscriptionProvider? emoteDataProvider;

    /// <summary>Shows who speaks, where that isn't seen otherwise.</summary>
    [Authored]
    private Image? thirdPartyImage;

    /// <summary>The same where there is only the name of a picture.</summary>
    [Authored]
    private Art? speaker;

    public bool SpeechActive => bubble.ActiveSelf;

    /// <summary>Empty while nothing is said.</summary>
    public string Speech => SpeechActive ? text.Value : "";

    /// <inheritdoc cref="PlayerSpeechCoordinator.StartSpeech"/>
    public void Open(string speech, DataComposition? emote, Picture? sprite, string? picture)
    {
        text.Value = speech;

        if (emoteDataProvider.Exists())
        {
            emoteDataProvider.Data = emote ?? EmotesDataProvider.GetGenericEmoteDataComposition();
        }

        if (thirdPartyImage.Exists())
        {
            thirdPartyImage.Picture = sprite;
            thirdPartyImage.Object.SetActive(sprite.Exists());
        }

        if (speaker.Exists())
        {
            speaker.Of = picture ?? "";
            speaker.Object.SetActive(picture is not null && !sprite.Exists());
        }

        bubble.SetActive(true);
    }

    /// <summary>Does nothing if something else is said by now.</summary>
    public void Close(string speech)
    {
        if (Speech == speech)
        {
            bubble.SetActive(false);
        }
    }

    protected override void OnDisabled() => bubble.SetActive(false);
}
