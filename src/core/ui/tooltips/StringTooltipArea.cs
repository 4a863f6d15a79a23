/*
 * Takes sources whose Data is a string and writes it into the StringTooltip on the tooltip object.
 * An empty string counts as nothing to show.
 */
namespace vrk.core.ui.tooltips;

/// <summary>Shows tooltips that are texts.</summary>
public sealed class StringTooltipArea : GenericTooltipArea<string>
{
    [Authored]
    private StringTooltip prefab = null!;

    protected override SceneObject Prefab => prefab.Object;

    protected override bool isDataValid(string data) => data.Length > 0;

    protected override void setTooltipData(SceneObject tooltip, string data) => tooltip.GetComponent<StringTooltip>()!.TooltipString = data;
}
