using System.Collections;
using vantrel.match.hud;
using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.end;

/// <summary>The portrait of a player who has lost breaks. It isn't seen again in this match.</summary>
/// <param name="targetPlayer">Who has lost.</param>
/// <param name="animationOverride">The name of another effect; empty for the usual one.</param>
public sealed class AnimateGameEndCommand(EntityComponent targetPlayer, string animationOverride = "") : Command
{
    protected override IEnumerator execute()
    {
        Finder.FindOrThrow<CurrentMatch>().PlayedGameEndAnimation = true;

        if (Finder.TryFind(out AvatarEffects? avatars))
        {
            yield return avatars.AnimateGameEnd(targetPlayer.EntityID, animationOverride);
        }
    }
}
