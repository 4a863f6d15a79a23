using vrk.core.input.presses;

namespace vrk.core.input.buttons;

/// <summary>
/// Clicks the <see cref="FourStateButton"/> on its object when a press ends on it that began there, however long that took and wherever it
/// has been meanwhile. A second press during the first one does nothing.
/// </summary>
public class FourStatePressBehavior : Component
{
    private InputManager input = null!;

    protected FourStateButton button { get; private set; } = null!;

    /// <summary>What holds the button down; null if nothing does.</summary>
    protected Press? activePress { get; private set; }

    protected sealed override void OnCreated()
    {
        button = this.GetComponentOrThrow<FourStateButton>();
        awake();
    }

    protected sealed override void OnStarted()
    {
        input = InputManager.Find();
        Transform.AddListener<DownEvent>(begin);
        Transform.AddListener<UpEvent>(end);
        start();
    }

    protected sealed override void OnFrame()
    {
        button.SetIsOver((input.Cursor ?? activePress?.Current) is { } sample && sample.Contains(Transform));
        update();
    }

    /// <summary>What is hidden meanwhile is not clicked.</summary>
    protected override void OnDisabled()
    {
        release();
        button.SetIsOver(false);
    }

    protected override void OnDestroyed()
    {
        Transform.RemoveListener<DownEvent>(begin);
        Transform.RemoveListener<UpEvent>(end);
    }

    protected virtual void awake()
    {
    }

    protected virtual void start()
    {
    }

    /// <summary>Called in each frame, once the button knows whether the pointer is over it.</summary>
    protected virtual void update()
    {
    }

    protected virtual bool isValidDownPress(Press press) => ClickUtil.IsPrimaryPress(press);

    /// <summary>Whether the end of the press clicks.</summary>
    protected virtual bool isValidUpPress(Press press) => press is { Abandoned: false, IsResting: false } && press.Current.Contains(Transform);

    private void begin(DownEvent raised)
    {
        if (activePress is null && isValidDownPress(raised.Press))
        {
            activePress = raised.Press;
            button.SetIsDown(true);
        }
    }

    private void end(UpEvent raised)
    {
        if (activePress != raised.Press)
        {
            return;
        }

        release();

        if (isValidUpPress(raised.Press))
        {
            button.Click(raised.Press);
        }
    }

    private void release()
    {
        activePress = null;
        button.SetIsDown(false);
    }
}
