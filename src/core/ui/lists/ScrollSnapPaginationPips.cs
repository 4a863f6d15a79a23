using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>The pips of a scroll area that rests at whole pages.</summary>
public class ScrollSnapPaginationPips : PaginationPips
{
    [Authored]
    private ScrollPages scrollSnap = null!;

    public RectTransform RectTransform => (RectTransform)Transform;

    protected override (int Page, int Count) Pages => scrollSnap.Exists() ? (scrollSnap.Page, scrollSnap.Count) : default;
}
