/*
 * Shows a button while a friend's match can be watched, and takes the player there on a click.
 * From outside a match it asks to leave the scene and then starts observing; from a match already
 * being watched it notes the next friend and resigns first. The state is checked at each update as
 * well as on a click, since the match can change without the friend.
 */
using vantrel.match.end;
using vantrel.match.observing;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.social.chat;
using vantrel.social.friends;
using vrk.engine.ui;

namespace vantrel.social.challenges;

/// <summary>Leads into the match that a friend plays, to watch it. Whoever watches another one leaves that first.</summary>
public sealed class ObserveFriendButton : VersionedSubscriber<Friend>
{
    [Authored]
    private Button button = null!;

    private CurrentMatch match = null!;

    /// <summary>
    /// On the board, only an observer may switch, and not to the player they already watch: with A
    /// as Player1, B's button shows if B is in a game, but A's doesn't.
    /// </summary>
    private bool isPossible => Model!.CurrentStatus == Presence.InGame
        && (!match.IsOnBoard || (match is { InMatch: true, IsObserving: true } && !Model.AccountID.Equals(match.Player1AccountID)));

    public void Click()
    {
        if (!isPossible)
        {
            return;
        }

        VantrelChatProvider.Find().ChatData?.Close();

        if (match.InMatch)
        {
            // Has to be noted before resigning, as it tells what to observe once this match is
            // over.
            match.AccountToObservePostGame = Model!.AccountID;
            CommandUtil.Execute(new ResignGameCommand());
        }
        else
        {
            CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new PlayObserverGame(Model!.AccountID)));
        }
    }

    protected override void start() => match = Finder.FindOrThrow<CurrentMatch>();

    protected override void update()
    {
        base.update();
        show();
    }

    protected override void dirtyUpdate() => show();

    private void show()
    {
        if (Model is not null)
        {
            button.SetActive(isPossible);
        }
    }
}
