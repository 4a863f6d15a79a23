using System.Collections;
using vantrel.match.emotes;
using vrk.core.input.presses;
using vrk.core.match;

namespace vantrel.match.selection.input.states;

/// <summary>Finds out whether a key or a button stays down on the player's picture, so that they speak, or has them attack.</summary>
internal sealed class WaitForLongKey(EntityComponent player) : InputState
{
    public override bool AwaitsPlayer => true;

    protected override IEnumerator execute()
    {
        var began = Time.Unscaled;

        while (Engine.Current.Input["Submit"].IsHeld)
        {
            if (Time.Unscaled - began >= ClickDispatcher.Find().LongPressTimeout)
            {
                Finder.FindAll<DisplayEmoteOptionsOnSelect>().Any(menu => menu.TryOpen(player, isLong: true));
                yield break;
            }

            yield return null;
        }

        playmatInput.Submit(player);
    }
}
