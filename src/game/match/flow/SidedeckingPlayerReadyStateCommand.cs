/*
 * Marks one account as ready or not ready in the sidedeck data of the current match, within a
 * single step.
 */
using System.Collections;
using vantrel.match.messages;
using vantrel.match.state;
using vrk.core.match.commands;

namespace vantrel.match.flow;

/// <summary>Notes who is ready for the next game of a match.</summary>
[method: MessageCommandConstructor]
public sealed class SidedeckingPlayerReadyStateCommand(SidedeckingPlayerReadyState message) : Command
{
    protected override IEnumerator execute()
    {
        // A missing CurrentMatch throws, whereas missing sidedeck data is only logged and the
        // message then has no effect.
        if (Finder.FindOrThrow<CurrentMatch>().SidedeckData?.TryGetOne<SidedeckReadyData>() is not { } data)
        {
            Log.Error("Sidedeck data is null!");
        }
        else if (message.Ready)
        {
            data.ReadyPlayer(message.AccountID!);
        }
        else
        {
            data.UnreadyPlayer(message.AccountID!);
        }

        yield break;
    }
}
