using vantrel.match.guidance.arrows;

namespace vantrel.match.guidance.popups;

/// <summary>Has what the player reads before the match goes on.</summary>
public sealed class TutorialPopup : Component
{
    [Authored]
    private GuideWords words = null!;

    /// <summary>The whole of it, with what asks for a press.</summary>
    [Authored]
    private SceneObject all = null!;

    /// <summary>How far it stands below the usual place, from the middle of the screen.</summary>
    [Authored]
    private float defaultLocation;

    [Authored]
    private NamedLocation[] locations = [];

    public bool IsActive => all.ActiveSelf;

    /// <param name="text">Empty if there is nothing more to say.</param>
    /// <param name="speaker">The name of a picture; null for nobody.</param>
    /// <param name="voice">The sound that goes with it.</param>
    public void SetPopup(string text, string? speaker = null, string? voice = null)
    {
        all.SetActive(text.Length > 0);
        words.Speak(voice);

        if (text.Length == 0)
        {
            words.Hide();
            return;
        }

        words.Show(text, speaker, onRight: false);
    }

    /// <param name="name">One of its heights; any other name stands for the usual one.</param>
    public void SetLocation(string? name)
    {
        var place = all.Transform.LocalPosition;
        all.Transform.LocalPosition = place with { Y = Array.Find(locations, location => location.Name == name)?.YPosition ?? defaultLocation };
    }

    protected override void OnStarted() => SetPopup("");
}

/// <summary>A height at which a popup can stand.</summary>
public sealed record NamedLocation
{
    [Authored]
    public string Name { get; init; } = "";

    [Authored]
    public float YPosition { get; init; }
}
