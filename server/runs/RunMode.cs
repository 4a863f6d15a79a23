using vantrel.server.accounts;
using vantrel.server.rewards;
using vantrel.server.sessions;

namespace vantrel.server.runs;

/// <summary>A kind of run. Writing the class, and its rules in the content, is all it takes to have another.</summary>
internal abstract class RunMode
{
    public static readonly RunMode[] All = Parts.Find<RunMode>();

    /// <summary>As the content calls it.</summary>
    public virtual string Name => GetType().Name;

    /// <summary>As clients call what its matches are played for.</summary>
    public virtual string Feature => Name;

    /// <summary>The attribute in which clients see the player's stars. Where there is none all players meet the same opponents.</summary>
    public virtual int? Stars => null;

    /// <summary>What else matches tell clients.</summary>
    public virtual IEnumerable<KeyValuePair<string, string>> Options => [];

    public int StarsOf(Account account) => Stars is { } stars ? account.Read<int>(stars) : 0;

    /// <summary>What the client is told when a match has moved the run on.</summary>
    public abstract object Tell(LocalServer server, Account account, Run run);

    /// <summary>What there is to do after a match, beside the next one.</summary>
    public virtual Run GoOn(Run run, bool hasWon, LocalServer server) => run;

    /// <summary>The run has been paid out. What is noted here is stored with that.</summary>
    public virtual void Ended(Session session, Account account, Run run)
    {
    }

    /// <summary>What a run brings beside chests.</summary>
    public virtual IEnumerable<Reward> MoreFor(LocalServer server, Account account, Run run) => [];
}
