using vantrel.cards;
using vrk.engine.ui;

namespace vantrel.runs.picks;

/// <summary>In a forge the cards that were picked stay in the deck: they are there to be read, and a press on them does nothing.</summary>
public sealed class SetTileAddRemoveStateFromGameMode : Component
{
    [Authored]
    private Selectable removeButton = null!;

    protected override void OnStarted() =>
        removeButton.Interactable = !(Finder.TryFind(out DraftModeProvider? draft) && draft.Mode == GameModes.Forge);
}
