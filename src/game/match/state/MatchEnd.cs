using vantrel.campaigns.messages;
using vantrel.match.end;
using vantrel.match.messages;
using vantrel.preferences;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;

namespace vantrel.match.state;

/// <summary>What the server has said of the end of a match. Whoever isn't in that match doesn't hear it.</summary>
/// <param name="game">Null while the player is in none.</param>
/// <param name="watchedBefore">Of which the server may still speak.</param>
public sealed class MatchEnd(GameID? game, GameID? watchedBefore = null)
{
    /// <inheritdoc cref="CurrentMatch.EndMsg"/>
    public GameEnded? EndMsg { get; private set; }

    /// <inheritdoc cref="CurrentMatch.EndNotification"/>
    public VantrelGameCompleted? EndNotification { get; private set; }

    /// <inheritdoc cref="CurrentMatch.AdvancedCampaignNotification"/>
    public MicroCampaignGameWon? AdvancedCampaignNotification { get; set; }

    /// <inheritdoc cref="CurrentMatch.ObservingMsg"/>
    public StoppedObserving? ObservingMsg { get; private set; }

    public void Hear(GameEnded message)
    {
        if (isMeant(message.GameID, message))
        {
            EndMsg = message;
            endOffer();
            Prefs.Instance.WasLastInGame.Set(false);
        }
    }

    /// <returns>Whether it is about this match.</returns>
    public bool Hear(VantrelGameCompleted message)
    {
        // Whoever is still on their way back into the match finds its rewards among their notifications.
        if (game is not null && message.GameID != game && message.Rewards.Count > 0)
        {
            Log.Error($"Received VantrelGameCompleted for a match we were not in that has rewards and we are ignoring it! {message}");
            return false;
        }

        if (!isMeant(message.GameID, message))
        {
            return false;
        }

        EndNotification = message;
        endOffer();
        return true;
    }

    /// <inheritdoc cref="Hear(VantrelGameCompleted)"/>
    public bool Hear(StoppedObserving message)
    {
        var isMine = isMeant(message.GameID, message);

        if (isMine)
        {
            ObservingMsg = message;
            CommandUtil.Execute(new EndGame(message));
        }

        return isMine;
    }

    private static void endOffer()
    {
        if (Finder.TryFind(out Selection? selection))
        {
            selection.EndOffer();
        }
    }

    private bool isMeant(GameID? meant, object message)
    {
        if (meant != game && (meant is null || meant != watchedBefore))
        {
            Log.Warning($"Received {message.GetType().Name} for a match we were not in! {message}");
        }

        return meant == game;
    }
}
