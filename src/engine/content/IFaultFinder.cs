namespace vrk.engine.content;

/// <summary>
/// A component or record that can tell what is wrong with it beyond its single members, such as a name that it does not know.
/// </summary>
public interface IFaultFinder
{
    /// <summary>Called when a file has set all members. Each fault is reported with the line of the element.</summary>
    IEnumerable<string> FindFaults();
}
