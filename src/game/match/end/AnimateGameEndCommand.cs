using System.Collections;
using vantrel.match.dialogs;
using vantrel.match.hud;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.end;

/// <summary>The portrait of a player who has lost breaks. It isn't seen again in this match.</summary>
/// <param name="targetPlayer">Who has lost.</param>
/// <param name="animationOverride">The name of another effect; empty for the usual one.</param>
public sealed class AnimateGameEndCommand(EntityID? targetPlayer, string animationOverride = "") : Command
{
    [MessageCommandConstructor]
    public AnimateGameEndCommand(AnimateGameEnd message)
        : this(message.TargetPlayer, message.AnimationOverride ?? "")
    {
    }

    protected override IEnumerator execute()
    {
        // Whoever loses is shown at the end of the game then.
        if (AnimationMatchData.Find().Entities?.Find(targetPlayer) is not { } loser)
        {
            Log.Error($"Nobody is {targetPlayer}, who was said to lose.");
            yield break;
        }

        Finder.FindOrThrow<CurrentMatch>().PlayedGameEndAnimation = true;

        // Behind a list of cards nobody would see it.
        if (Finder.TryFind(out RevealDialogInstantiator? dialogs))
        {
            dialogs.CloseCardList();
        }

        if (Finder.TryFind(out AvatarEffects? avatars))
        {
            yield return avatars.AnimateGameEnd(loser.EntityID, animationOverride);
        }
    }
}
