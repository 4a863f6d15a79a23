namespace vantrel.cards.data;

/// <summary>Marks a card as one of several answers to a question.</summary>
public sealed class CustomChoiceSelectionData(int selectionID, bool selectable) : DataComponent
{
    /// <summary>The answer's place among all.</summary>
    public int SelectionID => selectionID;

    /// <summary>Whether the player may choose it now.</summary>
    public bool Selectable => selectable;
}
