/*
 * Gives other code the big button through a lookup that throws if no controller is found.
 */
namespace vantrel.match.hud;

/// <summary>Leads to the big button.</summary>
public sealed class PlaymatUIController : Component
{
    [Authored]
    public PhaseButton PhaseButton { get; private set; } = null!;

    public static PlaymatUIController Find() => Finder.FindOrThrow<PlaymatUIController>();
}
