namespace vantrel.looks.customizer;

/// <summary>Hides its object where all looks are the player's own, or where they are a deck's.</summary>
public sealed class OnlyForDecks : Component
{
    [Authored]
    private PlaymatCustomizerController controller = null!;

    protected override void OnStarted() => Object.SetActive(controller.IsForDeck);
}
