using vantrel.server.matches.records;

namespace vantrel.server.matches.live;

/// <summary>One of the <see cref="KeptMatches"/>: how far a match that is played now has been written down.</summary>
internal sealed class KeptMatch(LocalServer server, Table table)
{
    private (Guid ID, Match Match, History? Latest)? kept;
    private bool isBehind;

    /// <summary>Writes down what has been decided since the last time. A server without a folder forgets everything anyway.</summary>
    public void Write()
    {
        var (match, latest) = (table.Match, table.Match.Latest);

        if (server.Settings.DataFolder is null || (kept?.Match == match && ReferenceEquals(kept.Value.Latest, latest)))
        {
            return;
        }

        try
        {
            if (kept is var (id, known, since) && known == match)
            {
                server.KeptMatches.Add(id, match, since);
            }
            else
            {
                id = server.KeptMatches.Begin(table.Game, match);
            }

            (kept, isBehind) = ((id, match, latest), false);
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
    }
}
