using vantrel.landing;
using vrk.core.switchboard;
using vrk.core.ui;
using vrk.core.ui.tooltips;

namespace vantrel.tournaments.list;

/// <summary>Opens the way to tournaments once the player can see one, and says how many matches that takes. It also tells when there is a new one.</summary>
public sealed class EventBuyInAvailabilityControl : Component, ISelectableValidatorWithTooltip
{
    [Authored]
    private string availableTooltip = "tooltips.mode.event";

    [Authored]
    private string newAvailableTooltip = "tooltips.mode.event.newavailable";

    [Authored]
    private string noEventsTooltip = "tooltips.mode.event.disabled";

    private FeatureSwitchboard? switchboard;
    private ProgressionLockedButton? progression;
    private ulong evaluated;

    public LocalizableText? DisabledTooltip { get; private set; }

    public bool Validate { get; private set; }

    public bool enabled => Enabled;

    /// <summary>Whether there is a tournament that the player hasn't entered.</summary>
    [Authored("newEventAvailable")]
    private SceneEvent<bool> newEventAvailable { get; } = new();

    /// <summary>Whether the player is still being placed.</summary>
    [Authored("locked")]
    private SceneEvent<bool> locked { get; } = new();

    protected override void OnEnabled() => evaluated = 0;

    protected override void OnStarted()
    {
        switchboard = Finder.TryFind<FeatureSwitchboard>();
        progression = GetComponent<ProgressionLockedButton>();
    }

    protected override void OnFrame()
    {
        if (VantrelTournamentUtil.ProvidersVersion + (switchboard.Exists() ? switchboard.Version : 0) + leagues.LeagueProvider.Find().Version is var version && version != evaluated)
        {
            evaluated = version;
            evaluate();
        }
    }

    private void evaluate()
    {
        var matches = VantrelTournamentUtil.MatchesUntilOpen;
        locked.Invoke(matches > 0);

        if (progression.Exists() && progression.ProgressionLocked)
        {
            (Validate, DisabledTooltip) = (false, progression.DisabledTooltip);
            return;
        }

        Validate = VantrelTournamentUtil.ActiveTournaments.Any(VantrelTournamentUtil.CanShowTournament);
        var isNew = Validate && VantrelTournamentUtil.ActiveTournaments.Any(static id => !VantrelTournamentUtil.IsParticipating(id)
            && (VantrelTournamentTimeUtil.IsInPreview(id) || (VantrelTournamentTimeUtil.EntryHasOpened(id) && !VantrelTournamentTimeUtil.EntryHasClosed(id)))
            && VantrelTournamentUtil.FindCurrentEntry(id) is null);
        newEventAvailable.Invoke(isNew);
        DisabledTooltip = new LocalizableText(matches > 0 ? L.LT(matches == 1 ? "tournaments.lockedByOne" : "tournaments.locked", matches) : L.LT(Validate ? availableTooltip : noEventsTooltip));

        var tooltip = GetComponent<ValidatedSelectableStringTooltipSource>();

        if (tooltip.Exists())
        {
            tooltip.EnabledTooltip = new LocalizableText(isNew ? newAvailableTooltip : availableTooltip);
        }
    }
}
