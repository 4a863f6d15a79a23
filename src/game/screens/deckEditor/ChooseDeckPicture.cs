/*
 * Opens the picture prompt in a task that it remembers, so that another click does nothing until
 * that task has ended.
 */
using vantrel.prompts;

namespace vantrel.deckEditor;

/// <summary>Lets players choose another picture for the deck.</summary>
public sealed class ChooseDeckPicture : Component
{
    private StepTask? showing;

    public void Show()
    {
        if (showing is not { IsEnded: false })
        {
            showing = StartTask(new DisplayVantrelPrompt(VantrelModalScope.Session, new DismissablePrefabPrompt("DeckPicturePrompt")));
        }
    }
}
