using vrk.core.archetypes;

namespace vantrel.looks.customizer;

/// <content>Players can have several boards, and play on another one each match.</content>
public partial class PlaymatCustomizerController
{
    /// <summary>For the switch that lets players choose several.</summary>
    public void Event_CosmeticSelectionToggle(bool state)
    {
        if (selectedType != SelectionType.PlaymatSkins)
        {
            Log.Error($"Multi select toggle has been changed for cosmetic type {selectedType} which does not support this!");
            return;
        }

        multiSelectPlaymatSkins = state;
        changes++;

        foreach (var id in selectedPlaymatSkinList)
        {
            playmatSkins.Find(id)?.GetOne<CosmeticMultiSelectionData>().IsSelected = state;
        }

        // One is left: the one that the player looks at, if it is theirs. They may have taken out just that.
        if (!state)
        {
            if (selectedPlaymatSkinList.Count > 1)
            {
                selectedPlaymatSkinList.RemoveRange(1, selectedPlaymatSkinList.Count - 1);
            }

            Event_HandleCosmeticMultiSelection();
        }
    }

    /// <summary>The player has come to another board. One that they don't own is only shown.</summary>
    public void Event_HandleCosmeticMultiSelection()
    {
        if (selectedType != SelectionType.PlaymatSkins)
        {
            return;
        }

        changes++;

        if (playmatSkins.Archetype is { } board)
        {
            cachedSelectedOwnershipState = entries.IsOwned(board);

            if (cachedSelectedOwnershipState)
            {
                handleCosmeticMultiSelection(playmatSkins.Selected.Selected!);
            }
        }
        else
        {
            // The deck has none of its own any more, however many there were.
            takeOutAllBoards();
            multiSelectPlaymatSkins = cachedSelectedOwnershipState = false;
        }
    }

    private void takeOutAllBoards()
    {
        selectedPlaymatSkinList.Clear();

        foreach (var entry in playmatSkins.Entries)
        {
            entry.TryGetOne<CosmeticMultiSelectionData>()?.IsSelected = false;
        }
    }

    private void handleCosmeticMultiSelection(DataComposition entry)
    {
        var (id, mark) = (entry.GetOne<ArchetypeComponent>().ArchetypeID, entry.GetOne<CosmeticMultiSelectionData>());
        var isChosen = selectedPlaymatSkinList.Contains(id);
        changes++;

        if (!multiSelectPlaymatSkins)
        {
            selectedPlaymatSkinList.Clear();
            selectedPlaymatSkinList.Add(id);
        }
        else if (!isChosen)
        {
            selectedPlaymatSkinList.Add(id);
            mark.IsSelected = true;
        }
        else if (selectedPlaymatSkinList.Count > 1)
        {
            selectedPlaymatSkinList.Remove(id);
            mark.IsSelected = false;
        }
    }

    /// <summary>A board that was only shown is chosen once the player has bought it.</summary>
    private void chooseBought()
    {
        if (selectedType == SelectionType.PlaymatSkins && !cachedSelectedOwnershipState && playmatSkins.Archetype is { } board && entries.IsOwned(board))
        {
            cachedSelectedOwnershipState = true;

            if (!selectedPlaymatSkinList.Contains(board.ArchetypeID))
            {
                handleCosmeticMultiSelection(playmatSkins.Selected.Selected!);
            }
        }
    }
}
