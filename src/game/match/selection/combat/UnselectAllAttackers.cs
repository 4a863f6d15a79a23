/*
 * Takes back the current choice's selected entities one by one, waiting for each TryUnselectEntity
 * before the next.
 */
using System.Collections;
using vantrel.match.selection.input;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.combat;

/// <summary>Nobody fights whom the player has chosen for it.</summary>
public sealed class UnselectAllAttackers : Command
{
    protected override IEnumerator execute()
    {
        if (Selection.Get().CurrentChoice is IEntityListSelection choice)
        {
            // Copied beforehand, since unselecting changes the very list that is gone through.
            foreach (var fighter in choice.PreviousSelections.ToArray())
            {
                yield return new TryUnselectEntity(fighter);
            }
        }
    }
}
