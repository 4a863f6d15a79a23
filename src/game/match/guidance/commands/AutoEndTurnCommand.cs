using System.Collections;
using vantrel.match.state;
using vrk.core.match.selection;

namespace vantrel.match.guidance.commands;

/// <summary>Goes on for the player as soon as they are asked something. If the match ends first, there is nothing to go on with.</summary>
public sealed class AutoEndTurnCommand : Command
{
    /// <summary>What it was told to answer may itself wait for this command, in seconds.</summary>
    private const float longest = 10;

    private static bool isOver => CurrentMatch.Instance is var match && (!match.Exists() || match.EndMsg is not null);

    protected override IEnumerator execute()
    {
        var selection = Selection.Get();
        yield return new While(() => selection.Exists() && selection.CurrentOffer is null && !isOver).InterruptAfter(longest);

        if (selection.Exists() && selection.CurrentOffer is { Current.MayAdvance: true } offer)
        {
            offer.Advance();
        }
        else if (!isOver)
        {
            Log.Error("Got request to automatically end turn but it was not a valid selection!");
        }
    }
}
