using System.Collections;
using vantrel.match.hud;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.end;

/// <summary>The portrait of a player who has lost breaks. It isn't seen again in this match.</summary>
/// <param name="targetPlayer">Who has lost.</param>
/// <param name="animationOverride">The name of another effect; empty for the usual one.</param>
public sealed class AnimateGameEndCommand(EntityComponent targetPlayer, string animationOverride = "") : Command
{
    [MessageCommandConstructor]
    public AnimateGameEndCommand(AnimateGameEnd message)
        : this(AnimationMatchData.Find().Entities?.Find(message.TargetPlayer) ?? throw new ArgumentException($"Nobody is {message.TargetPlayer}."), message.AnimationOverride ?? "")
    {
    }

    protected override IEnumerator execute()
    {
        Finder.FindOrThrow<CurrentMatch>().PlayedGameEndAnimation = true;

        if (Finder.TryFind(out AvatarEffects? avatars))
        {
            yield return avatars.AnimateGameEnd(targetPlayer.EntityID, animationOverride);
        }
    }
}
