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

    /// <summary>Shows who speaks, where that isn't seen otherwise.</summary>
    [Authored]
    private Art? speaker;

    public bool SpeechActive => bubble.ActiveSelf;

    /// <summary>Empty while nothing is said.</summary>
    public string Speech => SpeechActive ? text.Value : "";

    /// <param name="speech">The words.</param>
    /// <param name="picture">The name of a picture of the speaker; null for none.</param>
    public void Open(string speech, string? picture = null)
    {
        text.Value = speech;

        if (speaker.Exists())
        {
            speaker.Of = picture ?? "";
            speaker.Object.SetActive(picture is not null);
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
