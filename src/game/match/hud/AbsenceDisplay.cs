/*
 * Builds the sentence that counts down how long a disconnected player is waited for. Reading
 * CurrentPrompt drives it: the text is made anew only when the whole second changes, and describe
 * leaves it empty once the current match is another one or has received its end.
 */
using System.Globalization;
using vantrel.match.state;
using vantrel.ui.values;
using vrk.core.match.messages;

namespace vantrel.match.hud;

/// <summary>Says for whom the match waits, until they are there again or it is over.</summary>
public sealed class AbsenceDisplay(PlayerDisconnected message) : PromptDisplay
{
    private readonly CountdownTimerData time = new(TimeSpan.FromSeconds(message.WaitTime), useLocalTime: false);
    private int written;
    private string text = "";

    public override string CurrentPrompt
    {
        get
        {
            // Rounded up, 0.4 seconds still count as 1, so the text goes empty only when no time
            // is left.
            var left = (int)Math.Ceiling(time.TimeRemaining.TotalSeconds);

            if (left != written)
            {
                (written, text) = (left, left > 0 ? describe(TimeSpan.FromSeconds(left)) : "");
            }

            return text;
        }
    }

    private string describe(TimeSpan left)
    {
        if (!Finder.TryFind(out CurrentMatch? match)
            || match.GameID != message.GameID
            || match.ReceivedMatchEndMessage
            || match.AnimationEntities is not { } players)
        {
            return "";
        }

        // Any account but player one's is taken for player two. With 75 seconds left the time
        // reads 1:15.
        var player = (message.AccountID == match.Player1AccountID ? players.Player1 : players.Player2).Player;
        return L.LT("match.away", player?.TryGetOne<NameLookup>()?.Name ?? "", left.ToString("m':'ss", CultureInfo.InvariantCulture));
    }
}
