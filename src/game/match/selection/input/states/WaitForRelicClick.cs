using System.Collections;
using vantrel.match.dialogs;
using vrk.core.input.presses;
using vrk.core.match;

namespace vantrel.match.selection.input.states;

/// <summary>Relics with which the player can do nothing now are there to be read.</summary>
internal sealed class WaitForRelicClick(Press press, EntityComponent relic) : InputState
{
    public override bool AwaitsPlayer => true;

    protected override IEnumerator execute()
    {
        while (press.Up is null)
        {
            yield return null;
        }

        if (!press.Abandoned && entityAt(press.Up.Value) == relic && Finder.TryFind(out RevealDialogInstantiator? dialogs))
        {
            dialogs.OpenAvatarChildrenReveal(relic.Parent!);
        }
    }
}
