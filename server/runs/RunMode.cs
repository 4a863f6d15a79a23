using vantrel.server.accounts;
using vantrel.server.rewards;

namespace vantrel.server.runs;

/// <summary>A kind of run. Writing the class, and its rules in the content, is all it takes to have another.</summary>
internal abstract class RunMode
{
    public static readonly RunMode[] All = Parts.Find<RunMode>();

    /// <summary>As the content calls it.</summary>
    public virtual string Name => GetType().Name;

    /// <summary>As clients call what its matches are played for.</summary>
    public virtual string Feature => Name;

    /// <summary>The attribute with the player's stars: with each he begins a step further up. None where he never does.</summary>
    public virtual int? Stars => null;

    /// <summary>What else matches tell clients.</summary>
    public virtual IEnumerable<KeyValuePair<string, string>> Options => [];

    /// <summary>What the client is told when a match has moved the run on.</summary>
    public abstract object Tell(LocalServer server, Account account, Run run);

    /// <summary>What a run brings beside chests.</summary>
    public virtual IEnumerable<Reward> MoreFor(LocalServer server, Run run) => [];
}
