using vantrel.server.decks;
using vantrel.server.leagues;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.wire;

namespace vantrel.server.profiles;

/// <summary>
/// By this clients know whom to remind of a season's end, and of a campaign, and the server with which deck players like to play, and on which board
/// they did last.
/// </summary>
internal sealed class RememberWhatWasPlayed : Aftermath
{
    /// <summary>The note of the board.</summary>
    public const string LastBoard = "lastBoard";

    private const int hasPlayedElsewhere = 400890;

    public override bool IsForEveryMatch => true;

    public override void Follow(Played played, VantrelGameCompleted told)
    {
        var attributes = new List<GameAttribute>();

        if (played.Game.Players[played.Seat].DeckID is { } deck)
        {
            PlayerDecks.NotePlayed(played.Account, played.Server.Cards, deck);
        }

        if (played.Game.Players[played.Seat].Board is { } board)
        {
            played.Account.SetNote(LastBoard, board);
        }

        if (played.Game.For.Feature != "MicroCampaign" && !played.Account.Read<bool>(hasPlayedElsewhere))
        {
            attributes.Add(new(hasPlayedElsewhere, true));
        }

        // The season's end brings nothing for one that was given up at once.
        if (played.Counts && Leagues.LadderFor(played.Game.For, played.Game.Mode) is { } ladder)
        {
            attributes.Add(Leagues.LastPlayed(ladder, played.Server.Calendar.NowFor(played.Account)));
        }

        if (attributes.Count > 0)
        {
            played.Change([.. attributes]);
        }
    }
}
