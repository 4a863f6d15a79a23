using vantrel.match.state;
using vrk.core.ui.tooltips;

namespace vantrel.social.challenges;

/// <summary>Says what the button beside it does that challenges a friend, or who of the two can't play now.</summary>
public sealed class ChallengeTooltipSource : StringTooltipSource
{
    protected override void awake() => explainToKeys();

    protected override object? getData() =>
        IsUsable ? TooltipString : Finder.FindOrThrow<CurrentMatch>().IsOnBoard ? "social.challenge.afterwards" : "social.challenge.notnow";
}
