using System.Collections;
using vantrel.match.state;
using vrk.core.match.messages;

namespace vantrel.match.end;

/// <summary>Gives up a match of several games. Its end comes as if the player had lost the last one of them.</summary>
public sealed class ResignMatchCommand : Command
{
    protected override IEnumerator execute()
    {
        if (Finder.FindOrThrow<CurrentMatch>() is { Resigned: false, GameID: { } game })
        {
            SessionProvider.Find().Write(new ResignMatch(game));
        }

        yield break;
    }
}
