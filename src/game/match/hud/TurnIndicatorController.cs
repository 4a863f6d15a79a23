using System.Collections;
using vantrel.match.state;

namespace vantrel.match.hud;

/// <summary>Says in large words that the player's turn begins.</summary>
public sealed class TurnIndicatorController : Component
{
    /// <summary>In seconds.</summary>
    private const double duration = 3;

    /// <summary>It comes and goes by itself.</summary>
    [Authored]
    private SceneObject prompt = null!;

    /// <summary>Whether it still says so.</summary>
    public bool Animating { get; private set; }

    public void ToggleFlamesAndPrompt()
    {
        if (!Animating && !(Finder.TryFind(out CurrentMatch? match) && !match.Settings.DisplayPlayerTurnShield))
        {
            StartTask(show());
        }
    }

    protected override void OnDisabled()
    {
        prompt.SetActive(false);
        Animating = false;
    }

    private IEnumerator show()
    {
        Animating = true;
        prompt.SetActive(true);
        yield return Pause.Seconds(duration);
        prompt.SetActive(false);
        Animating = false;
    }
}
