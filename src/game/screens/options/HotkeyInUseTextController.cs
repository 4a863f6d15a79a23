using vrk.engine.animation;

namespace vantrel.options;

/// <summary>Tells the player for a moment that a key has another meaning already.</summary>
public sealed class HotkeyInUseTextController : Component
{
    /// <summary>The state of the animator beside it. At its end nothing shows.</summary>
    private const string fade = "FadeInOut";

    public void ShowText() => Object.GetComponentOrThrow<Animator>().Play(fade);

    public void HideText() => Object.GetComponentOrThrow<Animator>().Play(fade, at: 1);
}
