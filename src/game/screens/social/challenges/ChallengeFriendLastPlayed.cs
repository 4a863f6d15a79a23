/*
 * Lets the player challenge their last opponent again through the social provider. The button
 * works only away from the board and while that opponent is a friend who is available.
 */
using vantrel.match.state;
using vantrel.social;
using vantrel.social.chat;
using vrk.engine.ui;

namespace vantrel.social.challenges;

/// <summary>Asks the last opponent for another match, if they are a friend.</summary>
public sealed class ChallengeFriendLastPlayed : VersionedSubscriber<LastPlayedOpponent>
{
    [Authored]
    private Selectable button = null!;

    private static bool isOnBoard => Finder.FindOrThrow<CurrentMatch>().IsOnBoard;

    /// <summary>
    /// Being on the board isn't part of the model, so it is added here; otherwise dirtyUpdate()
    /// wouldn't run when only that changes.
    /// </summary>
    protected override ulong version => base.version + Versions.Of(isOnBoard);

    public void Event_ChallengeFriend()
    {
        if (Model?.Friend is { } friend)
        {
            button.Interactable = false;
            Finder.FindOrThrow<IVantrelSocialProvider>().ChallengeFriend(friend);
        }
    }

    protected override void dirtyUpdate() => button.Interactable = !isOnBoard && Model!.Friend is { AvailableForChallenge: true };
}
