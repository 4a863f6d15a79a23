using vrk.core.ui.lists;
using vrk.core.ui.space;

namespace vrk.core.ui.viewports;

/// <summary>All within the <see cref="MonoBounds"/> on its object is visible.</summary>
public sealed class AutoVisibleArea : VisibleArea
{
    protected override void OnFrame() => Area = GetComponent<MonoBounds>();
}
