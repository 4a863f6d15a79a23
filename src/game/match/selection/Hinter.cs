using vantrel.match.cards;

namespace vantrel.match.selection;

/// <summary>Shows what the player can choose. Animators that show it in their own way are told too.</summary>
public sealed class Hinter : Component
{
    private readonly List<AnimateHintState> registeredHints = [];

    public void RegisterHinter(AnimateHintState hint) => registeredHints.Add(hint);

    public void UnregisterHinter(AnimateHintState hint) => registeredHints.Remove(hint);
}
