/*
 * Both moves are built in the constructor, then yielded in turn: intro brings the option to
 * Player1's PresentOne, outro sends it to RemoveFromGamePile.
 */
using System.Collections;
using vantrel.match.flow;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.display;

/// <summary>The player aims with the option. It belongs to nobody, and is gone afterwards.</summary>
public sealed class OptionDisplayCommand : CustomChoiceResponseDisplayCommand
{
    private readonly TemporallyEnforcedCommand show;
    private readonly TemporallyEnforcedCommand hide;

    public OptionDisplayCommand(IDetailedCustomChoice choice)
        : base(choice)
    {
        show = come(match.Player1.PresentOne!);
        hide = go(match.Player1.RemoveFromGamePile!);
    }

    protected override IEnumerator intro()
    {
        yield return show;
        aim();
    }

    protected override IEnumerator outro()
    {
        // Aiming ends before the move away, mirroring intro, where it begins only after the
        // arrival.
        stopAiming();
        yield return hide;
    }
}
