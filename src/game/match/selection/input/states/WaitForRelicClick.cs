using System.Collections;
using vantrel.match.dialogs;
using vrk.core.input.presses;
using vrk.core.match;

namespace vantrel.match.selection.input.states;

/// <summary>Relics with which the player can do nothing now are there to be read: a click lists them, and a finger that stays has one of them large.</summary>
internal sealed class WaitForRelicClick(Press press, EntityComponent relic) : InputState
{
    public override bool AwaitsPlayer => true;

    protected override IEnumerator execute()
    {
        while (press.Up is null)
        {
            if (givesWay(press))
            {
                yield break;
            }

            yield return null;
        }

        var hasRead = press is TouchPress && press.Up.Value.UnscaledTime - press.Down.UnscaledTime > playmatInput.LongPressTimeout;

        if (!hasRead && !press.Abandoned && entityAt(press.Up.Value) == relic && Finder.TryFind(out RevealDialogInstantiator? dialogs))
        {
            dialogs.OpenAvatarChildrenReveal(relic.Parent!);
        }
    }
}
