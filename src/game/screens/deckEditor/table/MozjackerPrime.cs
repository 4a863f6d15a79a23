using vrk.core.input.presses;

namespace vantrel.deckEditor.table;

/// <summary>A finger that stays on a card reads it, and doesn't choose it.</summary>
public sealed class MozjackerPrime : Component
{
    [Authored]
    private CardControl card = null!;

    /// <summary>Whether the card has to be enlarged for that, as the right button of a mouse does.</summary>
    [Authored]
    private bool enlarges;

    protected override void OnEnabled() => Transform.AddListener<LongPressStartedEvent>(hold);

    protected override void OnDisabled() => Transform.RemoveListener<LongPressStartedEvent>(hold);

    private void hold(LongPressStartedEvent raised)
    {
        if (raised.Press is not MousePress)
        {
            card.Hold(raised.Press, enlarges);
        }
    }
}
