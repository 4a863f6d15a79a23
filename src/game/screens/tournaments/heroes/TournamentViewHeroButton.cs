/*
 * Opens one of two prompts about a run's hero: the zoomed card with its active upgrades, or the
 * progress view. Both handlers share displayCommand, so neither opens a prompt until the last one
 * has completed. Validate requires UpgradesData, from which both prompts take what the hero has
 * learned.
 */
using vantrel.cards.upgrades;
using vantrel.collection.zoom;
using vantrel.prompts;
using vantrel.tournaments.data;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.ui;

namespace vantrel.tournaments.heroes;

/// <summary>Shows the hero of a run, large and with what they have learned.</summary>
public sealed class TournamentViewHeroButton : Subscriber, ISelectableValidatorWithTooltip
{
    private DisplayVantrelPrompt? displayCommand;

    public LocalizableText? DisabledTooltip { get; } = new("heron.viewhero.disabled.tooltip");

    public bool Validate => Data?.TryGetOne<UpgradesData>() is not null;

    public bool enabled => Enabled;

    public void Event_ViewHero()
    {
        // The "or" belongs to the pattern, so this reads: no command yet or a completed one, and
        // also data and a hero that can be found.
        if (displayCommand is null or { Completed: true } && Data is { } data && HeroData.Find(data.GetOne<IDComponent<ArchetypeID>>().ID) is { } hero)
        {
            var learned = VantrelUpgradeUtil.CloneWithMods(hero, data.GetOne<UpgradesData>().Active);
            displayCommand = new DisplayVantrelPrompt(
                VantrelModalScope.Session, new ZoomedCardPrompt(learned, more: data.TryGetOne<TournamentRoundData>()?.Clone()));
            CommandUtil.Execute(displayCommand);
        }
    }

    /// <summary>Shows also when the hero learns more.</summary>
    public void Event_ViewProgress()
    {
        if (displayCommand is null or { Completed: true } && Validate)
        {
            displayCommand = new DisplayVantrelPrompt(VantrelModalScope.Session, new TournamentViewHeroPrompt(Data!));
            CommandUtil.Execute(displayCommand);
        }
    }
}
