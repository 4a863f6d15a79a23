using System.Globalization;
using vrk.core.ui.lists;
using vrk.engine.drawing;

namespace vantrel.ui.lists;

/// <summary>The pips of a list that is shown a page at a time. Where they would be too many to tell apart, a number stands in their place.</summary>
public sealed class PageableListPips : PaginationPips
{
    private const int mostPips = 10;

    /// <summary>Without one there are no pips.</summary>
    [Authored]
    private PageableListArea? list;

    [Authored]
    private Text number = null!;

    protected override (int Page, int Count) Pages => list.Exists() ? (list.Page, list.PageCount) : default;

    protected override void Rebuild(int current, int count)
    {
        var fits = count <= mostPips;
        base.Rebuild(current, fits ? count : 0);
        number.Value = fits ? "" : string.Create(CultureInfo.CurrentCulture, $"{current + 1} / {count}");
    }
}
