using vantrel.campaigns;
using vantrel.match.selection.input;
using vantrel.match.state;
using vrk.core.input.presses;
using vrk.engine.drawing;

namespace vantrel.match.emotes;

/// <summary>Has the speech bubbles of a match, one for each who can speak.</summary>
public sealed class PlayerSpeechCoordinator : Component
{
    /// <summary>How long nobody can skip the first thing that is said in a match, in seconds.</summary>
    private const double firstWords = 1;

    [Authored]
    private PlayerSpeechBubble player1 = null!;

    [Authored]
    private PlayerSpeechBubble player2 = null!;

    /// <summary>Null where there are only the players.</summary>
    [Authored]
    private PlayerSpeechBubble? thirdParty;

    /// <summary>Lets keys and gamepads skip what the match waits for. Null where nothing is told.</summary>
    [Authored]
    private SceneObject? explicitInputContext;

    private InputManager? input;

    /// <summary>When somebody spoke for the first time.</summary>
    private double? began;

    /// <summary>Whether anybody says something.</summary>
    public bool SpeechActive => player1.SpeechActive || player2.SpeechActive || (thirdParty.Exists() && thirdParty.SpeechActive);

    /// <summary>Whether the player has heard enough of the line that the server has somebody say.</summary>
    public bool IsSkipped { get; private set; }

    /// <param name="source">Who speaks.</param>
    /// <param name="speech">The words.</param>
    /// <param name="emote">The emote that they are; null for anything else.</param>
    /// <param name="sprite">Shows the speaker, where nobody sees them otherwise.</param>
    /// <param name="picture">The name of a picture that is drawn in its place.</param>
    public void StartSpeech(SpeechSource source, string speech, DataComposition? emote = null, Picture? sprite = null, string? picture = null)
    {
        began ??= Time.Unscaled;
        bubbleOf(source).Open(speech, emote, sprite, picture);
    }

    /// <summary>The server has somebody speak.</summary>
    /// <param name="blocking">Whether the match waits for it, so that there is nothing else to do.</param>
    public void BeginLine(bool blocking)
    {
        IsSkipped = false;
        listen(blocking);
    }

    public void EndLine() => listen(false);

    /// <summary>
    /// What players say to each other goes on. Whoever has just pressed something else doesn't know yet that somebody speaks, and in one game
    /// everything is told to the end.
    /// </summary>
    public void SkipCurrentSpeechLine() =>
        IsSkipped |= Time.Unscaled - began >= firstWords
            && !(Finder.TryFind(out CurrentMatch? match) && match.SolitaireID == AdvancedCampaignProvider.SizzleGameID);

    /// <summary>Does nothing if they say something else by now.</summary>
    public void CloseSpeech(SpeechSource source, string speech) => bubbleOf(source).Close(speech);

    public bool IsSpeechActive(SpeechSource source) => (source != SpeechSource.ThirdParty || thirdParty.Exists()) && bubbleOf(source).SpeechActive;

    /// <returns>Empty while they say nothing.</returns>
    public string CurrentSpeech(SpeechSource source) => bubbleOf(source).Speech;

    protected override void OnStarted()
    {
        EndLine();

        if (Finder.TryFind(out input))
        {
            input.AddListener<PressStartedEvent>(handlePress);
        }
    }

    protected override void OnDestroyed()
    {
        if (input.Exists())
        {
            input.RemoveListener<PressStartedEvent>(handlePress);
        }
    }

    private void handlePress(PressStartedEvent raised)
    {
        if (!PlaymatInput.IsCovered)
        {
            SkipCurrentSpeechLine();
        }
    }

    private void listen(bool isTold)
    {
        if (explicitInputContext.Exists())
        {
            explicitInputContext.SetActive(isTold);
        }
    }

    private PlayerSpeechBubble bubbleOf(SpeechSource source) => source switch
    {
        SpeechSource.Player1 => player1,
        SpeechSource.Player2 => player2,
        SpeechSource.ThirdParty when thirdParty.Exists() => thirdParty,
        _ => throw new ArgumentOutOfRangeException(nameof(source), source, null),
    };
}
