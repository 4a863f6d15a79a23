using vantrel.ui.lists;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.news.views;

/// <summary>
/// Has the pages of a list take turns while nobody points at them or has come there by keys. When all have had theirs, they rest: nothing moves
/// on a screen that nobody looks at.
/// </summary>
public sealed class TakeTurns : Component, IEnterHandler, IExitHandler
{
    [Authored]
    private PageableListArea list = null!;

    [Authored]
    private float seconds = 8;

    private double last;
    private int turns;
    private bool isPointedAt;

    public void HandleEnter(PointerEvent pointer) => isPointedAt = true;

    public void HandleExit(PointerEvent pointer) => isPointedAt = false;

    protected override void OnEnabled() => beginAnew();

    protected override void OnFrame()
    {
        if (isPointedAt || !list.ActiveAndEnabled || hasKeys())
        {
            beginAnew();
        }
        else if (list.CanIncrementDisplay && turns < list.PageCount && Time.Unscaled - last >= seconds)
        {
            last = Time.Unscaled;
            turns++;
            list.Event_IncrementDisplay();
        }
    }

    private bool hasKeys() =>
        EventSystem.Current.UsesKeys() && EventSystem.Current!.Selected is var selected && selected.Exists() && selected.Transform.IsWithin(Transform);

    private void beginAnew() => (last, turns) = (Time.Unscaled, 0);
}
