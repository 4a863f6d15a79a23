/*
 * Tries to select the available units one after the other and, after each success, advances the
 * root and has AttackDeclaration choose the target.
 */
using System.Collections;
using vantrel.match.selection.input;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.combat;

/// <summary>All who may attack once more do.</summary>
public sealed class SelectAllBerserkers : Command
{
    protected override IEnumerator execute()
    {
        if (Selection.Get().CurrentChoice is not IEntityListSelection choice)
        {
            yield break;
        }

        // Copied beforehand, since selecting changes what is available.
        foreach (var berserker in choice.AvailableSelections.ToArray())
        {
            var joining = new TrySelectEntity(berserker);
            yield return joining;

            // The offer may have ended while the selection was awaited.
            if (joining.Status.Succeeded && choice.Root.IsOpen)
            {
                choice.Root.Advance();
                AttackDeclaration.AutoSelectAttackTargetAndAdvance(choice.Root);
            }
        }
    }
}
