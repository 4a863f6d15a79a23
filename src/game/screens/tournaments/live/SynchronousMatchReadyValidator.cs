using vantrel.match.start;
using vrk.core.ui;
using vrk.core.ui.tooltips;

namespace vantrel.tournaments.live;

/// <summary>
/// Closes a way into another match while one waits for the player. Where they choose a deck for that one, they go on into it. Whatever control has
/// this is grey then and says why: it brings along what that needs.
/// </summary>
public sealed class SynchronousMatchReadyValidator : Component, ISelectableValidatorWithTooltip
{
    public LocalizableText DisabledTooltip { get; } = new(MatchRequest.AWAITED);

    public bool enabled => Enabled;

    public bool Validate => !SynchronousMatchReadyNotificationLookup.IsCalled || CommandRegistry.IsRunning<PlayScheduledGame>();

    protected override void OnCreated()
    {
        this.GetComponentForced<SelectableValidator>();
        this.GetComponentForced<ValidatedSelectableStringTooltipSource>();
    }
}
