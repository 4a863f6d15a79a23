using System.Collections;
using vantrel.match.flow;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.display;

/// <summary>A unit for which there is no room waits beside the board, and points at whom the player gives up for it.</summary>
public sealed class OverflowSacrificeChoiceDisplayCommand : CustomChoiceResponseDisplayCommand
{
    private readonly TemporallyEnforcedCommand show;

    public OverflowSacrificeChoiceDisplayCommand(IDetailedCustomChoice choice)
        : base(choice) => show = come(match.Player1.Overflow!);

    protected override IEnumerator intro()
    {
        yield return show;
        aim();
    }

    /// <summary>The server says where it goes.</summary>
    protected override IEnumerator outro()
    {
        stopAiming();
        yield break;
    }
}
