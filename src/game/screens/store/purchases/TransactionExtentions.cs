using System.Collections;

namespace vantrel.store.purchases;

public static class TransactionExtentions
{
    /// <summary>Runs the body once no other transaction of the type runs. It is over when the body ends, fails or is given up.</summary>
    public static IEnumerator AsTransaction(this IEnumerator body, TransactionType type)
    {
        var mutex = Finder.FindOrThrow<TransactionMutex>();

        while (mutex.TransactionInProgress(type))
        {
            yield return null;
        }

        mutex.BeginTransaction(type);

        try
        {
            while (body.MoveNext())
            {
                yield return body.Current;
            }
        }
        finally
        {
            try
            {
                (body as IDisposable)?.Dispose();
            }
            finally
            {
                mutex.CompleteTransaction(type);
            }
        }
    }
}
