using vantrel.server.matches.records;

namespace vantrel.server.matches.live;

/// <summary>One of the <see cref="KeptMatches"/>: how far a match that is played now has been written down.</summary>
internal sealed class KeptMatch(LocalServer server, Table table)
{
    private volatile Written? written;
    private bool isBehind;

    /// <summary>
    /// Whether its player has gone on with it in another window, whose server shares the data, and may have ended it there. Anybody can ask at any time.
    /// Where somebody else plays too, it stays.
    /// </summary>
    public bool IsElsewhere => written is { } known && !server.KeptMatches.Has(known.ID)
        && table.Game.Players.Where(static player => player.IsPerson).ToArray() is [var only] && server.Accounts.Find(only.AccountID) is { } account
        && (server.KeptMatches.HasGame(table.Game.ID) || Consequences.HaveFollowed(account, table.Game));

    /// <summary>Writes down what has been decided since the last time. A server without a folder forgets everything anyway.</summary>
    /// <returns>False if the match <see cref="IsElsewhere"/>.</returns>
    public bool Write()
    {
        var (match, latest) = (table.Match, table.Match.Latest);

        if (server.Settings.DataFolder is null || (written?.Match == match && ReferenceEquals(written.Latest, latest)))
        {
            return true;
        }

        try
        {
            if (IsElsewhere)
            {
                return false;
            }

            if (written is { } known && known.Match == match)
            {
                server.KeptMatches.Add(known.ID, match, known.Latest);
                written = known with { Latest = latest };
            }
            else
            {
                written = new(server.KeptMatches.Begin(table.Game, match), match, latest);
            }

            isBehind = false;
        }
        catch (IOException full)
        {
            // What is missing comes with what is decided next.
            if (!isBehind)
            {
                server.Journal.Note("a match", $"can't be written down now: {full.Message}");
            }

            isBehind = true;
        }

        return true;
    }

    private sealed record Written(Guid ID, Match Match, History? Latest);
}
