using vrk.engine.ui;

namespace vantrel.decks.edit.controls;

/// <summary>Has the chosen one of several overlapping tabs lie on top.</summary>
public sealed class MoveActiveToggleToFront : Component
{
    public void UpdateActiveToggle()
    {
        if (this.GetComponentOrThrow<ToggleGroup>().Chosen is var chosen && chosen.Exists())
        {
            chosen.Transform.Parent!.SetAsLastSibling();
        }
    }
}
