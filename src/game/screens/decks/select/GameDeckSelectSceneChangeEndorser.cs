using System.Collections;
using vantrel.navigation;
using vrk.core.matchmaking;

namespace vantrel.decks.select;

/// <summary>Keeps the player on the screen while a match is being looked for.</summary>
public sealed class GameDeckSelectSceneChangeEndorser : SceneChangeHandler
{
    protected override IEnumerator handle(SceneChangeRequest request)
    {
        if (Finder.TryFind(out MatchmakingProvider? matchmaking) && matchmaking.Current is not null)
        {
            request.Deny();
        }

        yield break;
    }
}
