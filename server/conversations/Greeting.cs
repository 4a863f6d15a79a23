using vantrel.server.accounts;

namespace vantrel.server.conversations;

/// <summary>Something that the server tells every client as soon as it has signed in.</summary>
internal abstract class Greeting
{
    public static readonly Greeting[] All = Parts.Find<Greeting>();

    public abstract object MessageFor(LocalServer server, Account account);
}
