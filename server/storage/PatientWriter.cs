namespace vantrel.server.storage;

/// <summary>Writes down what has happened already and can't be refused any more, also when the disk is full for a while.</summary>
internal sealed class PatientWriter(Journal journal, TimeProvider time, CancellationToken stopping)
{
    private static readonly TimeSpan untilNextTry = TimeSpan.FromSeconds(5);

    /// <summary>Writes now or, if that can't be done at the moment, as soon as it can.</summary>
    /// <param name="what">Whom the journal names.</param>
    /// <param name="write">Is called again until it doesn't fail.</param>
    /// <returns>Whether it was done at once.</returns>
    public bool Write(string what, Action write)
    {
        try
        {
            write();
            return true;
        }
        catch (IOException full)
        {
            journal.Note(what, $"can't be written down now: {full.Message}");
            _ = writeLater(what, write);
            return false;
        }
    }

    private async Task writeLater(string what, Action write)
    {
        while (true)
        {
            await Task.Delay(untilNextTry, time, stopping).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

            if (stopping.IsCancellationRequested)
            {
                return;
            }

            try
            {
                write();
                return;
            }
            catch (IOException)
            {
                // The disk is still full.
            }
            catch (Exception fault)
            {
                // Nobody waits for this, so nobody else would hear of it.
                journal.Complain(what, $"can't be written down any more: {fault}");
                return;
            }
        }
    }
}
