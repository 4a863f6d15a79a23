/*
 * Subscribes through the session to updates of the round in Model and hands arriving views to
 * Model.Update, which ignores those of other rounds. modelChanged swaps the subscription, update
 * sends one more request once the round's start has passed, and onDestroy takes back the listener
 * and the subscription. The field subscribed remembers which round to give up.
 */
using vantrel.tournaments.data;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;

namespace vantrel.tournaments.bracket;

/// <summary>Has the server tell how a live round stands, for as long as the player looks at it.</summary>
public sealed class TournamentSynchronousDataUpdateSubscriber : Subscriber<TournamentSynchronousRoundsData>
{
    private SessionProvider session = null!;
    private TournamentSynchronousRoundsData? subscribed;

    /// <summary>When the round begins, and is asked for once more; never if there is nothing to ask for.</summary>
    private ZarnTime timeToSendRequest = ZarnTime.MaxValue;

    protected override void start()
    {
        session = SessionProvider.Find();
        session.AddListener<TournamentV2SynchronousView>(take);
    }

    protected override void onDestroy()
    {
        if (session.Exists())
        {
            session.RemoveListener<TournamentV2SynchronousView>(take);
            unsubscribe();
        }
    }

    protected override void modelChanged()
    {
        // The same round, told anew.
        if (subscribed is { } former && (former.TournamentID, former.RoundID, former.ShardID) == (Model!.TournamentID, Model.RoundID, Model.ShardID))
        {
            // Only the object is replaced; the subscription and a pending request stay as they
            // are.
            subscribed = Model;
            return;
        }

        // Has to come before subscribed is overwritten, as it reads the old identifiers from
        // there.
        unsubscribe();
        subscribed = Model!;
        session.Write(new SubscribeToTournamentV2SyncTournamentUpdates(Model!.TournamentID, Model.RoundID!, Model.ShardID));
        var times = Model.GetOne<TournamentTimeData>();
        // A round begins when the one before it ends: place 2 takes the end of RoundTimes[1]. The
        // first round and one that isn't listed both give 0, and so the start of the first round.
        var place = times.RoundTimes.Index().FirstOrDefault(round => Equals(round.Item.RoundID, Model.RoundID)).Index;
        timeToSendRequest = place > 0 ? times.RoundTimes[place - 1].EndTime : times.FirstRoundStartTime;
    }

    protected override void update()
    {
        if (Model is not null && timeToSendRequest != ZarnTime.MaxValue && session.Initialized && session.ServerTimeNow > timeToSendRequest)
        {
            // Cleared before writing, so that later calls don't ask again.
            timeToSendRequest = ZarnTime.MaxValue;
            session.Write(new GetTournamentV2SynchronousView(Model.TournamentID, Model.RoundID!, Model.ShardID));
        }
    }

    private void take(TournamentV2SynchronousView view) => Model?.Update(view);

    private void unsubscribe()
    {
        if (subscribed is { } former && session.Initialized)
        {
            session.Write(new UnSubscribeFromTournamentV2SyncTournamentUpdates(former.TournamentID, former.RoundID!, former.ShardID));
        }

        subscribed = null;
    }
}
