using vantrel.match.selection.nodes;
using vrk.core.match.selection;

namespace vantrel.match.selection;

/// <summary>Teaches the <see cref="Selection"/> beside it the choices that only this game has.</summary>
public sealed class VantrelSelectionNodeOverride : Component
{
    protected override void OnStarted() => GetComponent<Selection>()!.OverrideFactory(new VantrelSelectionNodeFactory());
}
