using vrk.core.match;

namespace vantrel.match.dialogs;

/// <summary>Shows cards to look at. It is a dialog of its own, so that one that asks something stays as it is below.</summary>
public sealed class CardList : Component
{
    [Authored]
    private ChoiceDialog dialog = null!;

    public void Open(string title, IEnumerable<EntityComponent> cards) =>
        dialog.Open("", title, [.. cards.Reverse().Select(static card => new ChoiceOption.Option(card.Composition))], choose: null);

    /// <returns>Whether it was open.</returns>
    public bool TryClose()
    {
        var wasOpen = dialog.IsOpen;

        if (wasOpen)
        {
            dialog.Close();
        }

        return wasOpen;
    }
}
