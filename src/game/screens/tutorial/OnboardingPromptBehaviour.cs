using System.Collections;
using vantrel.data;
using vrk.core.sound;
using vrk.core.ui.prompts;
using vrk.engine.drawing;
using vrk.engine.sound;
using static vantrel.tutorial.OnboardingProvider;

namespace vantrel.tutorial;

/// <summary>Shows an <see cref="OnboardingPrompt"/> in the corner from which somebody speaks, until the player has done with it.</summary>
public sealed class OnboardingPromptBehaviour : PromptBehaviour<OnboardingPrompt>
{
    /// <summary>How long it takes to read a letter, in seconds.</summary>
    private const float DELAYCONSTANT = 0.1f;

    [Authored]
    private RectTransform box = null!;

    /// <summary>Of the box from the middle of the screen, in the order of the corners. The first is for nobody in particular.</summary>
    [Authored]
    private Vector2[] places = [];

    [Authored]
    private Vector2 smallSize;

    [Authored]
    private Text text = null!;

    [Authored]
    private Art speaker = null!;

    [Authored]
    private SceneObject frame = null!;

    /// <summary>Keeps the player from all else until they have read it.</summary>
    [Authored]
    private SceneObject clickShield = null!;

    [Authored]
    private SceneObject okButton = null!;

    private OnboardingComponent line = null!;
    private PlayingSound? voice;

    /// <summary>Of the button below the words.</summary>
    public void Event_OkClicked() => dismiss(DismissMethod.OKButton);

    /// <summary>Of all that lies around them.</summary>
    public void Event_Dismiss() => dismiss(DismissMethod.Click);

    protected override void initialize()
    {
        line = Prompt!.PromptData.GetOne<OnboardingComponent>();
        var picture = Prompt.PromptData.TryGetOne<ImageLookup>()?.ImageName;
        (text.Value, speaker.Of) = (line.Text?.DisplayText ?? "", picture ?? "");
        frame.SetActive(!string.IsNullOrEmpty(picture));
        box.AnchoredPosition = places[Math.Clamp((int)line.SpeakerPosition, 0, places.Length - 1)];
        box.SizeDelta = line.UseSmallLayout ? smallSize : box.SizeDelta;
        clickShield.SetActive(line.DismissMethod != DismissMethod.Custom);
        okButton.SetActive(line.DismissMethod == DismissMethod.OKButton);
        Finder.FindOrThrow<OnboardingProvider>().FireEventsForShowTutorial(line.OnboardingId);
        voice = line.VO is { Length: > 0 } sound ? AudioUtil.Play(sound) : null;
    }

    protected override void OnStarted()
    {
        if (line.DismissMethod == DismissMethod.Timed)
        {
            StartTask(end());
        }
    }

    protected override void OnFrame()
    {
        if (line.DismissMethod == DismissMethod.Custom && Prompt!.Resolver?.Invoke() != false)
        {
            Prompt.Dismiss();
        }
    }

    protected override void OnDestroyed()
    {
        voice?.Stop();

        if (Finder.TryFind(out OnboardingProvider? lines))
        {
            lines.FireEventsForTutorialCompleted(line.OnboardingId);
        }
    }

    private void dismiss(DismissMethod method)
    {
        if (line.DismissMethod == method)
        {
            Prompt!.Dismiss();
        }
    }

    /// <summary>It stays as long as it is heard, or takes to read.</summary>
    private IEnumerator end()
    {
        if (voice is null)
        {
            yield return Pause.Seconds(text.Value.Length * DELAYCONSTANT);
        }

        while (voice is { IsPlaying: true })
        {
            yield return null;
        }

        Prompt!.Dismiss();
    }
}
