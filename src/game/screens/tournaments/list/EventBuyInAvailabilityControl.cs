/*
 * Decides whether the player can go to the tournaments, and keeps the outcome in Validate and
 * DisabledTooltip, while two scene events pass on the lock and the news. OnFrame adds up the
 * versions of tournaments, feature switches and leagues, and calls evaluate only when that sum or
 * the lock of a ProgressionLockedButton on the same object has changed. Anything new that evaluate
 * depends on must therefore also enter that comparison, or it goes unnoticed.
 */
using vantrel.landing;
using vantrel.leagues;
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
    private (ulong Version, bool IsLocked) evaluated;

    public LocalizableText? DisabledTooltip { get; private set; }

    public bool Validate { get; private set; }

    public bool enabled => Enabled;

    /// <summary>Whether there is a tournament that the player hasn't entered.</summary>
    [Authored("newEventAvailable")]
    private SceneEvent<bool> newEventAvailable { get; } = new();

    /// <summary>Whether the player is still being placed.</summary>
    [Authored("locked")]
    private SceneEvent<bool> locked { get; } = new();

    /// <summary>
    /// Forgets the last state, so that the next frame evaluates again. The default is version 0 and
    /// not locked, which differs from any sum above 0.
    /// </summary>
    protected override void OnEnabled() => evaluated = default;

    protected override void OnStarted()
    {
        switchboard = Finder.TryFind<FeatureSwitchboard>();
        progression = GetComponent<ProgressionLockedButton>();
    }

    protected override void OnFrame()
    {
        // That one switches the same sign, and would have the last word.
        if (progression.Exists() && !progression.HasDecided)
        {
            return;
        }

        var version = VantrelTournamentUtil.ProvidersVersion + Versions.Of(switchboard) + LeagueProvider.Find().Version;

        if ((version, progression.Exists() && progression.ProgressionLocked) is var present && present != evaluated)
        {
            // Has to be stored first, as evaluate reads the lock from it.
            evaluated = present;
            evaluate();
        }
    }

    private void evaluate()
    {
        var matches = VantrelTournamentUtil.MatchesUntilOpen;
        // One sign for two reasons: placement matches still to play, or the lock of the other
        // button.
        locked.Invoke(matches > 0 || evaluated.IsLocked);

        // The other button's lock outranks the rest, and its own tooltip explains it.
        if (evaluated.IsLocked)
        {
            (Validate, DisabledTooltip) = (false, progression!.DisabledTooltip);
            return;
        }

        Validate = VantrelTournamentUtil.ActiveTournaments.Any(VantrelTournamentUtil.CanShowTournament);
        // New is a tournament in preview or open for entry in which the player neither takes part
        // nor has a current entry. One whose entry closed without them isn't new.
        var isNew = Validate && VantrelTournamentUtil.ActiveTournaments.Any(static id => !VantrelTournamentUtil.IsParticipating(id)
            && (VantrelTournamentTimeUtil.IsInPreview(id) || (VantrelTournamentTimeUtil.EntryHasOpened(id) && !VantrelTournamentTimeUtil.EntryHasClosed(id)))
            && VantrelTournamentUtil.FindCurrentEntry(id) is null);
        newEventAvailable.Invoke(isNew);
        // Missing matches are named first: 1 takes the wording for a single match, 3 the one for
        // several. At 0 the text depends on whether any tournament can be shown.
        DisabledTooltip = new LocalizableText(matches > 0
            ? L.LT(matches == 1 ? "tournaments.lockedByOne" : "tournaments.locked", matches)
            : L.LT(Validate ? availableTooltip : noEventsTooltip));

        var tooltip = GetComponent<ValidatedSelectableStringTooltipSource>();

        // That component is optional; without it only the tooltip for the disabled state is kept
        // up to date.
        if (tooltip.Exists())
        {
            tooltip.EnabledTooltip = new LocalizableText(isNew ? newAvailableTooltip : availableTooltip);
        }
    }
}
