/*
 * Shows the prompt's current card and passes input on to the prompt and the controller. To turn,
 * the controller has the screen choose a card, the prompt's PromptData is replaced on the way, and
 * show() then reads it anew. initialize() finds the controller before its first show(), since
 * hasNext asks it; without one, Turn does nothing and both buttons are hidden.
 */
using vantrel.cards.panels;
using vantrel.store.singles;
using vantrel.tips;
using vrk.core.ui.prompts;
using vrk.engine.ui;

namespace vantrel.collection.zoom;

/// <summary>The view of an enlarged card, with the ways to the next.</summary>
public sealed class ZoomedCardPromptBehaviour : PromptBehaviour<ZoomedCardPrompt>
{
    /// <summary>Above all that shows something of the card.</summary>
    [Authored]
    private SubscriptionProvider provider = null!;

    [Authored]
    private HangerManager explanations = null!;

    [Authored]
    private Button back = null!;

    [Authored]
    private Button next = null!;

    /// <summary>Shows copies that come and go.</summary>
    [Authored]
    private CardBuySellVFX? cardAnimations;

    /// <summary>Tells whether the card can be traded here.</summary>
    [Authored]
    private SceneEvent<bool> onCraftingEnabled { get; } = new();

    private ZoomedCardController? controller;

    public void Event_Dismiss() => Prompt!.Dismiss();

    public void Turn(int step)
    {
        if (controller.Exists())
        {
            controller.Turn(step);
            show();
        }
    }

    protected override void initialize()
    {
        TipProvider.RaiseIfAny(TipProvider.Player_Full_Zooms_A_Card);
        controller = Finder.TryFind<ZoomedCardController>();
        // Dismiss() reads this, and leaves the prompt open while one of these animations blocks.
        Prompt!.CardAnimations = cardAnimations;
        onCraftingEnabled.Invoke(Prompt.IncludeCraftingOptions);
        show();
    }

    private void show()
    {
        provider.Data = Prompt!.PromptData;
        TipProvider.RaiseIfAny(TipProvider.Player_Views_Card, provider.Data);
        explanations.Reset(Prompt.PromptData);
        (back.Interactable, next.Interactable) = (hasNext(-1), hasNext(1));
        // If only hasNext(1) is true, back stays visible but disabled; both buttons disappear only
        // when neither direction has a card.
        back.Object.SetActive(back.Interactable || next.Interactable);
        next.Object.SetActive(back.Interactable || next.Interactable);
    }

    private bool hasNext(int step) => controller.Exists() && controller.HasNext(step);
}
