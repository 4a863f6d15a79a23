using System.Collections;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.deckEditor.hand;

/// <summary>Gives the player a first hand, or another one. Meanwhile nothing else can be pressed.</summary>
public sealed class SampleHandOnSelect : Component
{
    [Authored]
    private bool isRedraw;

    private StepTask? running;

    public void Event_SampleHand()
    {
        if (running is not { IsEnded: false })
        {
            running = StartTask(fetch());
        }
    }

    private IEnumerator fetch()
    {
        yield return new FetchSampleHand(isRedraw).WithBlockingInputContext();

        if (Object.TryGetComponent<Selectable>(out var button) && button.IsInteractable())
        {
            EventSystem.Current.SelectIfAllowed(button);
        }
    }
}
