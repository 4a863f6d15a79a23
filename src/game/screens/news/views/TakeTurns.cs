using vantrel.ui.lists;
using vrk.engine.ui;

namespace vantrel.news.views;

/// <summary>Has the pages of a list take turns while nobody points at them.</summary>
public sealed class TakeTurns : Component, IEnterHandler, IExitHandler
{
    [Authored]
    private PageableListArea list = null!;

    [Authored]
    private float seconds = 8;

    private double last;
    private bool isHeld;

    public void HandleEnter(PointerEvent pointer) => isHeld = true;

    public void HandleExit(PointerEvent pointer) => (isHeld, last) = (false, Time.Unscaled);

    protected override void OnEnabled() => last = Time.Unscaled;

    protected override void OnFrame()
    {
        if (!isHeld && list.PageCount > 1 && Time.Unscaled - last >= seconds)
        {
            last = Time.Unscaled;
            list.Event_PageToIndex((list.Page + 1) % list.PageCount);
        }
    }
}
