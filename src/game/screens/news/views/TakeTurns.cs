using vantrel.ui.lists;
using vrk.engine.ui;

namespace vantrel.news.views;

/// <summary>
/// Has the pages of a list take turns while nobody points at them. When all have had theirs, they rest: nothing moves on a screen that nobody
/// looks at.
/// </summary>
public sealed class TakeTurns : Component, IEnterHandler, IExitHandler
{
    [Authored]
    private PageableListArea list = null!;

    [Authored]
    private float seconds = 8;

    private double last;
    private int turns;
    private bool isHeld;

    public void HandleEnter(PointerEvent pointer) => isHeld = true;

    public void HandleExit(PointerEvent pointer) => (isHeld, last, turns) = (false, Time.Unscaled, 0);

    protected override void OnEnabled() => (last, turns) = (Time.Unscaled, 0);

    protected override void OnFrame()
    {
        if (!isHeld && list.PageCount > 1 && turns < list.PageCount && Time.Unscaled - last >= seconds)
        {
            last = Time.Unscaled;
            turns++;

            if (list.CanIncrementDisplay)
            {
                list.Event_IncrementDisplay();
            }
            else
            {
                list.Event_BeginAgain();
            }
        }
    }
}
