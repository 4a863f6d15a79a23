using vrk.engine.ui;

namespace vantrel.input;

/// <summary>
/// What a screen does when the player uses a card with keys or a gamepad. Each screen offers one for its cards, where <see cref="Finder"/>
/// finds it.
/// </summary>
/// <typeparam name="T">What the card is: a definition, or something in a match.</typeparam>
public interface IDetailedCardInputEventHandler<T>
{
    void HandleSelectOnCard(T card, UiEvent? cause);

    /// <param name="card">The card.</param>
    /// <param name="cause">Null if the player was asked first.</param>
    void HandleSubmitOnCard(T card, UiEvent? cause);

    void HandleCancelOnCard(T card, UiEvent? cause);

    void HandleSecondaryInputOnCard(T card);
}
