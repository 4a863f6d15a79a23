using System.Collections;
using vantrel.cards;
using vantrel.match.end;
using vantrel.match.state;
using vantrel.preferences;
using vantrel.social;
using vantrel.social.friends;
using vantrel.util;
using vrk.core.matchmaking.messages;

namespace vantrel.match.start;

/// <summary>Makes a match that was found the current one.</summary>
public sealed class MatchFoundCommand(MatchFound message) : Command
{
    protected override IEnumerator execute()
    {
        // The server was asked twice for the way back, and the first answer has only been late.
        if (Finder.FindOrThrow<CurrentMatch>() is { InMatch: true, GameState: not null, ReceivedMatchEndMessage: false } match
            && match.GameID == message.GameID)
        {
            yield break;
        }

        Prefs.Instance.WasLastInGame.Set(true);

        try
        {
            Finder.FindOrThrow<CurrentMatch>().MatchFound(message);
        }
        catch (Exception failure)
        {
            // The server would go on with a match that this client can't play.
            Log.Error($"CurrentMatch.MatchFound threw exception {failure}");
            SessionProvider.Find().Terminate(ZarnSession.DisconnectReasons.Error);
            yield break;
        }

        // Friends see that they play, unless they want to be left alone.
        if (Finder.TryFind(out IVantrelSocialProvider? friends)
            && friends.Self is { CurrentStatus: not Presence.Away }
            && !Prefs.Instance.SuppressSocialFeatures.Get().Get())
        {
            friends.SetSelfStatus(Presence.InGame);
        }

        if (message.GameOptions.GetGameMode() is GameModes.Ranked or GameModes.Draft or GameModes.Expedition)
        {
            // The rank from before the match is kept for those who come back to it.
            var isNew = !message.GameOptions.IsTrue("Reconnecting");
            Prefs.Instance.ShouldCacheMastersRankAtMatchStart.Set(isNew);

            if (isNew)
            {
                CommandUtil.Execute(new RememberMasterRanks());
            }
        }
    }
}
