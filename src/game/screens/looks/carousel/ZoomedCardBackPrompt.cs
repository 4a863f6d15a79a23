using vantrel.prompts;
using vrk.core.ui.prompts;

namespace vantrel.looks.carousel;

/// <summary>Shows a card back large until the player closes it, or something else wants to be read.</summary>
public sealed class ZoomedCardBackPrompt(DataComposition cardBack) : DismissablePrompt, IPromptWithData, IYieldablePrompt
{
    public DataComposition PromptData => cardBack;

    public bool YieldsTo(IPrompt otherPrompt) => true;
}

/// <summary>Enlarges the card back at or above it.</summary>
public sealed class SelectableCardBack : Subscriber
{
    public void Event_OnClick()
    {
        if (Data is { } cardBack)
        {
            CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Scene, new ZoomedCardBackPrompt(cardBack)));
        }
    }
}
