using vantrel.server.accounts;
using vantrel.server.sessions;

namespace vantrel.server.conversations;

/// <summary>Something that the server tells every client as soon as it has signed in.</summary>
internal abstract class Greeting
{
    public static readonly Greeting[] All = Parts.Find<Greeting>();

    /// <returns>Null if there is nothing to be told.</returns>
    public abstract object? MessageFor(Session session, Account account);
}
