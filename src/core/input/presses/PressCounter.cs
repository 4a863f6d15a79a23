namespace vrk.core.input.presses;

/// <summary>
/// Follows one press at a time on one object. A second finger that comes meanwhile does nothing, unless the first one only rests there. What was
/// hidden during the press hears of its end, but is not clicked.
/// </summary>
internal sealed class PressCounter(Transform transform, IClickConfig config)
{
    private Press? press;
    private int consecutive;
    private float lastUpTime = float.NegativeInfinity;
    private Vector2 lastClickPosition;
    private bool isLongPress;

    /// <summary>Whether it has moved away, so that it is no long press any more.</summary>
    private bool isSloppy;
    private bool wasHidden;

    public void Begin(Press begun)
    {
        if (press is { IsResting: true } hand)
        {
            End(hand);
        }

        if (press is not null)
        {
            return;
        }

        press = begun;
        isLongPress = isSloppy = wasHidden = false;
        var down = begun.Down;

        if (down.UnscaledTime > lastUpTime + config.ClickConsecutiveTimeout
            || ClickUtil.IsSloppy(down.Position, lastClickPosition, config.ClickConsecutiveSlop))
        {
            consecutive = 0;
        }

        transform.DispatchEvent(new DownEvent(begun, transform));
    }

    public void End(Press ended)
    {
        if (press != ended)
        {
            return;
        }

        endLongPress(ended);
        press = null;
        lastUpTime = ended.Current.UnscaledTime;

        if (ClickUtil.IsClick(ended, config) && !wasHidden && isShown())
        {
            lastClickPosition = ended.Current.Position;
            transform.DispatchEvent(new ClickedEvent(ended, transform, ++consecutive));
        }
        else
        {
            consecutive = 0;
            transform.DispatchEvent(new UpEvent(ended, transform));
        }
    }

    /// <returns>Whether nothing is left to remember.</returns>
    public bool Update(float now)
    {
        if (press is null)
        {
            return now > lastUpTime + config.ClickConsecutiveTimeout;
        }

        wasHidden |= !isShown();
        isSloppy |= ClickUtil.IsSloppy(press, config.LongPressSlop);

        if (wasHidden || isSloppy)
        {
            endLongPress(press);
        }
        else if (!isLongPress && now > press.Down.UnscaledTime + config.LongPressTimeout)
        {
            isLongPress = true;
            transform.DispatchEvent(new LongPressStartedEvent(press, transform));
        }

        return false;
    }

    private void endLongPress(Press over)
    {
        if (isLongPress)
        {
            isLongPress = false;
            transform.DispatchEvent(new LongPressEndedEvent(over, transform));
        }
    }

    private bool isShown() => transform.Object is { ActiveInHierarchy: true, MarkedForDestruction: false };
}
