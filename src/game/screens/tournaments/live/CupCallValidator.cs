using vrk.core.ui;

namespace vantrel.tournaments.live;

/// <summary>
/// Closes ranked matches, and those of a run, while a cup could call the player away from them: they would lose some of their rank, or what they have
/// paid for. Other matches can be played meanwhile.
/// </summary>
public sealed class CupCallValidator : Component, ISelectableValidatorWithTooltip
{
    /// <summary>Few matches take longer.</summary>
    public static readonly TimeSpan UsualMatch = TimeSpan.FromMinutes(10);

    public LocalizableText DisabledTooltip { get; } = new("tournament.error.other_cup");

    public bool enabled => Enabled;

    public bool Validate => !SessionProvider.Find().Initialized || !isInCup(VantrelTournamentTimeUtil.Now);

    private static bool isInCup(ZarnTime now) => VantrelTournamentUtil.IsInCup(now, now + UsualMatch);
}
