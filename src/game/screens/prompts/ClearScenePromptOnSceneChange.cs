using System.Collections;

namespace vantrel.prompts;

/// <summary>Tells while the questions of the last screen are being cleared away, so that nobody takes them for news.</summary>
public sealed class ClearScenePromptOnSceneChange : Component
{
    private const float PROMPT_DISMISS_WAIT_TIME = 0.05f;

    /// <summary>What shows them. They close by themselves when their screen goes.</summary>
    [Authored]
    private List<GenericPrompter> prompters = [];

    private StepTask? clearing;

    public bool ClearingPrompts => clearing is { IsEnded: false };

    protected override void OnEnabled() => Engine.Current.Scenes.Loaded += follow;

    protected override void OnDisabled()
    {
        Engine.Current.Scenes.Loaded -= follow;
        clearing?.Stop();
    }

    private void follow(Scene scene, LoadMode mode)
    {
        clearing?.Stop();
        clearing = StartTask(wait());
    }

    private IEnumerator wait()
    {
        yield return Pause.UnscaledSeconds(PROMPT_DISMISS_WAIT_TIME);

        while (prompters.Exists(static prompter => prompter.IsClearing))
        {
            yield return null;
        }
    }
}
