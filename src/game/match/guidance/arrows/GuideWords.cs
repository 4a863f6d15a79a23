using vantrel.cards;
using vantrel.match.sound;
using vantrel.match.state;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.guidance.arrows;

/// <summary>Shows what somebody says who guides the player, with their picture.</summary>
public sealed class GuideWords : Component
{
    /// <summary>All that is seen of it.</summary>
    [Authored]
    private SceneObject box = null!;

    [Authored]
    private Text text = null!;

    [Authored]
    private Art speaker = null!;

    /// <summary>Holds the picture.</summary>
    [Authored]
    private SceneObject frame = null!;

    /// <summary>Is heard with the words.</summary>
    [Authored]
    private SubscriptionProvider voice = null!;

    /// <summary>Where it stands as a rule, from the upper left corner.</summary>
    [Authored]
    private Vector2 left;

    /// <summary>Where it stands if it would cover there what it is about.</summary>
    [Authored]
    private Vector2 right;

    /// <summary>Where it stands while the player looks at their first hand.</summary>
    [Authored]
    private Vector2 above;

    public bool IsShown => box.ActiveSelf;

    /// <summary>Empty while nothing is said.</summary>
    public string Text => IsShown ? text.Value : "";

    /// <summary>Where it is on the screen, in pixels.</summary>
    public Rect Area => ScreenPoints.AreaOf(box.Transform);

    /// <param name="words">What is said.</param>
    /// <param name="picture">The name of the speaker's picture; null for nobody.</param>
    /// <param name="onRight">Whether it stands on the right side of the board.</param>
    public void Show(string words, string? picture, bool onRight)
    {
        ((RectTransform)box.Transform).AnchoredPosition = AnimationMatchData.Find().CurrentPhase == Phases.StartGame ? above : onRight ? right : left;
        text.Value = words;
        speaker.Of = picture ?? "";
        frame.SetActive(picture is not null);
        box.SetActive(true);
    }

    /// <param name="sound">Ends what was heard before; empty for silence.</param>
    public void Speak(string? sound) => voice.Data = new DataComposition(new BasicAudioComponent(sound ?? ""));

    public void Hide() => box.SetActive(false);
}
