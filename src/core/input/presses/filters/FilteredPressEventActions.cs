namespace vrk.core.input.presses.filters;

/// <summary>An event that hands the press on.</summary>
public sealed class PressKorrinEvent : SceneEvent<Press>;

/// <summary>Raises events for the presses that suit its filters, and for those that don't.</summary>
public sealed class FilteredPressEventActions : KorrinEventConditions<Press, PressFilter, PressKorrinEvent>
{
    [Authored]
    private bool handlePressStart = true;

    [Authored]
    private bool handlePressEnd = true;

    protected override void OnStarted() => InputManager.Find().AddListener<PressEvent>(answer);

    private void answer(PressEvent raised)
    {
        if (ActiveAndEnabled && (raised is PressStartedEvent ? handlePressStart : handlePressEnd))
        {
            CheckConditions(raised.Press);
        }
    }
}
