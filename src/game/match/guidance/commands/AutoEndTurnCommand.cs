using System.Collections;
using vrk.core.match.selection;

namespace vantrel.match.guidance.commands;

/// <summary>Goes on for the player as soon as they are asked something.</summary>
public sealed class AutoEndTurnCommand : Command
{
    protected override IEnumerator execute()
    {
        var selection = Selection.Get();

        while (selection.CurrentOffer is null)
        {
            yield return null;
        }

        if (selection.CurrentOffer is { Current.MayAdvance: true } offer)
        {
            offer.Advance();
        }
        else
        {
            Log.Error("Got request to automatically end turn but it was not a valid selection!");
        }
    }
}
